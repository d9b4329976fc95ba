import { dateOf, minutesOf, type YmdDate } from '../../core/dates';
import type { DayOfWeek } from '../../core/weekdays';
import type { AttendanceStatus, DailyConfirmBody, DayState, DeriveResult } from '../../features/attendance/records';
import { isWithinYear, yearOf } from '../academic/years';
import { canBeMissed, isEnrolled } from '../gate/people';
import type { Institute } from '../institute';
import { holidaysOn, titleFor } from '../holidays';
import { currentSections } from '../reports/sections';
import type { StudentRecord } from '../students/records';
import { dayStateOf, type DayVerdict, judgeDay, noVerdict, policyFor } from './judgement';
import { gateRead, nowOn, punchesByPerson, punchesOn } from './readings';
import type { AttendanceRecord, PolicyRecord } from './records';

/** A student's day as it stands: today's is judged anew each time, a past one is as it was judged then. */
export type PupilDay = {
  student: StudentRecord;
  date: YmdDate;
  state: DayState | null;
  policy: PolicyRecord | undefined;
  verdict: DayVerdict;
  record: AttendanceRecord | undefined;
};

export const pupilDay = (institute: Institute, student: StudentRecord, date: YmdDate): PupilDay =>
  pupilDays(institute, [student], date)[0]!;

export function pupilDays(institute: Institute, students: readonly StudentRecord[], date: YmdDate): PupilDay[] {
  const isPast = date < institute.clock.today();
  const day = schoolDayOn(institute, date, !isPast);
  return students.map((student) => {
    const record = institute.attendance.where('studentId', student.id).find((one) => one.date === date);
    const { state, policy, verdict } = judge(institute, student, day, record);
    return { student, date, state, policy, verdict: isPast ? (record?.verdict ?? noVerdict) : verdict, record };
  });
}

/** The status that counts: a person's word, else the device's. */
export const statusOf = ({ record, verdict }: PupilDay): AttendanceStatus | null =>
  record?.confirmed?.status ?? verdict.deviceStatus;

/** A person has to decide: nobody has yet, or the device has changed its mind since. */
export function needsDecision({ record, verdict }: PupilDay): boolean {
  const { confirmed } = record ?? {};
  if (!confirmed) return verdict.noneCounts;
  // An excuse is for exactly the absence that the gate finds later.
  const expected = confirmed.status === 'EXCUSED' ? 'ABSENT' : confirmed.status;
  const { deviceStatus } = verdict;
  return deviceStatus !== null && deviceStatus !== confirmed.against && deviceStatus !== expected;
}

/** What is the same for every student. */
const schoolDayOn = (institute: Institute, date: YmdDate, withReadings = true) => ({
  date,
  weekday: weekdayOf(date),
  now: nowOn(institute, date),
  holidays: holidaysOn(institute, date),
  canBeJudged: withReadings && gateRead(institute, 'students', date),
  readingsOf: (studentId: string) => punchesOn(institute, studentId, date),
});

/** By the hours of the section where the student sat on that day, as far as a record tells. */
function judge(
  institute: Institute,
  { id, sectionId: sectionNow }: StudentRecord,
  day: ReturnType<typeof schoolDayOn>,
  record?: AttendanceRecord,
) {
  const sectionId = record?.sectionId ?? sectionNow!;
  const section = institute.sections.get(sectionId);
  const policy = policyFor(institute.policies.where('gradeId', section.gradeId), section, day.weekday);
  const state = isWithinYear(yearOf(institute, section), day.date)
    ? dayStateOf(policy, !!titleFor(day.holidays, sectionId), day.now)
    : 'NOT_SCHOOL_DAY';
  const canJudge = day.canBeJudged && policy && (!state || state === 'NOT_STARTED') && isEnrolled(institute, id);
  const verdict = canJudge ? judgeDay(day.readingsOf(id), policy, day.now) : noVerdict;
  const holds = verdict.deviceStatus !== 'ABSENT' || canBeMissed(institute, id, day.date);
  return { state, policy, verdict: holds ? verdict : { ...verdict, deviceStatus: null } };
}

export const weekdayOf = (date: YmdDate) => dateOf(date).getDay() as DayOfWeek;

const pupils = (institute: Institute) =>
  currentSections(institute)
    .flatMap(({ id }) => institute.students.where('sectionId', id))
    .filter(({ status }) => status === 'ACTIVE');

/** Reads the gate anew for the whole school's day. What a person confirmed stays. */
export function judgePupils(institute: Institute, date: YmdDate): DeriveResult {
  const { attendance, clock } = institute;
  const before = new Map(attendance.where('date', date).map((record) => [record.studentId, record]));
  const day = { ...schoolDayOn(institute, date), readingsOf: punchesByPerson(institute, date) };
  const judged = pupils(institute).map((student) => ({
    student,
    ...judge(institute, student, day, before.get(student.id)),
  }));
  if (date < clock.today()) {
    for (const { student, verdict } of judged) keep(institute, student, date, verdict, before.get(student.id));
  }
  const skipped = judged.filter(({ verdict }) => !verdict.deviceStatus).map(({ student }) => student.id);
  return { processed: judged.length - skipped.length, skipped };
}

function keep(
  { attendance }: Institute,
  { id: studentId, sectionId }: StudentRecord,
  date: YmdDate,
  verdict: DayVerdict,
  before?: AttendanceRecord,
): void {
  const status = before?.confirmed?.status ?? verdict.deviceStatus;
  if (before && status) attendance.change(before.id, { verdict, status });
  else if (before) attendance.remove(before.id);
  else if (status) {
    const id = `attendance-${date}-${studentId}`;
    attendance.add({ id, studentId, sectionId: sectionId!, date, status, verdict, confirmed: null });
  }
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
    id: `attendance-${date}-${student.id}`,
    studentId: student.id,
    sectionId: student.sectionId!,
    date,
    status,
    verdict,
    confirmed,
  });
}

export const hasBegun = (institute: Institute, { policy, date }: PupilDay) =>
  nowOn(institute, date) >= (policy ? minutesOf(policy.startTime) : 0);
