import { minutesOf, type YmdDate } from '../../core/dates';
import type { AttendanceStatus, SessionAttendanceRecord, SessionState } from '../../features/attendance/records';
import { isEnrolled } from '../gate/people';
import type { Institute } from '../institute';
import { currentSections } from '../reports/sections';
import { placeOn } from '../students/places';
import type { StudentRecord } from '../students/records';
import { lessonsOn, schoolFor } from './heldLessons';
import { judgeLesson, type LessonVerdict } from './judgement';
import { canMiss, sittingOn } from './pupilDays';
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

/** Judges a day's lessons by the readings; gives nothing where the gate can't know. */
function judgeOf(institute: Institute, date: YmdDate): Judge {
  const readingsOf = punchesByPerson(institute, date);
  const { lateToleranceMinutes } = institute.attendanceSettings.lesson;
  const wasRead = gateRead(institute, 'students', date);
  const enrolled = remembered((student) => isEnrolled(institute, student.id));
  const missable = remembered((student) => wasRead && canMiss(institute, student, date));
  return (lesson, student) => {
    if (!enrolled(student)) return null;
    const verdict = judgeLesson(readingsOf(student.id), lesson, lateToleranceMinutes);
    return verdict.deviceStatus === 'ABSENT' && !missable(student) ? null : verdict;
  };
}

/** The same student is asked about for every lesson of the day. */
function remembered(answer: (student: StudentRecord) => boolean) {
  const answers = new Map<string, boolean>();
  return (student: StudentRecord) => {
    const known = answers.get(student.id) ?? answer(student);
    answers.set(student.id, known);
    return known;
  };
}

/** Keeps what the gate says of the lessons of a day that is over, for the sections that are at school this year. */
export function judgeLessons(institute: Institute, date: YmdDate): void {
  if (!gateRead(institute, 'students', date)) return;
  const hadSchool = schoolFor(institute, date);
  const judge = judgeOf(institute, date);
  const sitting = new Map<string, StudentRecord[]>(currentSections(institute).map(({ id }) => [id, []]));
  for (const { sectionId, student } of sittingOn(institute, date)) sitting.get(sectionId)!.push(student);
  for (const lesson of institute.heldLessons.where('date', date)) {
    const students = sitting.get(lesson.sectionId);
    if (students) keepSeen(institute, lesson, hadSchool(lesson) ? students : [], judge);
  }
}

function keepSeen(
  { attendanceSettings, heldLessons }: Institute,
  lesson: HeldLessonRecord,
  students: readonly StudentRecord[],
  judge: Judge,
): HeldLessonRecord {
  const { lateToleranceMinutes } = attendanceSettings.lesson;
  const seen: Record<string, LessonVerdict> = {};
  for (const student of students) {
    const verdict = judge(lesson, student);
    if (verdict) seen[student.id] = verdict;
  }
  return heldLessons.change(lesson.id, { seen, lateToleranceMinutes });
}

/** A new threshold reaches a lesson of the past when it is opened. */
function judgedAnew(institute: Institute, lesson: HeldLessonRecord): HeldLessonRecord {
  const { attendanceSettings, students } = institute;
  if (!lesson.seen || lesson.lateToleranceMinutes === attendanceSettings.lesson.lateToleranceMinutes) return lesson;
  const sat = Object.keys(lesson.seen).flatMap((id) => students.find(id) ?? []);
  return keepSeen(institute, lesson, sat, judgeOf(institute, lesson.date));
}

/** A lesson's students: the gate's word follows the readings until the day is over, a person's beats it. */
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
      status: word?.status ?? verdict?.deviceStatus ?? 'ABSENT',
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
 * What is known of these students' lessons in the year of their enrolment, as every report counts them: without lessons
 * still to come, and without those in which neither a device nor a person has seen them.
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
    return placeOn(student, today) === lesson.sectionId ? judge(lesson, student) : null;
  };
  const before = heldLessons.all().filter(({ date }) => date < today && isWanted(date));
  const now = isWanted(today) ? lessonsOn(institute, today).filter((lesson) => hasBegun(institute, lesson)) : [];
  const known: LessonAttendance[] = [];
  // A year has tens of thousands of lessons.
  for (const lesson of [...before, ...now]) {
    const { date, saved, sectionId, startTime, subjectId } = lesson;
    for (const student of students) {
      const word = saved[student.id];
      const status = word?.status ?? verdictOf(lesson, student)?.deviceStatus;
      if (!status || sections.get(sectionId).academicYearId !== student.academicYearId) continue;
      known.push({ studentId: student.id, subjectId, date, startTime, status, excuseReason: word?.excuseReason });
    }
  }
  return known;
}
