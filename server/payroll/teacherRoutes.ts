/*
 * Lets those in charge of the money set rates, decide on sessions, and pay teachers or reverse
 * payments, and lets a teacher read the own month. Payments are handled by functions of the
 * teachers module, while the rules for rates and single sessions are checked here, before anything
 * is written. What was paid stays fixed: a session or a period with paid sessions can't be
 * changed. Each change ends in an audit entry, and payouts and advances also notify the teacher.
 */
import { formatMoney } from '../../core/money';
import type { Api } from '../api';
import { audit } from '../audit';
import type { Caller } from '../caller';
import { reasonBody, treasurers } from '../cashBox/amounts';
import { reversalBy } from '../cashBox/entries';
import { notify } from '../notifications/notify';
import { conflict, invalid } from '../refusal';
import { advanceBody, decisionBody, extraSessionsBody, monthQuery, payoutBody, rateBody } from './bodies';
import {
  partsOf,
  payAdvance,
  payOut,
  payrollOverview,
  reverseAdvance,
  reversePayout,
  teacherMonth,
  teacherOf,
} from './teachers';

const PATH = '/finance/teacher-payroll';
const MODULE = 'رواتب الأساتذة';

/** Teachers are paid by the lesson. */
export function teacherPayrollRoutes(api: Api): void {
  const money = { for: treasurers };

  api.get(PATH, { ...money, query: monthQuery }, ({ institute }, { query }) => {
    return payrollOverview(institute, query.month);
  });

  api.get(`${PATH}/teachers/:id`, { ...money, query: monthQuery }, ({ institute }, { id, query }) => {
    return teacherMonth(institute, teacherOf(institute, id), query.month);
  });

  // Uses the signed-in account instead of an id, and answers in the same form as the route above.
  api.get(`${PATH}/me`, { for: ['TEACHER'], query: monthQuery }, ({ account, institute }, { query }) => {
    return teacherMonth(institute, account, query.month);
  });

  api.post(`${PATH}/teachers/:id/rates`, { ...money, body: rateBody }, (caller, { id, body, reply }) => {
    const { sessionsGiven, teacherRates } = caller.institute;
    const teacher = teacherOf(caller.institute, id);
    // A new rate must not reach back over paid sessions. If one of 20 January is paid, a rate from
    // 15 January is refused and one from 21 January passes, provided no later session is paid.
    // Dates sort as text.
    const isPaidSince = sessionsGiven
      .where('teacherId', id)
      .some(({ date, paidAs }) => paidAs && date >= body.effectiveFrom);
    if (isPaidSince) throw conflict('توجد جلسات مصروفة بعد هذا التاريخ — اعكس الصرف أولاً أو اختر تاريخاً لاحقاً');
    const rate = teacherRates.add({ teacherId: teacher.id, ...body });
    audit(caller, MODULE, 'تحديد سعر الجلسة', { after: rate });
    reply.code(201);
    return rate;
  });

  api.post(`${PATH}/teachers/:id/extra-sessions`, { ...money, body: extraSessionsBody }, (caller, asked) => {
    const { id, body, reply } = asked;
    const { account, institute } = caller;
    const teacher = teacherOf(institute, id);
    // Makes a record for each session: a count of 3 gives three with the same date and reason, so
    // each can be decided on separately later. They have no section or times, and they count from
    // the start because of the decision stored with them.
    const added = Array.from({ length: body.count }, () =>
      institute.sessionsGiven.add({
        teacherId: teacher.id,
        date: body.date,
        origin: 'EXTRA',
        decision: { status: 'COUNTED', reason: body.reason, byName: account.fullName },
        paidAs: null,
      }),
    );
    audit(caller, MODULE, 'إضافة جلسات', { after: added });
    reply.code(201);
    return added.map((session) => ({ id: session.id }));
  });

  api.patch(`${PATH}/sessions/:id`, { ...money, body: decisionBody }, (caller, { id, body }) => {
    const { account, institute } = caller;
    const before = institute.sessionsGiven.get(id);
    // Comes before the other check, so a paid session is refused whatever the new status is.
    if (before.paidAs) throw conflict('صُرف راتب هذه الجلسة — اعكس الصرف لتعديلها');
    if (body.status === 'AUTO' && before.origin === 'EXTRA') throw invalid('الجلسة الإضافية لا حكم تلقائياً لها');
    // `AUTO` isn't stored. Removing the decision lets the teacher's attendance on that day count
    // again.
    const decision = body.status === 'AUTO' ? null : { ...body, byName: account.fullName };
    const after = institute.sessionsGiven.change(id, { decision });
    audit(caller, MODULE, 'حكم جلسة', { before, after });
    return { id };
  });

  api.post(`${PATH}/teachers/:id/payouts`, { ...money, body: payoutBody }, (caller, { id, body, reply }) => {
    const { account, institute } = caller;
    const payout = payOut(institute, teacherOf(institute, id), { ...body, paidByName: account.fullName });
    // The payout's amount is what was earned, but the teacher now receives only what is left after
    // advances. With 100,000 earned and 30,000 paid before, the message says 70,000 and mentions
    // the 30,000.
    const { advances, leaving } = partsOf(payout);
    // Without advances the sentence simply ends after the number of sessions.
    const deducted = advances > 0 ? ` بعد خصم ${formatMoney(advances)} دُفعت سابقاً` : '';
    tellTeacher(caller, id, 'صُرف راتبك', `صُرف لك ${formatMoney(leaving)} عن ${payout.sessionsCount} جلسة${deducted}.`);
    audit(caller, MODULE, 'صرف راتب', { after: payout });
    reply.code(201);
    return payout;
  });

  api.post(`${PATH}/teachers/:id/advances`, { ...money, body: advanceBody }, (caller, { id, body, reply }) => {
    const { account, institute } = caller;
    // The limit is checked in `payAdvance`: more than the net amount due is refused, and then no
    // message is sent.
    const advance = payAdvance(institute, teacherOf(institute, id), { ...body, paidByName: account.fullName });
    tellTeacher(caller, id, 'دفعة من راتبك', `دُفع لك ${formatMoney(advance.amount)} من مستحقّك، ويُخصم من الصرف القادم.`);
    audit(caller, MODULE, 'دفعة من الراتب', { after: advance });
    reply.code(201);
    return advance;
  });

  api.post(`${PATH}/payouts/:id/reverse`, { ...money, body: reasonBody }, (caller, { id, body }) => {
    const before = caller.institute.teacherPayouts.get(id);
    // Gives the deducted advances back as outstanding, so the amount due is what it was before the
    // payout.
    const after = reversePayout(caller.institute, before, reversalBy(caller, body));
    audit(caller, MODULE, 'عكس صرف', { before, after });
    return after;
  });

  api.post(`${PATH}/advances/:id/reverse`, { ...money, body: reasonBody }, (caller, { id, body }) => {
    const before = caller.institute.teacherAdvances.get(id);
    // Refused while a payout has deducted the advance; that payout has to be reversed first.
    const after = reverseAdvance(caller.institute, before, reversalBy(caller, body));
    audit(caller, MODULE, 'عكس دفعة', { before, after });
    return after;
  });
}

/**
 * Defined below its callers, which works because the handlers run only on a request, after the
 * module has loaded.
 */
const tellTeacher = ({ institute }: Caller, id: string, title: string, body: string) =>
  notify(institute, { userIds: [id], category: 'finance', title, body });
