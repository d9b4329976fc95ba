/*
 * Gives the office the teachers' attendance logs, confirmation, derivation and settings, and gives
 * each teacher their own log. The log routes pass the days from `staffDaysIn` to `logOf`, which
 * adds the summary. Changes are checked first, then stored, then written to the audit with the
 * module's name.
 */
import { z } from 'zod';
import type { StaffWorkLog } from '../../features/attendance/records';
import type { Api } from '../api';
import { audit } from '../audit';
import { office } from '../caller';
import type { Institute } from '../institute';
import { dateText } from '../parse';
import { invalid, notFound } from '../refusal';
import { status, time } from './bodies';
import { saveHours } from './endedDays';
import type { StaffDayRecord } from './records';
import { judgeStaff, shownStaffDay, staffDay, staffDaysIn, summaryOfStaff } from './staffDays';

const MODULE = 'دوام المعلّمين';

const range = z.object({ fromDate: dateText(), toDate: dateText() });
/**
 * `stringbool` reads the text 'false' as false; plain coercion would make any non-empty text true.
 */
const listQuery = range.extend({ teacherId: z.string().optional(), conflictsOnly: z.stringbool().default(false) });
const confirmBody = z.object({
  date: dateText(),
  records: z.array(z.object({ teacherId: z.string(), status, note: z.string().trim().optional() })).min(1),
});
const settingsBody = z.object({
  lateToleranceMinutes: z.number().int().min(0),
  dayWithoutClassesIsWorkday: z.boolean(),
  fallbackStartTime: time.optional(),
  fallbackEndTime: time.optional(),
  staffPinRangeStart: z.number().int().min(1).max(999_999_999, 'رقم البصمة لا يتجاوز تسع خانات'),
});

export function staffRoutes(api: Api): void {
  api.get('/staff-daily-attendance', { for: office, query: listQuery }, ({ institute }, { query }) => {
    return logOf(
      institute,
      staffDaysIn(institute, query).filter(({ set }) => !query.conflictsOnly || set),
    );
  });

  api.get('/staff-daily-attendance/me', { for: ['TEACHER'], query: range }, ({ account, institute }, { query }) => {
    // The id comes from the signed-in account and is spread last, so the query can't choose
    // another teacher.
    return logOf(institute, staffDaysIn(institute, { ...query, teacherId: account.id }));
  });

  api.get(
    '/staff-daily-attendance/:teacherId',
    { for: office, query: range },
    ({ institute }, { query, teacherId }) => {
      const { fullName } = institute.accounts.get(teacherId);
      return { ...logOf(institute, staffDaysIn(institute, { ...query, teacherId })), teacher: { fullName } };
    },
  );

  api.post('/staff-daily-attendance/confirm', { for: office, body: confirmBody }, (caller, { body }) => {
    const { accounts, staffDays } = caller.institute;
    // Every record is checked before the first one is stored, so a refusal at the third leaves the
    // first two unsaved as well.
    const days = body.records.map(({ teacherId, status, note }) => {
      const day = staffDay(caller.institute, accounts.get(teacherId), body.date);
      if (!day) throw notFound('لا دوام لهذا المعلّم في هذا اليوم');
      const { deviceStatus } = day.verdict;
      // Going against the device needs a note: PRESENT over a LATE verdict is refused without one.
      // Agreeing with it, or deciding while it has no status, doesn't.
      if (deviceStatus && deviceStatus !== status && !note) throw invalid('اكتب سبب مخالفة حكم البصمة.');
      return { ...day, set: { status, note: note || null } };
    });
    // A day that isn't stored yet yields an empty array, which `flatMap` drops, so `before` can be
    // shorter than `after`.
    const before = days.flatMap(({ id }) => staffDays.find(id) ?? []);
    // The lookup runs again for each day, so a teacher listed twice is added once and then
    // changed; the later entry wins.
    days.forEach((day) => (staffDays.find(day.id) ? staffDays.change(day.id, day) : staffDays.add(day)));
    audit(caller, MODULE, 'تعديل إداري', { before, after: days });
  });

  api.post(
    '/staff-daily-attendance/derive',
    { for: office, body: z.object({ date: dateText() }) },
    (caller, { body }) => {
      const { institute } = caller;
      // Only past days are written. For today the call just reports the counts, since reads derive
      // today anyway.
      const isOver = body.date < institute.clock.today();
      if (isOver) saveHours(institute, body.date);
      const result = judgeStaff(institute, body.date, { saves: isOver });
      audit(caller, MODULE, 'إعادة اشتقاق', { details: { ...body, processed: result.processed } });
      return result;
    },
  );

  api.get('/staff-attendance-settings', { for: office }, ({ institute }) => institute.attendanceSettings.staff);

  api.patch('/staff-attendance-settings', { for: office, body: settingsBody }, (caller, { body }) => {
    const { attendanceSettings } = caller.institute;
    const before = attendanceSettings.staff;
    const after = { ...before, ...body };
    // The check runs on the merged settings because either time may be omitted: a new start of
    // 14:00 alone is refused if the kept end is 13:00. While days without classes are off, the
    // times aren't compared.
    if (after.dayWithoutClassesIsWorkday && after.fallbackStartTime >= after.fallbackEndTime) {
      throw invalid('وقت النهاية يجب أن يكون بعد وقت البداية.');
    }
    // The object is replaced rather than modified, so `before` still holds the old values for the
    // audit.
    attendanceSettings.staff = after;
    audit(caller, MODULE, 'تعديل الإعدادات', { before, after });
    return after;
  });
}

/**
 * The summary covers exactly the listed days, so `conflictsOnly` narrows the totals too.
 */
const logOf = (institute: Institute, days: StaffDayRecord[]): StaffWorkLog => ({
  data: days.map((day) => shownStaffDay(institute, day)),
  summary: summaryOfStaff(days),
});
