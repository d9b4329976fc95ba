import { minutesOf, type YmdDate } from '../../core/dates';
import type { AttendanceStatus, DailyConfirmBody, DayState, DeriveResult } from '../../features/attendance/records';
import { isWithinYear, yearOf } from '../academic/years';
import { canBeMissed } from '../gate/people';
import type { Institute } from '../institute';
import { holidaysOn, titleFor } from '../holidays';
import { hadNoSectionBefore, sectionIdOn } from '../students/places';
import type { StudentRecord } from '../students/records';
import { weekdayOf } from './heldLessons';
import { dayStateOf, type DayVerdict, judgeDay, noVerdict, policyFor } from './judgement';
import { gateRead, nowOn, punchesByPerson, punchesOn } from './readings';
import type { AttendanceRecord, PolicyRecord } from './records';

/** A student's attendance on a day. Today's is derived at each read, a past day's was saved when the day ended. */
export type PupilDay = {
  student: StudentRecord;
  date: YmdDate;
  state: DayState | null;
  policy: PolicyRecord | undefined;
  verdict: DayVerdict;
  record: AttendanceRecord | undefined;
};

export const dayId = (studentId: string, date: YmdDate) => `attendance-${date}-${studentId}`;

export const pupilDay = (institute: Institute, student: StudentRecord, date: YmdDate): PupilDay =>
  pupilDays(institute, [student], date)[0]!;

export function pupilDays(institute: Institute, students: readonly StudentRecord[], date: YmdDate): PupilDay[] {
  const day = schoolDayOn(institute, date);
  return students.map((student) => {
    const record = institute.attendance.find(dayId(student.id, date));
    const place = sectionIdOf(student, date, record);
    const isOver = date < institute.clock.today() || !isCurrent(institute, place);
    const verdict = isOver ? (record?.verdict ?? noVerdict) : judge(institute, student, day, place);
    return { student, date, ...day.hoursOf(place), verdict, record };
  });
}

/** The effective status: the one that a person confirmed, or else the device's. */
export const statusOf = ({ record, verdict }: PupilDay): AttendanceStatus | null =>
  record?.confirmed?.status ?? verdict.deviceStatus;

/** Whether a person confirmed another status than the gate's, whose word on the day's lessons is void then. */
export function isCorrected(institute: Institute, student: StudentRecord, date: YmdDate): boolean {
  const confirmed = institute.attendance.find(dayId(student.id, date))?.confirmed;
  if (!confirmed) return false;
  const { deviceStatus } = pupilDay(institute, student, date).verdict;
  if (deviceStatus) return confirmed.status !== deviceStatus;
  // Without attendance hours the gate can't tell who is late, but it knows whom it let in.
  const cameIn = punchesOn(institute, student.id, date).some(({ type }) => type === 'CHECK_IN');
  return !(cameIn ? ['PRESENT', 'LATE'] : ['ABSENT']).includes(confirmed.status);
}

/** Whether a person should check the day: nobody has yet, or the device's status has changed since. */
export function needsDecision({ record, verdict }: PupilDay): boolean {
  const { confirmed } = record ?? {};
  if (!confirmed) return verdict.noneCounts;
  // The gate is expected to report an excused student as absent.
  const expected = confirmed.status === 'EXCUSED' ? 'ABSENT' : confirmed.status;
  const { deviceStatus } = verdict;
  return deviceStatus !== null && deviceStatus !== confirmed.against && deviceStatus !== expected;
}

/** The data that all students share. */
function schoolDayOn(institute: Institute, date: YmdDate) {
  const { closedDays, sections } = institute;
  const now = nowOn(institute, date);
  const holidays = holidaysOn(institute, date);
  const policies = closedDays.find(date)?.policies ?? institute.policies.all();
  const hours = new Map<string, Pick<PupilDay, 'policy' | 'state'>>();
  const hoursOf = (sectionId: string) => {
    const section = sections.get(sectionId);
    const policy = policyFor(policies, section, weekdayOf(date));
    const state = isWithinYear(yearOf(institute, section), date)
      ? dayStateOf(policy, !!titleFor(holidays, sectionId), now)
      : 'NOT_SCHOOL_DAY';
    return { policy, state };
  };
  return {
    date,
    now,
    hoursOf: (sectionId: string) => {
      const known = hours.get(sectionId) ?? hoursOf(sectionId);
      hours.set(sectionId, known);
      return known;
    },
    wasRead: gateRead(institute, 'students', date),
    readingsOf: (studentId: string) => punchesOn(institute, studentId, date),
  };
}

