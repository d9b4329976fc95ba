/*
 * Serves an assessment's mark sheet, saves marks in bulk, and offers a request-and-approve path
 * for changing a single mark. Each way of writing a score goes through checkMark, which holds the
 * rules on archived years and the maximum. The bulk route adds, through checkMarks, who may enter
 * marks, who is on the sheet and the edit window. A request just stores the wanted score; the mark
 * itself changes on approval.
 */
import { randomUUID } from 'node:crypto';
import { z } from 'zod';
import type { ApprovedMark, AssessmentGrades } from '../../features/assessments/records';
import type { Api } from '../api';
import { audit } from '../audit';
import { type Caller, office } from '../caller';
import type { Institute } from '../institute';
import { newestFirst } from '../paging';
import { conflict, forbidden, invalid, notFound } from '../refusal';
import { isEditWindowOver, requireAssessment, requireMarker, requireOpenYear, studentsOnSheet } from './assessments';
import type { AssessmentRecord, MarkRecord } from './records';

const MODULE = 'العلامات';
const markers = [...office, 'TEACHER' as const];

/**
 * Only the lower bound is fixed. The upper one depends on the assessment, so checkMark tests it
 * once that is known.
 */
const score = z.number('العلامة رقم').min(0, 'العلامة لا تقلّ عن صفر');
const marksBody = z.object({ grades: z.array(z.object({ studentId: z.string(), score })).max(500) });
const requestBody = z.object({ score });
const approvalBody = z.object({ editRequestId: z.string().optional() });

/** Marks of an assessment, and requests to change a mark after its edit window. */
export function markRoutes(api: Api): void {
  api.get('/assessments/:id/grades', { for: markers }, (caller, { id }): AssessmentGrades => {
    const assessment = requireAssessment(caller, id);
    const { title, date, maxScore } = assessment;
    const marks = marksByStudent(caller, id);
    return {
      assessment: { title, date, maxScore },
      entries: studentsOnSheet(caller.institute, assessment).map(({ id: studentId, fullName, academicNumber }) => ({
        student: { id: studentId, fullName, academicNumber },
        score: marks.get(studentId)?.score ?? null,
      })),
    };
  });

  // The app always sends the whole sheet. Only marks that differ count as changed, and either all are saved or none.
  api.post('/assessments/:id/grades/bulk', { for: markers, body: marksBody }, (caller, { id, body }) => {
    const { marks, clock } = caller.institute;
    const assessment = requireAssessment(caller, id);
    const before = marksByStudent(caller, id);
    // A student without a mark gives undefined, which differs from any number, so a first mark
    // counts as changed even when it is 0. With 15 and 9 stored, sending 15 and 10 leaves just the
    // second.
    const changed = body.grades.filter((sent) => before.get(sent.studentId)?.score !== sent.score);
    // Has to stay ahead of the loop: it throws at the first mark it refuses, while nothing has
    // been written yet.
    checkMarks(caller, assessment, changed, before);

    const enteredAt = clock.now().toISOString();
    for (const sent of changed) {
      const mark = before.get(sent.studentId);
      if (mark) marks.change(mark.id, { score: sent.score });
      else marks.add({ ...sent, id: randomUUID(), assessmentId: id, enteredAt });
    }
    const former = changed.map(({ studentId }) => ({ studentId, score: before.get(studentId)?.score ?? null }));
    // A sheet sent again without changes leaves no audit entry.
    if (changed.length > 0)
      audit(caller, MODULE, 'إدخال', { before: former, after: changed, details: { title: assessment.title } });
    return { saved: changed.length };
  });

  api.post('/grades/:id/edit-request', { for: ['TEACHER'], body: requestBody }, (caller, { id, body, reply }) => {
    const { marks, editRequests, clock } = caller.institute;
    const mark = marks.get(id);
    checkMark(caller.institute, requireAssessment(caller, mark.assessmentId), body.score);
    // Repeating a pending request returns the former one, with no new record, audit entry or 201.
    // Another score makes a further request beside it, so a mark can have several pending.
    const isSame = (former: { isPending: boolean; score: number }) => former.isPending && former.score === body.score;
    const former = editRequests.where('markId', id).find(isSame);
    if (former) return former;
    const after = editRequests.add({
      id: randomUUID(),
      markId: id,
      score: body.score,
      requestedBy: caller.account.id,
      createdAt: clock.now().toISOString(),
      isPending: true,
    });
    audit(caller, MODULE, 'طلب تعديل', { before: mark, after });
    reply.code(201);
    return after;
  });

  api.post('/grades/:id/approve', { for: office, body: approvalBody }, (caller, { id, body }): ApprovedMark => {
    const { marks, editRequests, assessments } = caller.institute;
    const before = marks.get(id);
    const own = editRequests.where('markId', id);
    const { editRequestId } = body;
    // Tells an id that doesn't belong to this mark (not found) from a request that is already
    // settled (conflict, below).
    if (editRequestId && !own.some((request) => request.id === editRequestId)) {
      throw notFound('لا يوجد طلب تعديل بهذا المعرّف على هذه العلامة');
    }
    // Without an id the newest pending request is taken. Approving it leaves the mark's other
    // requests pending.
    const [request] = newestFirst(own).filter((one) => one.isPending && (!editRequestId || one.id === editRequestId));
    if (!request) throw conflict('لا يوجد طلب تعديل معلّق على هذه العلامة');
    // The maximum may have been lowered since the request.
    checkMark(caller.institute, assessments.get(before.assessmentId), request.score);
    const after = marks.change(id, { score: request.score });
    editRequests.change(request.id, { isPending: false });
    audit(caller, MODULE, 'موافقة على تعديل', { before, after, details: { editRequestId: request.id } });
    return { id, score: after.score };
  });
}

/**
 * Expects one mark per student; of two, the later would win.
 */
const marksByStudent = ({ institute }: Caller, assessmentId: string) =>
  new Map(institute.marks.where('assessmentId', assessmentId).map((mark) => [mark.studentId, mark]));

function checkMarks(
  caller: Caller,
  assessment: AssessmentRecord,
  changed: { studentId: string; score: number }[],
  before: Map<string, MarkRecord>,
): void {
  // An unchanged sheet passes even if its year is archived or its edit windows are over.
  if (changed.length === 0) return;
  requireMarker(caller, assessment);
  const { institute } = caller;
  const pupils = new Set(studentsOnSheet(institute, assessment).map(({ id }) => id));

  for (const { studentId, score } of changed) {
    checkMark(institute, assessment, score);
    const { fullName } = institute.students.get(studentId);
    // Can happen when a student without a mark leaves the section while the sheet is open. One who
    // has a mark stays on the sheet.
    if (!pupils.has(studentId))
      throw conflict(`${fullName} ليس من طلاب هذه الشعبة الآن. راجع القائمة ثم احفظ من جديد.`);
    // Only an existing mark has an edit window, so a first mark can be entered however old the
    // assessment is.
    const mark = before.get(studentId);
    if (mark && isEditWindowOver(caller, mark)) {
      throw forbidden(`انتهت مهلة تعديل علامة ${fullName}. يلزم طلب تعديل يوافق عليه المدير.`);
    }
  }
}

/**
 * The maximum itself is allowed: with 20, a score of 20 passes and 20.5 is refused.
 */
function checkMark(institute: Institute, assessment: AssessmentRecord, score: number): void {
  requireOpenYear(institute, assessment);
  const { maxScore } = assessment;
  if (score > maxScore) throw invalid(`العلامة من 0 إلى ${maxScore}`);
}
