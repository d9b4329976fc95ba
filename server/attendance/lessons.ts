import { minutesOf, type YmdDate } from '../../core/dates';
import type { AttendanceStatus, SessionAttendanceRecord, SessionState } from '../../features/attendance/records';
import type { Institute } from '../institute';
import { currentSections } from '../reports/sections';
import { sectionIdOn } from '../students/places';
import type { StudentRecord } from '../students/records';
import { lessonsOn, schoolFor } from './heldLessons';
import { judgeLesson, type LessonVerdict } from './judgement';
import { canMiss, isCorrected, studentsOn } from './pupilDays';
import { gateRead, nowOn, punchesByPerson } from './readings';
import type { HeldLessonRecord } from './records';

export function stateOf(institute: Institute, lesson: HeldLessonRecord | undefined): SessionState {
  if (!lesson || !schoolFor(institute, lesson.date)(lesson)) return 'NOT_SCHEDULED';
  const now = nowOn(institute, lesson.date);
  if (now < minutesOf(lesson.startTime)) return 'NOT_STARTED';
  return now < minutesOf(lesson.endTime) ? 'ONGOING' : 'ENDED';
}

export const hasBegun = (institute: Institute, lesson: HeldLessonRecord | undefined) =>
  ['ONGOING', 'ENDED'].includes(stateOf(institute, lesson));

type Judge = (lesson: HeldLessonRecord, student: StudentRecord) => LessonVerdict | null;

/** Derives statuses for a day's lessons from the readings; null where the gate can't know. */
function judgeOf(institute: Institute, date: YmdDate): Judge {
  const readingsOf = punchesByPerson(institute, date);
  const { lateToleranceMinutes } = institute.attendanceSettings.lesson;
  const wasRead = gateRead(institute, 'students', date);
  const missable = memoize((student) => wasRead && canMiss(institute, student, date));
  return (lesson, student) => {
    const verdict = judgeLesson(readingsOf(student.id), lesson, lateToleranceMinutes);
    return verdict.deviceStatus === 'ABSENT' && !missable(student) ? null : verdict;
  };
}

/** Memoized by student, because each one is looked up for every lesson of the day. */
function memoize(answer: (student: StudentRecord) => boolean) {
  const answers = new Map<string, boolean>();
  return (student: StudentRecord) => {
    const known = answers.get(student.id) ?? answer(student);
    answers.set(student.id, known);
    return known;
  };
}

/** Saves the gate's statuses for the lessons of a day that is over, in the sections of the active year. */
export function judgeLessons(institute: Institute, date: YmdDate): void {
  if (!gateRead(institute, 'students', date)) return;
  const hadSchool = schoolFor(institute, date);
  const judge = judgeOf(institute, date);
  const sitting = new Map<string, StudentRecord[]>(currentSections(institute).map(({ id }) => [id, []]));
  for (const { sectionId, student } of studentsOn(institute, date)) sitting.get(sectionId)!.push(student);
  for (const lesson of institute.heldLessons.where('date', date)) {
    const students = sitting.get(lesson.sectionId);
    if (!students) continue;
    if (hadSchool(lesson)) saveSeen(institute, lesson, students, judge);
    else institute.heldLessons.change(lesson.id, { seen: {} });
  }
}

/** Where the gate can't know any more, what it said before stays: fingerprints are deleted and taken again. */
function saveSeen(
  { attendanceSettings, heldLessons }: Institute,
  lesson: HeldLessonRecord,
  students: readonly StudentRecord[],
  judge: Judge,
): HeldLessonRecord {
  const { lateToleranceMinutes } = attendanceSettings.lesson;
  const seen: Record<string, LessonVerdict> = { ...lesson.seen };
  for (const student of students) {
    const verdict = judge(lesson, student);
    if (verdict) seen[student.id] = verdict;
  }
  return heldLessons.change(lesson.id, { seen, lateToleranceMinutes });
}

/** Applies a changed late threshold to a past lesson when it is read. */
function judgedAnew(institute: Institute, lesson: HeldLessonRecord): HeldLessonRecord {
  const { attendanceSettings, students } = institute;
  if (!lesson.seen || lesson.lateToleranceMinutes === attendanceSettings.lesson.lateToleranceMinutes) return lesson;
  const sat = Object.keys(lesson.seen).flatMap((id) => students.find(id) ?? []);
  return saveSeen(institute, lesson, sat, judgeOf(institute, lesson.date));
}

/** The students of a lesson with their statuses. A status saved by a person takes precedence over the gate's. */
export function lessonRows(
  institute: Institute,
  lesson: HeldLessonRecord,
  students: readonly StudentRecord[],
): SessionAttendanceRecord[] {
  const { saved, seen } = judgedAnew(institute, lesson);
  const judge = judgeOf(institute, lesson.date);
  return students.map((student) => {
    const verdict = seen ? seen[student.id] : judge(lesson, student);
    const word = saved[student.id];
    return {
      studentId: student.id,
      student: { fullName: student.fullName, academicNumber: student.academicNumber },
      status: word?.status ?? verdict?.deviceStatus ?? null,
      deviceStatus: verdict?.deviceStatus ?? null,
      minutesLate: verdict?.minutesLate ?? 0,
      excuseReason: word?.excuseReason ?? null,
      source: word ? 'MANUAL' : verdict ? 'DEVICE' : 'NONE',
    };
  });
}

type LessonAttendance = Pick<HeldLessonRecord, 'date' | 'startTime' | 'subjectId'> & {
  studentId: string;
  status: AttendanceStatus;
  excuseReason?: string | null;
};

/**
 * The attendance of these students by lesson in the year of their enrolment, as every report counts it. Future lessons
 * and those without information from a device or a person are left out.
 */
export function lessonsOf(
  institute: Institute,
  students: readonly StudentRecord[],
  isWanted: (date: YmdDate) => boolean = () => true,
): LessonAttendance[] {
  const { clock, heldLessons, sections } = institute;
  const today = clock.today();
  const judge = judgeOf(institute, today);
  const verdictOf = (lesson: HeldLessonRecord, student: StudentRecord) => {
    if (lesson.seen || lesson.date < today) return lesson.seen?.[student.id];
    return sectionIdOn(student, today) === lesson.sectionId ? judge(lesson, student) : null;
  };
  const before = heldLessons.all().filter(({ date }) => date < today && isWanted(date));
  const now = isWanted(today) ? lessonsOn(institute, today).filter((lesson) => hasBegun(institute, lesson)) : [];
  const known: LessonAttendance[] = [];
  // Nested loops instead of array methods, because a year has tens of thousands of lessons.
  for (const lesson of [...before, ...now]) {
    const { date, saved, sectionId, startTime, subjectId } = lesson;
    for (const student of students) {
      const word = saved[student.id];
      const status = word?.status ?? verdictOf(lesson, student)?.deviceStatus;
      if (!status || sections.get(sectionId).academicYearId !== student.academicYearId) continue;
      if (!word && isCorrected(institute, student, date)) continue;
      known.push({ studentId: student.id, subjectId, date, startTime, status, excuseReason: word?.excuseReason });
    }
  }
  return known;
}
