/*
 * Serves the attendance of single lessons and the late tolerance they share. Reading and marking
 * both go through ownLesson, which finds the timetable's lesson and the one held on the date, and
 * turns away teachers who have neither. People's words are merged into the held lesson's saved
 * statuses, which lessonRows later puts before the gate's. The settings routes are for the office
 * alone.
 */
import { z } from 'zod';
import type { YmdDate } from '../../core/dates';
import type { SessionAttendance } from '../../features/attendance/records';
import type { Api } from '../api';
import { audit } from '../audit';
import { type Caller, office } from '../caller';
import { dateText } from '../parse';
import { forbidden, invalid } from '../refusal';
import { pupilsOf } from '../reports/sectionLists';
import { hasItsReason, REASON_MISSING, studentIn, studentStatus } from './bodies';
import { lessonOn } from './heldLessons';
import { hasBegun, lessonRows, stateOf } from './lessons';

const MODULE = 'حضور الحصص';
const markers = [...office, 'TEACHER' as const];

const lessonQuery = z.object({ classScheduleId: z.string(), date: dateText() });
const bulkBody = z.object({
  sectionId: z.string(),
  classScheduleId: z.string(),
  date: dateText(),
  records: z.array(z.object(studentStatus).refine(hasItsReason, REASON_MISSING)).min(1),
});
const settingsBody = z.object({
  lateToleranceMinutes: z.number().int().min(0).max(240, 'أدخل عدداً صحيحاً بين 0 و240 دقيقة.'),
});

export function lessonRoutes(api: Api): void {
  api.get('/attendance/period', { for: markers, query: lessonQuery }, (caller, { query }): SessionAttendance => {
    const { institute } = caller;
    const { scheduled, held } = ownLesson(caller, query.classScheduleId, query.date);
    // The held lesson's own section and hours win, as the timetable may differ from what took
    // place that day. Without a held lesson the state is NOT_SCHEDULED and there are no rows.
    const { endTime, sectionId, startTime } = held ?? scheduled;
    return {
      ...{ sectionId, startTime, endTime },
      state: stateOf(institute, held),
      ...institute.attendanceSettings.lesson,
      records: held ? lessonRows(institute, held, pupilsOf(institute, sectionId)) : [],
    };
  });

  api.post('/attendance/bulk', { for: markers, body: bulkBody }, (caller, { body }) => {
    const { institute } = caller;
    const { date, records, sectionId } = body;
    const { held: lesson } = ownLesson(caller, body.classScheduleId, date);
    // A lesson that schoolFor rules out for its date is refused here too, because its state is
    // then NOT_SCHEDULED.
    if (!lesson || !hasBegun(institute, lesson)) throw invalid('الحصة لم تبدأ بعد بهذا التاريخ');
    if (lesson.sectionId !== sectionId) throw invalid('هذه الحصة ليست لهذه الشعبة');
    // Runs for the whole list before anything is written, so a throw leaves the lesson as it was.
    records.forEach(({ studentId }) => studentIn(institute, sectionId, studentId));
    const words = records.map(({ studentId, status, excuseReason = null }) => [studentId, { status, excuseReason }]);
    // Merges by student: those not sent keep their earlier word, and of two entries for one
    // student the last wins.
    const saved = { ...lesson.saved, ...Object.fromEntries(words) };
    const { heldLessons } = institute;
    // The lesson from lessonOn may not be in the collection yet. The first word then stores it,
    // and later ones change it.
    if (heldLessons.find(lesson.id)) heldLessons.change(lesson.id, { saved });
    else heldLessons.add({ ...lesson, saved });
    audit(caller, MODULE, 'حفظ', { after: { lesson: lesson.id, records } });
  });

  api.get('/session-attendance-settings', { for: office }, ({ institute }) => institute.attendanceSettings.lesson);

  api.patch('/session-attendance-settings', { for: office, body: settingsBody }, (caller, { body }) => {
    const { attendanceSettings } = caller.institute;
    audit(caller, MODULE, 'تعديل الإعدادات', { before: attendanceSettings.lesson, after: body });
    // The object is replaced, not mutated, so the audit's before keeps the old value. Lessons
    // already judged hold the tolerance used then; lessonRows sees the difference and judges them
    // again when read.
    attendanceSettings.lesson = body;
    return body;
  });
}

/**
 * A lesson of the timetable, and the one held on that date. A teacher must have either: the class may have passed to a
 * colleague right after the lesson.
 */
function ownLesson({ account, institute }: Caller, id: string, date: YmdDate) {
  const scheduled = institute.lessons.get(id);
  const held = lessonOn(institute, scheduled, date);
  // Without a held lesson the second entry is undefined and matches no account, so the timetable's
  // teacher alone counts.
  const isOwn = [scheduled.teacherId, held?.teacherId].includes(account.id);
  if (account.role === 'TEACHER' && !isOwn) throw forbidden();
  return { scheduled, held };
}
