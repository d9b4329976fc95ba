/*
 * Takes, lists, shows and reverses payments, and issues their receipts. Taking and reversing are
 * for treasurers, while families may read what belongs to their own student. Every payment leaves
 * through one function that joins it with its instalment, plan and student, and the message to the
 * guardians is written from that same form. The money rules themselves are in takePayment and
 * reversePayment; the handlers here check access, audit and shape the answer.
 */
import { z } from 'zod';
import { ymdOf } from '../../core/dates';
import { MIME_TYPES } from '../../core/files/records';
import { formatMoney, PAYMENT_METHODS } from '../../core/money';
import type { Payment } from '../../features/fees/records';
import { requireStudent } from '../access';
import type { Api } from '../api';
import { audit } from '../audit';
import type { Caller } from '../caller';
import { enrolmentsOf, guardianLinksOf, latestOf } from '../students/families';
import { amount, decimal, reasonBody, treasurers, treasurersAndFamily } from '../cashBox/amounts';
import type { Institute } from '../institute';
import { notify } from '../notifications/notify';
import { pageOf, pageQuery } from '../paging';
import { dateText, SCHOOL_YEARS } from '../parse';
import { conflict, forbidden } from '../refusal';
import { reversePayment, takePayment } from './payments';
import type { PaymentRecord } from './records';

const paymentBody = z.object({
  amount,
  method: z.enum(PAYMENT_METHODS),
  paidAt: z.iso.datetime({ offset: true }).regex(SCHOOL_YEARS).optional(),
});
const listQuery = pageQuery.extend({
  studentId: z.string().optional(),
  status: z.enum(['COMPLETED', 'REVERSED']).optional(),
  dateFrom: dateText().optional(),
  dateTo: dateText().optional(),
});

const MODULE = 'الدفعات';

export function paymentRoutes(api: Api): void {
  api.post('/finance/installments/:id/payments', { for: treasurers, body: paymentBody }, (caller, { id, body }) => {
    const { institute, account } = caller;
    const installment = institute.installments.get(id);
    // The payment is taken first, so that a refusal here sends no message and leaves no audit
    // entry. The recorder's name comes from the signed-in account, not from the body.
    const payment = takePayment(institute, installment, { ...body, recordedByName: account.fullName });
    const shown = paymentShown(institute, payment);
    tellFamily(institute, shown);
    audit(caller, MODULE, 'تسجيل دفعة', { after: payment });
    return shown;
  });

  api.get('/finance/payments', { for: treasurersAndFamily, query: listQuery }, (caller, { query }) => {
    const { institute, account } = caller;
    // With a student the question is whether the caller may see that student. Without one the
    // answer would cover the whole school, so a family role is refused rather than given an empty
    // list.
    if (query.studentId) requireStudent(caller, query.studentId);
    else if (!treasurers.includes(account.role)) throw forbidden();
    const { payments } = institute;
    // A student can have several enrolments, each with its own id, and a payment holds the id of
    // just one. Going through all of them keeps earlier payments in the list.
    const ofChild = (id: string) =>
      enrolmentsOf(institute, id).flatMap((enrolment) => payments.where('studentId', enrolment.id));
    // The sort is stable, so reversing first is what puts the later of two equal moments on top.
    // It also makes the copy that sort() then reorders in place.
    const wanted = (query.studentId ? ofChild(query.studentId) : payments.all())
      .filter(({ status }) => !query.status || status === query.status)
      .filter(({ paidAt }) => isWithin(paidAt, query))
      // Of two payments at the same moment, the later record comes first.
      .toReversed()
      .sort((a, b) => b.paidAt.localeCompare(a.paidAt));
    return pageOf(wanted, query, (payment) => paymentShown(institute, payment));
  });

  api.get('/finance/payments/:id', { for: treasurersAndFamily }, (caller, { id }) =>
    paymentShown(caller.institute, ownPayment(caller, id)),
  );

  api.get('/finance/payments/:id/receipt.pdf', { for: treasurersAndFamily }, async (caller, { id, reply }) => {
    const payment = ownPayment(caller, id);
    // This comes before the content type is set and the document is built, so a reversed payment
    // gets a plain refusal.
    if (payment.status === 'REVERSED') throw conflict('لا يُصدَر إيصال لدفعة ملغاة');
    // The receipt module is loaded when a receipt is asked for, not together with the routes.
    const { receipt } = await import('../documents/receipt');
    reply.type(MIME_TYPES.pdf);
    return receipt(caller.institute, paymentShown(caller.institute, payment));
  });

  api.post('/finance/payments/:id/reverse', { for: treasurers, body: reasonBody }, (caller, { id, body }) => {
    const { institute, account } = caller;
    const before = institute.payments.get(id);
    const after = reversePayment(institute, before, {
      reversalReason: body.reason,
      reversedByName: account.fullName,
    });
    audit(caller, MODULE, 'إلغاء دفعة', { before, after });
    // The answer keeps the payment's own fields but cuts the instalment down to the student's id.
    const { installment, ...shown } = paymentShown(institute, after);
    const { studentId } = installment.studentFeePlan;
    return { ...shown, installment: { studentFeePlan: { studentId } } };
  });
}

