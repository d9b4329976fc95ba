import { z } from 'zod';
import type { SessionAttendance } from '../../features/attendance/records';
import type { LessonRecord } from '../academic/records';
import type { Api } from '../api';
import { audit } from '../audit';
import { type Caller, office } from '../caller';
import { dateText } from '../parse';
import { forbidden, invalid } from '../refusal';
import { pupilsOf } from '../reports/classes';
import { hasItsReason, REASON_MISSING, studentIn, studentStatus } from './bodies';
import { hasBegun, lessonRow, markId, stateOf } from './lessons';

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
    const lesson = ownLesson(caller, query.classScheduleId);
    return {
      sectionId: lesson.sectionId,
      state: stateOf(institute, lesson, query.date),
      startTime: lesson.startTime,
      endTime: lesson.endTime,
      ...institute.attendanceSettings.lesson,
      records: pupilsOf(institute, lesson.sectionId).map((student) =>
        lessonRow(institute, lesson, query.date, student),
      ),
    };
  });

  api.post('/attendance/bulk', { for: markers, body: bulkBody }, (caller, { body }) => {
    const { institute } = caller;
    const { date, records, sectionId } = body;
    const lesson = ownLesson(caller, body.classScheduleId);
    if (lesson.sectionId !== sectionId) throw invalid('هذه الحصة ليست لهذه الشعبة');
    if (!hasBegun(institute, lesson, date)) throw invalid('الحصة لم تبدأ بعد بهذا التاريخ');
    const students = records.map(({ studentId }) => studentIn(institute, sectionId, studentId));
    const { lessonMarks } = institute;
    const saved = records.map(({ status, excuseReason = null }, index) => {
      const id = markId(lesson, date, students[index]!);
      const mark = { sectionId, lessonId: lesson.id, subjectId: lesson.subjectId, date, status, excuseReason };
      return lessonMarks.find(id)
        ? lessonMarks.change(id, mark)
        : lessonMarks.add({ id, studentId: students[index]!.id, ...mark });
    });
    audit(caller, MODULE, 'حفظ', { after: saved });
  });

  api.get('/session-attendance-settings', { for: office }, ({ institute }) => institute.attendanceSettings.lesson);

  api.patch('/session-attendance-settings', { for: office, body: settingsBody }, (caller, { body }) => {
    const { attendanceSettings } = caller.institute;
    audit(caller, MODULE, 'تعديل الإعدادات', { before: attendanceSettings.lesson, after: body });
    attendanceSettings.lesson = body;
    return body;
  });
}

function ownLesson({ account, institute }: Caller, id: string): LessonRecord {
  const lesson = institute.lessons.get(id);
  if (account.role === 'TEACHER' && lesson.teacherId !== account.id) throw forbidden();
  return lesson;
}
