/*
 * Serves the student routes: lists, the profile, enrolment, edits, transfers, deactivation and
 * erasure. Each handler takes the institute from the caller, so ids in a path or body are looked
 * up there and not in one the request names. A handler that edits or moves a student reads the
 * record first, has changeStudent or move apply the change, and then audits the states before and
 * after. Refusals are thrown along the way, so a refused request reaches no audit call.
 */
import { z } from 'zod';
import { compareNames } from '../../core/text/arabic';
import { createSearchMatcher } from '../../core/text/search';
import type { AdminStudentRow, Student, StudentRow } from '../../features/students/records';
import { fullNameOf } from '../../features/students/rules';
import { activeYearOf, isPast } from '../academic/years';
import { ownSectionIds, requireStudent } from '../access';
import { email, phone, reactivate } from '../accounts/accounts';
import type { Api } from '../api';
import { pupilDay, statusOf } from '../attendance/pupilDays';
import { audit } from '../audit';
import { type Caller, office, requirePermission, staff } from '../caller';
import type { Institute, Removed } from '../institute';
import { pageOf, pageQuery } from '../paging';
import { dateText, nameText } from '../parse';
import { conflict } from '../refusal';
import { removeEach, removeWith } from '../removal';
import { answerOnce } from '../idempotentPosts';
import { changeStudent, enrol, sectionWithRoom } from './enrolment';
import { contactOf, enrolmentsOf, familyOf, guardianLinksOf, personOfStudent, primaryGuardianOf } from './families';
import { move, studentsOfYear } from './places';
import type { StudentRecord } from './records';

const search = z.string().trim().default('');
const listQuery = pageQuery.extend({
  gradeId: z.string().optional(),
  sectionId: z.string().optional(),
  academicYearId: z.string().optional(),
  search,
});
/**
 * Takes no year, unlike the list for staff: the office list stays with the active year.
 */
const adminQuery = pageQuery.extend({
  sectionId: z.string().optional(),
  status: z.enum(['ACTIVE', 'INACTIVE']).optional(),
  search,
});

/**
 * Shared by both bodies below. The check on changes also reads its keys, so a part added here must
 * then come together with the others.
 */
const name = {
  firstName: nameText('اسم الطالب مطلوب'),
  lastName: nameText('الكنية مطلوبة'),
  fatherName: nameText('اسم الأب مطلوب'),
  motherName: nameText('اسم الأم مطلوب'),
};
const record = {
  dateOfBirth: dateText('تاريخ الميلاد غير صالح'),
  gender: z.enum(['MALE', 'FEMALE']),
  gradeId: z.string(),
  status: z.enum(['ACTIVE', 'INACTIVE']),
};
const newBody = z.object({
  ...name,
  ...record,
  sectionId: z.string().optional(),
  phone,
  email,
  password: z.string().optional(),
  reenrollUserId: z.string().optional(),
});
/**
 * Counts the different answers to "is this part present?". All four or none give one answer and
 * pass; firstName and lastName alone give both true and false, so the size is 2 and the body is
 * refused.
 */
const changesBody = z
  .object({ ...name, ...record })
  .partial()
  .refine((body) => new Set(Object.keys(name).map((part) => part in body)).size === 1, 'أجزاء الاسم الأربعة تأتي معاً');
const transferBody = z.object({ toSectionId: z.string() });
/** The section that the student is to leave. */
const leavingQuery = z.object({ sectionId: z.string().optional() });
const idsBody = z.object({ ids: z.array(z.string()) });

const MODULE = 'الطلاب';

