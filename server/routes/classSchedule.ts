/*
 * Serves the class schedule and the writes to its lessons. Reading is open to anyone signed in,
 * but checkReader holds students and guardians to sections that concern them. Writes are checked
 * against the section, the subject and the teacher before a lesson is accepted, and lessons leave
 * with the names that belong to their ids.
 */
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import type { DayOfWeek } from '../../core/weekdays';
import type { ClassScheduleEntry } from '../../features/academic/records';
import { type Caller, requireSignIn } from '../caller';
import type { Institute, LessonRecord } from '../data/records';
import { childrenOf, studentOf } from '../families';
import { pageOf } from '../paging';
import { parse } from '../parse';
import { addRecordWrites } from '../recordWrites';
import { forbidden, invalid } from '../refusal';
import { checkTeacher, teachingQuery, teachingWanted } from '../teaching';

const days: DayOfWeek[] = [0, 1, 2, 3, 4, 5, 6];
/**
 * Two-digit hours are required because times are compared as text: 09:00 sorts before 10:00, but
 * 9:00 would sort after it. That comparison also means a lesson can't run past midnight.
 */
const time = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/, 'الوقت غير صالح');
const lessonBody = z
  .object({
    sectionId: z.string(),
    subjectId: z.string(),
    teacherId: z.string().nullable(),
    dayOfWeek: z.literal(days),
    startTime: time,
    endTime: time,
  })
  .refine(({ startTime, endTime }) => startTime < endTime, 'يجب أن يكون وقت النهاية بعد وقت البداية');

export function classScheduleRoutes(app: FastifyInstance): void {
  app.get('/class-schedule', async (request) => {
    const caller = requireSignIn(request);
    const { institute } = caller;
    const query = parse(teachingQuery, request.query);
    // Runs before any lesson is read, on the same sectionId that the query filters by.
    checkReader(caller, query.sectionId);
    const page = pageOf(teachingWanted(institute, institute.lessons.all(), query), query);
    return { ...page, data: page.data.map((lesson) => classScheduleEntry(institute, lesson)) };
  });

  addRecordWrites(app, {
    path: '/class-schedule',
    module: 'جدول الحصص',
    collection: ({ lessons }) => lessons,
    fields: (institute, body) => {
      const fields = parse(lessonBody, body);
      institute.sections.get(fields.sectionId);
      // Only an explicit false lets a lesson go without a teacher. A subject where requiresTeacher
      // is undefined still needs one.
      const { requiresTeacher } = institute.subjects.get(fields.subjectId);
      if (fields.teacherId) checkTeacher(institute, fields.teacherId);
      else if (requiresTeacher !== false) throw invalid('هذه المادة تحتاج إلى مدرّس');
      return fields;
    },
    shown: classScheduleEntry,
  });
}

/** Students see the lessons of their own section, guardians those of their children's. */
function checkReader({ account, institute }: Caller, sectionId: string | undefined): void {
  // A list for students and guardians, and false for other roles, which are therefore not
  // restricted.
  const own =
    account.role === 'STUDENT'
      ? [studentOf(institute, account.id)]
      : account.role === 'GUARDIAN' && childrenOf(institute, account.id).map(({ student }) => student);
  // A student or guardian must name a section. The test for sectionId also matters for an account
  // without a student record: own is then [undefined], and a missing sectionId would otherwise
  // equal its missing section and pass.
  if (own && !(sectionId && own.some((student) => student?.sectionId === sectionId))) throw forbidden();
}

function classScheduleEntry(institute: Institute, record: LessonRecord): ClassScheduleEntry {
  const { name, gradeId } = institute.sections.get(record.sectionId);
  // A lesson may have no teacher, and the answer then carries null.
  const teacher = institute.accounts.find(record.teacherId);
  return {
    ...record,
    subject: { id: record.subjectId, name: institute.subjects.get(record.subjectId).name },
    section: { name, grade: { name: institute.grades.get(gradeId).name } },
    teacher: teacher ? { fullName: teacher.fullName } : null,
  };
}