/** Returns the payment. Throws for other families. */
function ownPayment(caller: Caller, id: string): PaymentRecord {
  // The payment has to be read before access can be checked, because only the record tells whose
  // it is.
  const payment = caller.institute.payments.get(id);
  requireStudent(caller, payment.studentId);
  return payment;
}

/**
 * Follows the payment to its instalment, the student's plan and the fee plan, so all three must
 * outlast the payment. That is why a cancelled instalment with a receipt is kept.
 */
function paymentShown(institute: Institute, payment: PaymentRecord): Payment {
  const installment = institute.installments.get(payment.installmentId);
  const { feePlanId } = institute.studentFeePlans.get(installment.studentFeePlanId);
  const { name, installmentsCount } = institute.feePlans.get(feePlanId);
  // The latest enrolment is shown, so the student id in the answer can differ from the one stored
  // in the payment.
  const student = latestOf(institute, payment.studentId);
  const { id, status, receiptNumber, paidAt, method, recordedByName, reversedAt, reversalReason } = payment;
  return {
    id,
    amount: decimal(payment.amount),
    status,
    receiptNumber,
    paidAt,
    method,
    recordedByName,
    reversedAt,
    reversalReason,
    installment: {
      sequence: installment.sequence,
      amount: decimal(installment.amount),
      studentFeePlan: {
        studentId: student.id,
        student: { fullName: student.fullName, academicNumber: student.academicNumber },
        feePlan: { name, installmentsCount },
      },
    },
  };
}

/**
 * Both ends are included, and a missing end is open. Days written as year, month and day sort as
 * text, so with dateTo 2026-02-10 a payment at ten that morning is in, because its time is cut off
 * first.
 */
const isWithin = (paidAt: string, { dateFrom, dateTo }: z.output<typeof listQuery>) => {
  const day = ymdOf(new Date(paidAt));
  return (!dateFrom || day >= dateFrom) && (!dateTo || day <= dateTo);
};

function tellFamily(institute: Institute, { amount: paid, receiptNumber, installment }: Payment): void {
  const { studentId, student } = installment.studentFeePlan;
  // A guardian without an account gives an empty list, which flatMap drops: of two guardians with
  // one account between them, one id is left.
  const guardians = guardianLinksOf(institute, studentId).flatMap(
    ({ guardianId }) => institute.guardians.get(guardianId).userId ?? [],
  );
  notify(institute, {
    userIds: guardians,
    studentId,
    category: 'finance',
    title: 'وصلتنا دفعة',
    body: `سُجِّلت دفعة ${formatMoney(paid)} على القسط ${installment.sequence} للطالب ${student.fullName}، إيصال رقم ${receiptNumber}.`,
  });
}
