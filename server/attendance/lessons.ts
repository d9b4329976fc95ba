import { minutesOf, type YmdDate } from '../../core/dates';
import type { SessionAttendanceRecord, SessionState } from '../../features/attendance/records';
import type { LessonRecord } from '../academic/records';
import { canBeMissed, isEnrolled } from '../gate/people';
import type { Institute } from '../institute';
import { pupilsOf } from '../reports/classes';
import type { StudentRecord } from '../students/records';
import { judgeLesson } from './judgement';
import { weekdayOf } from './pupilDays';
import { gateRead, nowOn, punchesOn } from './readings';

export const markId = ({ id }: LessonRecord, date: YmdDate, student: StudentRecord) =>
  `mark-${id}-${date}-${student.id}`;

export function stateOf(
  institute: Institute,
  { dayOfWeek, startTime, endTime }: LessonRecord,
  date: YmdDate,
): SessionState {
  if (weekdayOf(date) !== dayOfWeek) return 'NOT_SCHEDULED';
  const now = nowOn(institute, date);
  if (now < minutesOf(startTime)) return 'NOT_STARTED';
  return now < minutesOf(endTime) ? 'ONGOING' : 'ENDED';
}

export const hasBegun = (institute: Institute, lesson: LessonRecord, date: YmdDate) =>
  ['ONGOING', 'ENDED'].includes(stateOf(institute, lesson, date));

/** Follows the readings until a person saves it; what the device says goes on following them. */
export function lessonRow(
  institute: Institute,
  lesson: LessonRecord,
  date: YmdDate,
  student: StudentRecord,
): SessionAttendanceRecord {
  const { attendanceSettings, lessonMarks } = institute;
  const { deviceStatus, minutesLate } = judgeLesson(
    punchesOn(institute, student.id, date),
    lesson,
    attendanceSettings.lesson.lateToleranceMinutes,
  );
  const canSay =
    deviceStatus !== 'ABSENT' || (canBeMissed(institute, student.id, date) && gateRead(institute, 'students', date));
  const isKnown = isEnrolled(institute, student.id) && canSay;
  const saved = lessonMarks.find(markId(lesson, date, student));
  return {
    studentId: student.id,
    student: { fullName: student.fullName, academicNumber: student.academicNumber },
    status: saved?.status ?? deviceStatus,
    deviceStatus: isKnown ? deviceStatus : null,
    minutesLate,
    excuseReason: saved?.excuseReason ?? null,
    source: saved ? 'MANUAL' : isKnown ? 'DEVICE' : 'NONE',
  };
}

/**
 * What is known of a section's lessons on a date, as reports count them: those that have begun, without the students
 * whom neither a device nor a person has seen, and without those who sat in another section then.
 */
export function lessonAttendance(
  institute: Institute,
  sectionId: string,
  date: YmdDate,
  students = pupilsOf(institute, sectionId),
) {
  const lessons = institute.lessons.where('sectionId', sectionId).filter((lesson) => hasBegun(institute, lesson, date));
  if (lessons.length === 0) return [];
  const wasElsewhere = ({ id }: StudentRecord) =>
    institute.attendance.where('studentId', id).some((day) => day.date === date && day.sectionId !== sectionId);
  const pupils = students.filter((student) => !wasElsewhere(student));
  return lessons.flatMap((lesson) => {
    const { subjectId, startTime } = lesson;
    return pupils
      .map((student) => lessonRow(institute, lesson, date, student))
      .filter(({ source }) => source !== 'NONE')
      .map(({ studentId, status, excuseReason }) => ({ studentId, subjectId, date, startTime, status, excuseReason }));
  });
}

/** One student's, with what a person saved in lessons that are gone or were another section's. */
export function lessonsOfStudent(institute: Institute, student: StudentRecord) {
  const { clock, gateDays, lessonMarks, lessons } = institute;
  const { id, sectionId } = student;
  const dates = gateDays.all().flatMap((day) => (sectionId && day.id <= clock.today() ? day.id : []));
  const elsewhere = lessonMarks
    .where('studentId', id)
    .map((mark) => ({ ...mark, lesson: lessons.find(mark.lessonId) }))
    .filter(({ lesson }) => !lesson || lesson.sectionId !== sectionId);
  return [
    ...dates.flatMap((date) => lessonAttendance(institute, sectionId!, date, [student])),
    ...elsewhere.map(({ lesson, ...mark }) => ({ ...mark, startTime: lesson?.startTime ?? '' })),
  ];
}