/** The section that the day counts for. */
const sectionIdOf = (student: StudentRecord, date: YmdDate, record?: AttendanceRecord) =>
  record?.sectionId ?? sectionIdOn(student, date)!;

const isCurrent = (institute: Institute, sectionId: string) =>
  yearOf(institute, institute.sections.get(sectionId)).isActive;

function judge(
  institute: Institute,
  student: StudentRecord,
  day: ReturnType<typeof schoolDayOn>,
  sectionId: string,
): DayVerdict {
  const { policy, state } = day.hoursOf(sectionId);
  const isOpen = !state || state === 'NOT_STARTED';
  if (!day.wasRead || !policy || !isOpen) return noVerdict;
  const verdict = judgeDay(day.readingsOf(student.id), policy, day.now);
  if (verdict.deviceStatus !== 'ABSENT' || canMiss(institute, student, day.date)) return verdict;
  // The fingerprint may have been deleted or taken again since the gate judged this day.
  return institute.attendance.find(dayId(student.id, day.date))?.verdict ?? { ...verdict, deviceStatus: null };
}

/** Whether the gate knew the student, and the student belonged to a section, when the day began. */
export const canMiss = (institute: Institute, student: StudentRecord, date: YmdDate) =>
  !hadNoSectionBefore(student, date) && canBeMissed(institute, student.id, date);

/** The active year's students, each with the section that the day counts for. */
export function studentsOn(
  institute: Institute,
  date: YmdDate,
  students: readonly StudentRecord[] = institute.students.all(),
): { student: StudentRecord; sectionId: string }[] {
  return students
    .filter(({ status }) => status === 'ACTIVE')
    .map((student) => ({
      student,
      sectionId: sectionIdOf(student, date, institute.attendance.find(dayId(student.id, date))),
    }))
    .filter(({ sectionId }) => sectionId && isCurrent(institute, sectionId));
}

/** Derives the day of all students from the gate readings again. Confirmed statuses stay. */
export function judgePupils(institute: Institute, date: YmdDate, { saves }: { saves: boolean }): DeriveResult {
  const day = { ...schoolDayOn(institute, date), readingsOf: punchesByPerson(institute, date) };
  const judged = studentsOn(institute, date).map(({ student, sectionId }) => ({
    student,
    sectionId,
    verdict: judge(institute, student, day, sectionId),
  }));
  if (saves) judged.forEach((one) => save(institute, date, one));
  const skipped = judged.filter(({ verdict }) => !verdict.deviceStatus).map(({ student }) => student.id);
  return { processed: judged.length - skipped.length, skipped };
}

function save(
  { attendance }: Institute,
  date: YmdDate,
  { student, sectionId, verdict }: { student: StudentRecord; sectionId: string; verdict: DayVerdict },
): void {
  const id = dayId(student.id, date);
  const before = attendance.find(id);
  const status = before?.confirmed?.status ?? verdict.deviceStatus;
  if (before && status) attendance.change(id, { verdict, status });
  else if (before) attendance.remove(id);
  else if (status) attendance.add({ id, studentId: student.id, sectionId, date, status, verdict, confirmed: null });
}

export function confirmDay(
  { attendance }: Institute,
  { student, date, verdict, record }: PupilDay,
  { status, note, excuseReason }: Omit<DailyConfirmBody['records'][number], 'studentId'>,
): AttendanceRecord {
  const confirmed = {
    status,
    note: note || (record?.confirmed?.note ?? null),
    excuseReason: excuseReason ?? null,
    against: verdict.deviceStatus,
  };
  if (record) return attendance.change(record.id, { status, verdict, confirmed });
  return attendance.add({
    id: dayId(student.id, date),
    studentId: student.id,
    sectionId: sectionIdOf(student, date),
    date,
    status,
    verdict,
    confirmed,
  });
}

export const hasBegun = (institute: Institute, { policy, date }: PupilDay) =>
  nowOn(institute, date) >= (policy ? minutesOf(policy.startTime) : 0);