export function studentRoutes(api: Api): void {
  api.get('/students', { for: staff, query: listQuery }, (caller, { query }) => {
    const { institute } = caller;
    const { gradeId, sectionId, academicYearId, search } = query;
    // No set means no limit by section, whereas an empty set lets no student through.
    const ownSections = ownSectionIds(caller);
    // A missing academicYearId arrives as undefined, which makes studentsNamed fall back to the
    // active year. The filters keep its order by name.
    const wanted = studentsNamed(institute, search, academicYearId)
      .filter((student) => !ownSections || ownSections.has(student.sectionId))
      .filter((student) => !gradeId || student.gradeId === gradeId)
      .filter((student) => !sectionId || student.sectionId === sectionId);
    return pageOf(wanted, query, (student) => studentRow(institute, student));
  });

  api.get('/admin/students', { for: office, query: adminQuery }, ({ institute }, { query }) => {
    const { sectionId, status, search } = query;
    const wanted = studentsNamed(institute, search)
      .filter((student) => !sectionId || student.sectionId === sectionId)
      .filter((student) => !status || student.status === status);
    return pageOf(wanted, query, (student) => adminStudentRow(institute, student));
  });

  // The role alone would admit every guardian and student, so requireStudent gets the caller along
  // with the id.
  api.get('/students/:id', { for: [...office, 'GUARDIAN', 'STUDENT'] }, (caller, { id }) =>
    studentProfile(caller.institute, requireStudent(caller, id)),
  );

  api.post('/students', { for: office, body: newBody }, (caller, { body, reply }) => {
    // Enrolling a former student again needs no permission to create students.
    if (!body.reenrollUserId) requirePermission(caller, 'student/create');
    // goesOn tells a returning student from a new one. It chooses the audit action and is the
    // whole answer to the client; the status is 201 in both cases.
    const { student, goesOn } = enrol(caller.institute, body);
    audit(caller, MODULE, goesOn ? 'إعادة تسجيل' : 'إضافة', { after: student });
    reply.code(201);
    return { accountReactivated: goesOn };
  });

  api.patch('/students/:id', { for: office, body: changesBody }, (caller, { id, body }) => {
    const { grades, students } = caller.institute;
    // The record calls this field birthDate, so it is split off and renamed below. The other
    // fields go through under their own names, status included.
    const { dateOfBirth, ...changes } = body;
    const before = students.get(id);
    // Only a real change of grade is checked, so a form may send the present grade back. A student
    // in a section has to be transferred instead, or grade and section would disagree.
    if (changes.gradeId && changes.gradeId !== before.gradeId) {
      if (before.sectionId) throw conflict('صف الطالب يتبع شعبته: انقله إلى شعبة من الصف الآخر');
      // The result is dropped: the lookup is there to fail on an unknown grade before anything
      // changes.
      grades.get(changes.gradeId);
    }
    // The full name is rebuilt only when a first name came, and changesBody then guarantees the
    // other three parts. The audit entry shows a difference only if changeStudent leaves the
    // object in before untouched.
    const after = changeStudent(caller.institute, id, {
      ...changes,
      ...(changes.firstName && { fullName: fullNameOf(changes) }),
      ...(dateOfBirth && { birthDate: dateOfBirth }),
    });
    audit(caller, MODULE, 'تعديل', { before, after });
  });

  api.post('/students/:id/transfer', { for: office, body: transferBody }, (caller, { id, body }) => {
    const { institute } = caller;
    const before = institute.students.get(id);
    // Grade and year are taken from the target section, not from the request, so that the three
    // fields agree after the move.
    const { id: sectionId, gradeId, academicYearId } = sectionWithRoom(institute, body.toSectionId, id);
    // A move between sections of the same year is no second enrolment, so only a change of year is
    // checked.
    if (academicYearId !== before.academicYearId) checkYear(institute, before, academicYearId);
    const after = move(institute, id, { sectionId, gradeId, academicYearId });
    // Runs after every transfer, also within a year, and works from the student as moved.
    reactivate(institute, familyOf(institute, after));
    audit(caller, MODULE, 'نقل', { before, after });
  });

  api.delete('/students/:id/section', { for: office, query: leavingQuery }, (caller, { id, query }) => {
    const before = caller.institute.students.get(id);
    // Lists of a past year, and those read a while ago, show students who are in another section now.
    if (query.sectionId && query.sectionId !== before.sectionId) {
      throw conflict(`${before.fullName} ليس في هذه الشعبة الآن`);
    }
    // Only the section is cleared. Grade and year aren't part of the change, and without a section
    // the grade can be edited through the PATCH route.
    const after = move(caller.institute, id, { sectionId: null });
    audit(caller, MODULE, 'فك من الشعبة', { before, after });
  });

  api.delete('/students/:id', { for: office }, (caller, { id }) => {
    const before = caller.institute.students.get(id);
    // Deactivates and keeps the record. Erasing goes through the bulk route, which asks for a
    // permission of its own.
    const after = changeStudent(caller.institute, id, { status: 'INACTIVE' });
    audit(caller, MODULE, 'تعطيل', { before, after });
  });

  // The removals are handed over as a function, so answerOnce decides whether they run. Each id is
  // erased and audited by itself.
  api.post('/students/bulk-delete', { for: office, permission: 'student/delete', body: idsBody }, (caller, asked) =>
    answerOnce(asked, asked.body, () => removeEach(asked.body.ids, (id) => erase(caller, id))),
  );
}

