/*
 * Searches the server's records for one equal to a body that is being sent, so that a write isn't
 * made twice. Each function narrows the fetch to a day or a month, then compares the fields that
 * make two records the same. Reversed records don't count, so a reversed entry or advance can be
 * recorded again.
 */
import { everyPage } from '../../core/http/calls';
import { fetchCashEntries } from './cashApi';
import type { CashEntryBody } from './cashRecords';
import { currentMonth } from './months';
import { fetchTeacherPayroll } from './payrollApi';
import type { ExtraSessionsBody, TeacherAdvanceBody } from './payrollRecords';
import { money } from './schedule';

/** Whether the server has one just like what is about to be sent. Each reads anew. */

export async function hasSameEntry({ amount, description, direction, category, occurredAt }: CashEntryBody) {
  // Both ends are the same day. All pages are read, since a match may be on any of them.
  const day = { from: occurredAt, to: occurredAt };
  const entries = await everyPage((paging) => fetchCashEntries({ ...day, direction, category, ...paging }));
  return entries.some(
    (entry) => entry.status === 'ACTIVE' && money(entry.amount) === amount && entry.description === description,
  );
}

export async function hasSameAdvance(teacherId: string, { amount, note = '' }: TeacherAdvanceBody) {
  // Read once, so the month that is fetched and the month that `paidAt` is compared with can't
  // differ around midnight. A missing note equals an empty one on both sides.
  const month = currentMonth();
  const { advances = [] } = await fetchTeacherPayroll(teacherId, month);
  return advances.some(
    (advance) =>
      advance.status !== 'REVERSED' &&
      advance.paidAt.startsWith(month) &&
      advance.amount === amount &&
      (advance.note ?? '') === note,
  );
}

export async function hasSameSessions(teacherId: string, { date, reason }: ExtraSessionsBody) {
  // The payroll is fetched by month: "2026-03-14" gives "2026-03".
  const { sessions } = await fetchTeacherPayroll(teacherId, date.slice(0, 7));
  return sessions.some(
    (session) => session.origin === 'EXTRA' && session.date === date && session.statusReason === reason,
  );
}
