import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';

import { showChanged } from '../../core/cachedRecords';
import { getErrorStatus } from '../../core/http/errors';
import { money, remainingOf, toCents } from '../../core/money';
import { useWrite } from '../../core/useWrite';
import { cashBox } from '../cashBox/keys';
import { fetchPayments, fetchStudentInstallments, recordPayment } from './api';
import { m8Keys, studentFinance } from './keys';
import type { Installment, Payment, PaymentBody } from './records';

type Sent = { installment: Installment; amount: number };

/** With the figures of the moment in which it was sent. */
export type RecordedPayment = { payment: Payment; amount: number; left: number };

/** Others have taken or reversed payments meanwhile, so the person looks at the amount once more. */
export class RemainingChanged extends Error {
  constructor() {
    super('تغيّر المتبقّي على هذا القسط — راجع المبلغ ثم أعد المحاولة.');
  }
}

/** By instalment; a form may be left before the answer comes. */
const underWay = new Map<string, Promise<unknown>>();

/**
 * Takes money for an instalment of this student. When the answer got lost, the next press first finds out what became of
 * the payment: taken for a failure, it would be taken twice.
 */
export function useRecordPayment(studentId: string) {
  const queryClient = useQueryClient();
  const [unanswered, setUnanswered] = useState<Sent>();

  const queryKey = m8Keys.studentInstallments(studentId);

  /** What was paid on the instalment since it was read for the form; undefined when it is gone. */
  async function readPaidSince({ id, paidAmount }: Installment) {
    // One that is under way may have been asked too early.
    await queryClient.cancelQueries({ queryKey });
    const queryFn = () => fetchStudentInstallments(studentId);
    const now = (await queryClient.fetchQuery({ queryKey, queryFn })).find((installment) => installment.id === id);
    return now && toCents(money(now.paidAmount) - money(paidAmount));
  }

  async function findUnanswered(): Promise<RecordedPayment | undefined> {
    if (!unanswered) return undefined;
    const { installment, amount } = unanswered;
    const paidSince = await readPaidSince(installment);
    if (paidSince === 0) return undefined;
    const payment = paidSince === amount ? await newestPayment(studentId, unanswered) : undefined;
    if (payment) return recorded(payment, unanswered);
    setUnanswered(undefined);
    throw new RemainingChanged();
  }

  const write = useWrite(
    async ({ installment, ...body }: PaymentBody & { installment: Installment }) => {
      const earlier = underWay.get(installment.id);
      await earlier?.catch(() => undefined);
      // Whoever left the form too early comes back to figures from before that payment, as long as nothing newer was read.
      const isOutdated = earlier || queryClient.getQueryState(queryKey)?.isInvalidated;
      if (isOutdated && (await readPaidSince(installment)) !== 0) throw new RemainingChanged();
      const sent = { installment, amount: body.amount };
      const sending = recordPayment(installment.id, body);
      underWay.set(installment.id, sending);
      try {
        return recorded(await sending, sent);
      } catch (failure) {
        setUnanswered(getErrorStatus(failure) === undefined ? sent : undefined);
        throw failure;
      } finally {
        underWay.delete(installment.id);
      }
    },
    {
      refreshes: [...studentFinance(studentId), ...cashBox],
      // Still on show as unpaid, it would be paid again.
      shows: (cache, { left }, { installment: { id, amount } }) =>
        showChanged(cache, queryKey, {
          id,
          paidAmount: toCents(money(amount) - left),
          status: left > 0 ? 'PARTIAL' : 'PAID',
        }),
      findsMade: findUnanswered,
    },
  );
  return { ...write, unanswered };
}

const recorded = (payment: Payment, { installment, amount }: Sent): RecordedPayment => ({
  payment,
  amount,
  left: toCents(remainingOf(installment.amount, installment.paidAmount) - amount),
});

/** The last one of that amount on that instalment. */
async function newestPayment(studentId: string, { installment, amount }: Sent) {
  const { data } = await fetchPayments({ studentId, status: 'COMPLETED', limit: 50 });
  return data.find(
    (payment) =>
      payment.installment.sequence === installment.sequence &&
      payment.installment.studentFeePlan.feePlan.name === installment.studentFeePlan.feePlan.name &&
      money(payment.amount) === amount,
  );
}