/** Throws if a student can't move into that year. */
function checkYear(institute: Institute, { id, fullName }: StudentRecord, yearId: string): void {
  // A phone may still show the sections of a year that has been archived in the meantime.
  if (isPast(institute, institute.years.get(yearId))) throw conflict('الشعبة المختارة من سنة مؤرشفة');
  // Looks through the enrolments of all years, so a student can't go back to a year in which they
  // already have one.
  if (enrolmentsOf(institute, id).some(({ academicYearId }) => academicYearId === yearId)) {
    throw conflict(`${fullName} مسجَّل في هذه السنة من قبل`);
  }
}

/** Deletes the person with the enrolments of all years, but not their guardians. */
function erase(caller: Caller, id: string): Removed {
  const { institute } = caller;
  // Read before the removal, because the audit entry needs the record afterwards.
  const student = institute.students.get(id);
  const erased = removeWith(institute, 'person', personOfStudent(institute, student));
  audit(caller, MODULE, 'حذف نهائي', { before: student, details: erased });
  return erased;
}

/** Returns a filter for the students that match a search. */
export function isSearched(search: string) {
  // Built once for each search and then used for every student.
  const isFound = createSearchMatcher(search);
  // Name and number are joined into one text, so one search field covers both.
  return ({ fullName, academicNumber }: { fullName: string; academicNumber: string }) =>
    isFound(`${fullName} ${academicNumber}`);
}

/** One year's students by name, of the active year unless another is wanted. */
function studentsNamed(institute: Institute, search: string, yearId = activeYearOf(institute)?.id ?? '') {
  // The sort reorders the array that filter has just made, not the one from studentsOfYear.
  return studentsOfYear(institute, yearId)
    .filter(isSearched(search))
    .sort((a, b) => compareNames(a.fullName, b.fullName));
}

function studentRow({ grades, sections }: Institute, student: StudentRecord): StudentRow {
  const { id, fullName, academicNumber, gradeId, sectionId } = student;
  // A student without a section gets a row without the section key, not one with null as in the
  // office list.
  const section = sections.find(sectionId);
  return {
    id,
    fullName,
    academicNumber,
    gradeId,
    sectionId,
    grade: { id: gradeId, name: grades.get(gradeId).name },
    ...(section && { section: { name: section.name } }),
  };
}

function adminStudentRow(institute: Institute, student: StudentRecord): AdminStudentRow {
  const { id, fullName, academicNumber, status, gradeId, sectionId } = student;
  const section = institute.sections.find(sectionId);
  const guardian = primaryGuardianOf(institute, id);
  // The grade is nested in the section, so a student without a section shows neither, although the
  // record has a grade. Such a student has no status for today either.
  return {
    id,
    fullName,
    academicNumber,
    status,
    section: section ? { name: section.name, grade: { name: institute.grades.get(gradeId).name } } : null,
    primaryGuardianName: guardian ? contactOf(institute, guardian).fullName : null,
    todayStatus: section ? statusOf(pupilDay(institute, student, institute.clock.today())) : null,
  };
}

function studentProfile(institute: Institute, student: StudentRecord): Student {
  // What isn't taken out here goes to the client with the remaining fields. A new field of
  // StudentRecord is therefore published unless it is added to this line.
  const { academicYearId, birthDate, ...fields } = student;
  const section = institute.sections.find(student.sectionId);
  const user = institute.accounts.find(student.userId);
  const primary = primaryGuardianOf(institute, student.id);
  // A date such as 2015-03-01 becomes 2015-03-01T00:00:00.000Z; a missing one stays as it is.
  return {
    ...fields,
    birthDate: birthDate && `${birthDate}T00:00:00.000Z`,
    grade: { name: institute.grades.get(student.gradeId).name },
    section: section ? { id: section.id, name: section.name } : null,
    user: user ? { email: user.email, phone: user.phone, isActive: user.isActive } : null,
    guardians: guardianLinksOf(institute, student.id).map(({ id, guardianId }) => {
      const guardian = institute.guardians.get(guardianId);
      const { relation } = guardian;
      // The outer id is that of the link, the inner one that of the guardian. Without a primary
      // guardian, isPrimary is false for all of them.
      return {
        id,
        isPrimary: guardianId === primary?.id,
        guardian: { id: guardianId, relation, ...contactOf(institute, guardian) },
      };
    }),
  };
}
