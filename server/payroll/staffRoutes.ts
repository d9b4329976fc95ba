/*
 * Lets those in charge of the money set, pay and reverse monthly salaries, and lets staff read
 * their own file. The routes leave the rules to the functions of the staff module, which throw
 * when they refuse. Notifying and auditing come after that call, so a refused request leaves no
 * message and no trail.
 */
import { formatMoney } from '../../core/money';
import { monthLabel } from '../../features/payroll/months';
import type { Api } from '../api';
import { audit } from '../audit';
import { reasonBody, treasurers } from '../cashBox/amounts';
import { reversalBy } from '../cashBox/entries';
import { notify } from '../notifications/notify';
import { monthQuery, salaryBody, staffPayoutBody } from './bodies';
import {
  memberOf,
  paySalary,
  reverseSalary,
  salaried,
  salaryShown,
  setSalary,
  staffFile,
  staffMonth,
  staffPayoutShown,
} from './staff';

const PATH = '/finance/staff-payroll';
const MODULE = 'رواتب الموظفين';

/** Everybody but the teachers is paid by the month. */
export function staffPayrollRoutes(api: Api): void {
  const money = { for: treasurers };

  api.get(PATH, { ...money, query: monthQuery }, ({ institute }, { query }) => staffMonth(institute, query.month));

  // Takes no id: the file is that of the signed-in account, so nobody can ask for a colleague's.
  api.get(`${PATH}/me`, { for: salaried }, ({ account, institute }) => staffFile(institute, account));

  api.get(`${PATH}/users/:id`, money, ({ institute }, { id }) => staffFile(institute, memberOf(institute, id)));

  api.post(`${PATH}/users/:id/salaries`, { ...money, body: salaryBody }, (caller, { id, body, reply }) => {
    const { account, institute } = caller;
    // Goes through `memberOf`, so a salary can't be attached to an account outside the salaried
    // roles.
    const userId = memberOf(institute, id).id;
    // The body is spread first, so it can't replace the member or the name of who set the salary.
    const salary = setSalary(institute, { ...body, userId, createdByName: account.fullName });
    audit(caller, MODULE, 'تحديد راتب', { after: salary });
    reply.code(201);
    return salaryShown(salary);
  });

  api.post(`${PATH}/users/:id/payouts`, { ...money, body: staffPayoutBody }, (caller, { id, body, reply }) => {
    const { account, institute } = caller;
    const payout = paySalary(institute, memberOf(institute, id), { ...body, paidByName: account.fullName });
    // Built from the stored payout, so the message states what was recorded.
    notify(institute, {
      userIds: [id],
      category: 'finance',
      title: 'صُرف راتبك',
      body: `صُرف لك ${formatMoney(payout.amount)} راتب ${monthLabel(payout.month)}.`,
    });
    audit(caller, MODULE, 'صرف راتب', { after: payout });
    reply.code(201);
    return staffPayoutShown(payout);
  });

  api.post(`${PATH}/payouts/:id/reverse`, { ...money, body: reasonBody }, (caller, { id, body }) => {
    // Fetched before the reversal, since the audit entry sets the two states side by side.
    const before = caller.institute.staffPayouts.get(id);
    const after = reverseSalary(caller.institute, before, reversalBy(caller, body));
    audit(caller, MODULE, 'عكس صرف', { before, after });
    return staffPayoutShown(after);
  });
}
