/*
 * Gives the office its view of the students' days and lets it confirm or derive them. Both GET
 * routes ask pupilDays for the days, each of which joins the gate's verdict with a person's
 * record, and then shape them with rosterRow or listRow. Confirming checks the whole request
 * before it writes anything. Deriving takes only a date and saves its result only for days that
 * are over. Both POST routes end with an audit entry.
 */
import { z } from 'zod';
import { ltr } from '../../core/text/arabic';
import type { DailyAttendanceRecord, DailyRosterRow } from '../../features/attendance/records';
import { isWithinYear, yearOf } from '../academic/years';
import type { Api } from '../api';
import { audit } from '../audit';
import { office } from '../caller';
import { isEnrolled } from '../gate/people';
import type { Institute } from '../institute';
import { dateText } from '../parse';
import { invalid } from '../refusal';
import { pupilsOf } from '../reports/sectionLists';
import { currentSections } from '../reports/sections';
import { hasItsReason, REASON_MISSING, studentIn, studentStatus } from './bodies';
import { saveHours } from './endedDays';
import { judgeLessons } from './lessons';
import { confirmDay, hasBegun, judgePupils, needsDecision, type PupilDay, pupilDays } from './pupilDays';
import { punchesOn } from './readings';

const MODULE = 'الدوام اليومي';

const date = dateText();
const rosterQuery = z.object({ sectionId: z.string(), date });
/**
 * Query values arrive as text. stringbool reads "false" as false, where a plain conversion to
 * boolean would make any non-empty text true.
 */
const listQuery = z.object({ sectionId: z.string().optional(), date, conflictsOnly: z.stringbool().default(false) });
/**
 * A blank note is trimmed to an empty string and accepted, while a blank excuseReason fails its
 * minimum length.
 */
const confirmBody = rosterQuery.extend({
  records: z
    .array(z.object({ ...studentStatus, note: z.string().trim().optional() }).refine(hasItsReason, REASON_MISSING))
    .min(1),
});

/** The students' daily attendance. */
export function dayRoutes(api: Api): void {
  api.get('/daily-attendance/roster', { for: office, query: rosterQuery }, ({ institute }, { query }) => {
    const { id } = institute.sections.get(query.sectionId);
    return pupilDays(institute, pupilsOf(institute, id), query.date).map((day) => rosterRow(institute, day));
  });

  api.get('/daily-attendance', { for: office, query: listQuery }, ({ institute }, { query }) => {
    const sections = query.sectionId ? [institute.sections.get(query.sectionId)] : currentSections(institute);
    const students = sections.flatMap(({ id }) => pupilsOf(institute, id));
    return pupilDays(institute, students, query.date)
      .filter((day) => !query.conflictsOnly || needsDecision(day))
      .filter(hasSomething)
      .map(listRow);
  });

  // The order of the checks decides the answer: a date outside the section's year gives 400 before
  // studentIn can answer 409 for a student who has left. All checks come before the first
  // confirmDay, so one bad record keeps the whole request from being saved.
  api.post('/daily-attendance/confirm', { for: office, body: confirmBody }, (caller, { body }) => {
    const { institute } = caller;
    const year = yearOf(institute, institute.sections.get(body.sectionId));
    if (!isWithinYear(year, body.date)) throw invalid(`هذا اليوم خارج السنة الدراسية ${ltr(year.name)}`);
    const students = body.records.map(({ studentId }) => studentIn(institute, body.sectionId, studentId));
    const days = pupilDays(institute, students, body.date);
    if (body.date > institute.clock.today()) throw invalid('لا يمكن تأكيد دوام يوم لم يأتِ بعد');
    // Days and records are matched by index, so pupilDays has to return one day per student in the
    // order given.
    const tooEarly = days.find((day, index) => body.records[index]!.status === 'ABSENT' && !hasBegun(institute, day));
    if (tooEarly) throw invalid(`لا يمكن تسجيل ${tooEarly.student.fullName} غائباً قبل بداية دوامه`);
    const after = days.map((day, index) => confirmDay(institute, day, body.records[index]!));
    audit(caller, MODULE, 'تأكيد', { before: days.flatMap(({ record }) => record ?? []), after });
  });

  api.post('/daily-attendance/derive', { for: office, body: z.object({ date }) }, (caller, { body }) => {
    const { institute } = caller;
    const isOver = body.date < institute.clock.today();
    // The hours must be saved before judgePupils runs, so that a corrected policy or holiday
    // applies to the past day. For today or a later date nothing is saved and the lessons aren't
    // judged again.
    if (isOver) saveHours(institute, body.date);
    const result = judgePupils(institute, body.date, { saves: isOver });
    if (isOver) judgeLessons(institute, body.date);
    audit(caller, MODULE, 'إعادة اشتقاق', { details: { ...body, processed: result.processed } });
    return result;
  });
}

/** Days without any information, from the gate or from a person, are left out. */
const hasSomething = ({ record, verdict }: PupilDay) => !!record || !!verdict.deviceStatus || verdict.noneCounts;

/**
 * finalStatus holds only what a person confirmed. A student whom the gate has as LATE keeps null
 * there until somebody decides.
 */
function rosterRow(institute: Institute, day: PupilDay): DailyRosterRow {
  const { date, policy, record, state, student, verdict } = day;
  return {
    studentId: student.id,
    fullName: student.fullName,
    academicNumber: student.academicNumber,
    isEnrolled: isEnrolled(institute, student.id),
    dayState: state,
    shiftStartTime: policy?.startTime ?? null,
    deviceStatus: verdict.deviceStatus,
    finalStatus: record?.confirmed?.status ?? null,
    firstInAt: punchesOn(institute, student.id, date).find(({ type }) => type === 'CHECK_IN')?.at ?? null,
    minutesLate: verdict.minutesLate,
    outOfWindowPunches: verdict.outOfWindowPunches,
    hasConflict: needsDecision(day),
    excuseReason: record?.confirmed?.excuseReason ?? null,
  };
}

/**
 * A person's word outranks the gate in source: a day that the device has as ABSENT and a person
 * confirmed as PRESENT counts as entered by hand.
 */
function listRow(day: PupilDay): DailyAttendanceRecord {
  const { date, record, student, verdict } = day;
  return {
    id: record?.id ?? `attendance-${date}-${student.id}`,
    student: { fullName: student.fullName, academicNumber: student.academicNumber },
    deviceStatus: verdict.deviceStatus,
    finalStatus: record?.confirmed?.status ?? null,
    note: record?.confirmed?.note ?? null,
    hasConflict: needsDecision(day),
    outOfWindowPunches: verdict.outOfWindowPunches,
    source: record?.confirmed ? 'يدوي' : verdict.deviceStatus ? 'بصمة' : null,
  };
}
