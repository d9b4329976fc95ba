/*
 * Serves the weekly lessons and lets the office edit them. Lessons are stored with ids only; the
 * names of subject, section, grade and teacher are looked up when a lesson is shown, so a renamed
 * subject appears at once. Reading is limited by role, and a write is checked against the other
 * records before it is stored.
 */
import { z } from 'zod';
import { DAYS } from '../../core/weekdays';
import type { ClassScheduleEntry } from '../../features/academic/records';
import { requireSection } from '../access';
import type { Api } from '../api';
import { everyone, office, staff } from '../caller';
import type { Institute } from '../institute';
import { pageOf } from '../paging';
import { addRecordWrites } from '../recordWrites';
import { forbidden, invalid } from '../refusal';
import type { LessonRecord } from './records';
import { checkTeacher, filterTeaching, teachingQuery } from './teaching';

/**
 * Two digits for the hour are required, so that comparing times as text gives their real order:
 * "08:00" comes before "10:30", but "8:00" would not.
 */
const time = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/, 'الوقت غير صالح');
const lessonBody = z
  .object({
    sectionId: z.string(),
    subjectId: z.string(),
    teacherId: z.string().nullable(),
    dayOfWeek: z.literal(DAYS),
    startTime: time,
    endTime: time,
  })
  .refine(({ startTime, endTime }) => startTime < endTime, 'يجب أن يكون وقت النهاية بعد وقت البداية');

export function classScheduleRoutes(api: Api): void {
  api.get('/class-schedule', { for: everyone, query: teachingQuery }, (caller, { query }) => {
    const { account, institute } = caller;
    // Families may read only the lessons of their own sections, staff those of all.
    if (!staff.includes(account.role)) {
      // Without a section the list would cover the whole institute, so a family's request must
      // name one.
      if (!query.sectionId) throw forbidden();
      requireSection(caller, query.sectionId);
    }
    return pageOf(filterTeaching(institute, institute.lessons.all(), query), query, (lesson) =>
      classScheduleEntry(institute, lesson),
    );
  });

  addRecordWrites(api, {
    path: '/class-schedule',
    for: office,
    module: 'جدول الحصص',
    collection: ({ lessons }) => lessons,
    body: lessonBody,
    // The lookups come first because get refuses an unknown id, so no lesson can point to a
    // missing section or subject. The section itself is not needed here.
    fields: (institute, body) => {
      institute.sections.get(body.sectionId);
      const { requiresTeacher } = institute.subjects.get(body.subjectId);
      // A missing teacher is accepted only where requiresTeacher is exactly false; a subject with
      // no value there still needs one.
      if (body.teacherId) checkTeacher(institute, body.teacherId);
      else if (requiresTeacher !== false) throw invalid('هذه المادة تحتاج إلى مدرّس');
      return body;
    },
    unique: {
      // Teacher and end time are not part of the key, so the same subject at the same start is a
      // duplicate even with another teacher.
      by: ({ sectionId, subjectId, dayOfWeek, startTime }) => [sectionId, subjectId, dayOfWeek, startTime],
      taken: 'هذه الحصة موجودة مسبقاً',
    },
    shown: classScheduleEntry,
  });
}

function classScheduleEntry(institute: Institute, record: LessonRecord): ClassScheduleEntry {
  const { name, gradeId } = institute.sections.get(record.sectionId);
  // A lesson may have no teacher, so this uses find, whose empty result becomes null below, and
  // not get.
  const teacher = institute.accounts.find(record.teacherId);
  return {
    ...record,
    subject: { id: record.subjectId, name: institute.subjects.get(record.subjectId).name },
    section: { name, grade: { name: institute.grades.get(gradeId).name } },
    teacher: teacher ? { fullName: teacher.fullName } : null,
  };
}
