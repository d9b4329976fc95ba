/*
 * Lists, creates, changes and deletes the assessments of an institute for its office and teachers.
 * The role in a route's rules only opens the door: the list is narrowed to a teacher's own
 * assessments, and the other routes check the record or the teaching assignment. Writing also
 * requires that the academic year is open. The checks run before the write and the audit entry
 * comes last, so a refused request changes and logs nothing.
 */
import { z } from 'zod';
import type { Api } from '../api';
import { audit } from '../audit';
import { type Caller, office } from '../caller';
import { pageQuery } from '../paging';
import { dateText } from '../parse';
import { conflict, forbidden, invalid } from '../refusal';
import {
  assessmentShown,
  currentAssessments,
  isEditWindowOver,
  ownerOf,
  requireAssessment,
  requireMarker,
  requireOpenYear,
} from './assessments';
import type { AssessmentRecord } from './records';
import { removeAssessment } from './removal';

const MODULE = 'التقييمات';
const markers = [...office, 'TEACHER' as const];

const listQuery = pageQuery.extend({ sectionId: z.string().optional(), subjectId: z.string().optional() });

/**
 * Trimming comes first, so a title of spaces is refused as empty, and spaces at the ends don't
 * count towards the 200.
 */
const title = z.string().trim().min(1, 'اكتب عنوان التقييم').max(200, 'العنوان أطول من 200 حرف');
const date = dateText('تاريخ التقييم غير صالح');
const maxScore = z.number('العلامة العظمى رقم').positive('العلامة العظمى رقم أكبر من صفر');

const newBody = z.object({
  teacherId: z.string().optional(),
  subjectId: z.string(),
  sectionId: z.string(),
  assessmentTypeId: z.string(),
  title,
  date,
  maxScore,
});
/**
 * Teacher, subject, section and type are absent, and Zod drops unknown keys, so a PATCH can't move
 * an assessment to another class or type.
 */
const changeBody = z.object({ title, date, maxScore: maxScore.optional() });

export function assessmentRoutes(api: Api): void {
  api.get('/assessments', { for: markers, query: listQuery }, ({ account, institute }, { query }) => {
    const { limit, sectionId, subjectId } = query;
    // Ownership is asked of `ownerOf` instead of compared with the stored teacher, because a class
    // can pass to another teacher. The filters come before the limit, so a narrower query reaches
    // assessments that the first `limit` of the whole list would leave out.
    const wanted = currentAssessments(institute)
      .filter((assessment) => account.role !== 'TEACHER' || ownerOf(institute, assessment) === account.id)
      .filter((assessment) => !sectionId || assessment.sectionId === sectionId)
      .filter((assessment) => !subjectId || assessment.subjectId === subjectId);
    return { data: wanted.slice(0, limit).map((assessment) => assessmentShown(institute, assessment)) };
  });

  api.post('/assessments', { for: markers, body: newBody }, (caller, { body, reply }) => {
    const { account, institute } = caller;
    // Without a teacherId the caller is taken as the teacher. That suits teachers; a secretary who
    // omits it fails the assignment check below and gets 400.
    const { teacherId = account.id, sectionId, subjectId } = body;
    const type = institute.assessmentTypes.get(body.assessmentTypeId);
    if (account.role === 'TEACHER') {
      if (teacherId !== account.id) throw forbidden();
      if (!type.teacherCanEnter) throw forbidden(`تقييمات «${type.name}» تنشئها السكرتيرة`);
    }
    // One assignment must match the section, the teacher and the subject together. Teaching the
    // subject elsewhere, or something else in this section, isn't enough.
    const isTaught = institute.assignments
      .where('sectionId', sectionId)
      .some((assignment) => assignment.teacherId === teacherId && assignment.subjectId === subjectId);
    if (!isTaught) throw invalid('لا يملك هذا المعلم إسناداً لهذه المادة في هذه الشعبة');
    requireOpenYear(institute, body);
    // `teacherId` follows the spread so that the record has it even when the body left it out.
    const after = institute.assessments.add({ ...body, teacherId });
    audit(caller, MODULE, 'إضافة', { after });
    reply.code(201);
    return assessmentShown(institute, after);
  });

  api.patch('/assessments/:id', { for: markers, body: changeBody }, (caller, { id, body }) => {
    const before = requireAssessment(caller, id);
    requireOpenYear(caller.institute, before);
    const { maxScore = before.maxScore } = body;
    // An unchanged or omitted maximum skips the check, so a teacher can still correct the title or
    // date of an assessment whose marks are past the edit window.
    if (maxScore !== before.maxScore) checkMaximum(caller, before, maxScore);
    const after = caller.institute.assessments.change(id, body);
    audit(caller, MODULE, 'تعديل', { before, after });
    return assessmentShown(caller.institute, after);
  });

  api.delete('/assessments/:id', { for: markers }, (caller, { id }) => {
    const before = requireAssessment(caller, id);
    // Deleting takes the marks into account, so it needs the right to enter them, which a PATCH of
    // the title or date doesn't ask for.
    requireMarker(caller, before);
    requireOpenYear(caller.institute, before);
    removeAssessment(caller.institute, id);
    audit(caller, MODULE, 'حذف', { before });
  });
}

/** A new maximum changes the percentage of every mark, so the caller must be allowed to edit all of them. */
function checkMaximum(caller: Caller, assessment: AssessmentRecord, maxScore: number): void {
  requireMarker(caller, assessment);
  const marks = caller.institute.marks.where('assessmentId', assessment.id);
  // A single mark past its window is enough to refuse, since the new maximum would alter that
  // mark's percentage too.
  if (marks.some((mark) => isEditWindowOver(caller, mark))) {
    throw forbidden('انتهت مهلة تعديل علامات هذا التقييم، فلا تتغيّر علامته العظمى. راجع الإدارة.');
  }
  // The 0 covers an assessment without marks, where `Math.max` would otherwise give -Infinity. If
  // the highest mark is 18, a maximum of 17 is refused and 18 is accepted.
  const highest = Math.max(0, ...marks.map(({ score }) => score));
  if (maxScore < highest) throw conflict(`العلامة العظمى لا تقلّ عن أعلى علامة مُدخلة، وهي ${highest}`);
}
