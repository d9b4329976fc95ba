/*
 * Serves the list of who teaches which subject in which section, and lets the office maintain it.
 * Reads are filtered, paged and joined with the names for display; writes first have their ids
 * looked up. A change of teacher goes on into the timetable's lessons and the published plans,
 * which hold the teacher themselves.
 */
import { z } from 'zod';
import type { TeachingAssignment } from '../../features/academic/records';
import type { Api } from '../api';
import { office, staff } from '../caller';
import type { Institute } from '../institute';
import { pageOf } from '../paging';
import { addRecordWrites } from '../recordWrites';
import type { AssignmentRecord, LessonRecord } from './records';
import { checkTeacher, filterTeaching, teachingQuery } from './teaching';

const assignmentBody = z.object({ teacherId: z.string(), subjectId: z.string(), sectionId: z.string() });

export function teachingAssignmentRoutes(api: Api): void {
  api.get('/teaching-assignments', { for: staff, query: teachingQuery }, ({ account, institute }, { query }) => {
    // A teacher who names neither a teacher nor a section gets their own list. With a sectionId
    // the same teacher sees that section's assignments, including those of colleagues.
    const isOwnList = account.role === 'TEACHER' && !query.teacherId && !query.sectionId;
    const wanted = filterTeaching(
      institute,
      institute.assignments.all(),
      isOwnList ? { ...query, teacherId: account.id } : query,
    );
    return pageOf(wanted, query, (assignment) => teachingAssignment(institute, assignment));
  });

  addRecordWrites(api, {
    path: '/teaching-assignments',
    for: office,
    module: 'إسنادات التدريس',
    collection: ({ assignments }) => assignments,
    body: assignmentBody,
    fields: (institute, body) => {
      checkTeacher(institute, body.teacherId);
      institute.subjects.get(body.subjectId);
      institute.sections.get(body.sectionId);
      return body;
    },
    unique: {
      // The teacher is part of the key, so two teachers can share a subject in one section; the
      // same three ids again count as taken.
      by: ({ teacherId, subjectId, sectionId }) => [teacherId, subjectId, sectionId],
      taken: 'هذا الإسناد موجود مسبقاً',
    },
    shown: teachingAssignment,
    afterChange: passLessonsOn,
  });
}

/**
 * A section's new teacher takes over the timetable's lessons, also in the plan that it was published from. Those already
 * given are records of their own.
 */
function passLessonsOn(
  { accounts, lessons, timetablePlans }: Institute,
  { sectionId, subjectId, teacherId }: AssignmentRecord,
  before: AssignmentRecord,
) {
  // Lessons follow a change of teacher only; when the section or subject changes, they stay as
  // they are.
  if (sectionId !== before.sectionId || subjectId !== before.subjectId) return;
  // Compares with the former teacher, so lessons that a colleague gives in the same subject and
  // section keep theirs. Plan entries have the same three fields, hence the shared check.
  const isPassedOn = (lesson: Pick<LessonRecord, 'sectionId' | 'subjectId' | 'teacherId'>) =>
    lesson.sectionId === sectionId && lesson.subjectId === subjectId && lesson.teacherId === before.teacherId;
  for (const { id } of lessons.where('sectionId', sectionId).filter(isPassedOn)) lessons.change(id, { teacherId });
  // Plan entries store the teacher's name beside the id, so both are replaced together.
  const teacher = { teacherId, teacherName: accounts.get(teacherId).fullName };
  for (const { id, entries } of timetablePlans.where('status', 'PUBLISHED')) {
    timetablePlans.change(id, {
      entries: entries.map((entry) => (isPassedOn(entry) ? { ...entry, ...teacher } : entry)),
    });
  }
}

function teachingAssignment(institute: Institute, record: AssignmentRecord): TeachingAssignment {
  const { name, gradeId } = institute.sections.get(record.sectionId);
  return {
    ...record,
    teacher: { fullName: institute.accounts.get(record.teacherId).fullName },
    subject: { id: record.subjectId, name: institute.subjects.get(record.subjectId).name },
    section: {
      id: record.sectionId,
      name,
      gradeId,
      grade: { id: gradeId, name: institute.grades.get(gradeId).name },
    },
  };
}
