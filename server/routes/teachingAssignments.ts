/*
 * Lists who teaches which subject in which section, and sets up the writes of these assignments
 * through addRecordWrites. A record is checked against the teacher, subject and section it points
 * to before it is accepted. Both the list and the writes answer through teachingAssignment, which
 * looks up the names when they are needed.
 */
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import type { TeachingAssignment } from '../../features/academic/records';
import { requireStaff } from '../caller';
import type { AssignmentRecord, Institute } from '../data/records';
import { pageOf } from '../paging';
import { parse } from '../parse';
import { addRecordWrites } from '../recordWrites';
import { conflict } from '../refusal';
import { checkTeacher, teachingQuery, teachingWanted } from '../teaching';

const assignmentBody = z.object({ teacherId: z.string(), subjectId: z.string(), sectionId: z.string() });

export function teachingAssignmentRoutes(app: FastifyInstance): void {
  app.get('/teaching-assignments', async (request) => {
    const { account, institute } = requireStaff(request);
    const query = parse(teachingQuery, request.query);
    // A teacher who names neither a teacher nor a section gets their own assignments. With a
    // section in the query they see that of their colleagues too. In the first case the teacher's
    // id replaces the query as the filter, while paging still follows the query.
    const isOwnList = account.role === 'TEACHER' && !query.teacherId && !query.sectionId;
    const wanted = teachingWanted(
      institute,
      institute.assignments.all(),
      isOwnList ? { teacherId: account.id } : query,
    );
    const page = pageOf(wanted, query);
    return { ...page, data: page.data.map((assignment) => teachingAssignment(institute, assignment)) };
  });

  addRecordWrites(app, {
    path: '/teaching-assignments',
    module: 'إسنادات التدريس',
    collection: ({ assignments }) => assignments,
    fields: (institute, body, before) => {
      const fields = parse(assignmentBody, body);
      checkTeacher(institute, fields.teacherId);
      institute.subjects.get(fields.subjectId);
      institute.sections.get(fields.sectionId);
      // Teacher, subject and section together make an assignment unique: the same teacher may have
      // the same subject in a second section. The record being edited is left out, so saving it
      // unchanged isn't a conflict.
      const isSame = (other: AssignmentRecord) =>
        other.teacherId === fields.teacherId &&
        other.subjectId === fields.subjectId &&
        other.sectionId === fields.sectionId;
      if (institute.assignments.all().some((other) => other.id !== before?.id && isSame(other)))
        throw conflict('هذا الإسناد موجود مسبقاً');
      return fields;
    },
    shown: teachingAssignment,
  });
}

/**
 * The grade is reached through the section, so it follows when the section gets another grade.
 */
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
