/*
 * Joins the records, samples and routes of payroll into one feature, with both sets of routes
 * wrapped by idempotentPosts. It also decides what happens to pay data when a person is removed:
 * recorded payments block the removal, and the rest is deleted.
 */
import type { Feature } from '../institute';
import { idempotentPosts } from '../idempotentPosts';
import { payrollRecords } from './records';
import { samples } from './sample';
import { staffPayrollRoutes } from './staffRoutes';
import { teacherPayrollRoutes } from './teacherRoutes';

/** The pay of teachers and staff, with its cash entries. */
export const payroll: Feature = {
  records: payrollRecords,
  routes: [teacherPayrollRoutes, staffPayrollRoutes].map(idempotentPosts),
  samples,
  preventsRemoval: {
    // Yields the message if a payout or an advance belongs to one of the accounts, whatever its
    // status, and false otherwise.
    person: ({ staffPayouts, teacherAdvances, teacherPayouts }, { accountIds }) =>
      (staffPayouts.all().some(({ userId }) => accountIds.has(userId)) ||
        [...teacherPayouts.all(), ...teacherAdvances.all()].some(({ teacherId }) => accountIds.has(teacherId))) &&
      'للحساب رواتب مسجَّلة — عطّله بدل حذفه.',
  },
  removes: {
    // Payouts and advances are left out here, since they are what blocks a removal above.
    person: ({ sessionsGiven, staffSalaries, teacherRates }, { accountIds }) => {
      sessionsGiven.removeWhere(({ teacherId }) => accountIds.has(teacherId));
      teacherRates.removeWhere(({ teacherId }) => accountIds.has(teacherId));
      staffSalaries.removeWhere(({ userId }) => accountIds.has(userId));
    },
  },
};
