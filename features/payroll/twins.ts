/*
 * Fetches one month of a teacher's payroll and compares its entries, field by field, with the body
 * of a new advance or extra session.
 */
import { fetchTeacherPayroll } from './api';
import { currentMonth } from './months';
import type { ExtraSessionsBody, TeacherAdvanceBody } from './records';

/** Whether the server has one just like what is about to be sent. Each reads anew. */

export async function hasSameAdvance(teacherId: string, { amount, note = '' }: TeacherAdvanceBody) {
  // Read once for both the request and the paidAt test, so that the two agree even if the month
  // changes while the request is under way.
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
  // The session's own date sets the month, which may not be the current one: "2026-03-14" asks for
  // "2026-03".
  const { sessions } = await fetchTeacherPayroll(teacherId, date.slice(0, 7));
  return sessions.some(
    (session) => session.origin === 'EXTRA' && session.date === date && session.statusReason === reason,
  );
}
