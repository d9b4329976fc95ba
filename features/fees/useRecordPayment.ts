import { showChanged } from '../../core/writes/cachedRecords';
import { NotSent } from '../../core/http/errors';
import { money, remainingOf } from '../../core/money';
import { toHundredths } from '../../core/rounding';
import { useWrite } from '../../core/writes/useWrite';
import { cashBox } from '../cashBox/keys';
import { fetchStudentInstallments, recordPayment } from './api';
import { m8Keys, studentFinanceKeys } from './keys';
import { paymentsQuery, usePayments } from './queries';
import type { Installment, PaymentBody } from './records';

type Input = PaymentBody & { installment: Installment };

const remains = ({ amount, paidAmount }: Installment) => remainingOf(amount, paidAmount);

/** The instalment's remaining amount after this payment. */
export const leftAfter = ({ installment, amount }: Input) => toHundredths(remains(installment) - amount);

/** Records a payment, unless the instalment's balance has changed since the form showed it. */
export function useRecordPayment(studentId: string, studentName?: string) {
  const latest = { studentId, limit: 50 };
  // Prefetched while the form is filled in: sending needs the list.
  usePayments(latest);
  return useWrite(
    async ({ installment, ...body }: Input) => {
      const now = (await fetchStudentInstallments(studentId)).find(({ id }) => id === installment.id);
      if (!now || remains(now) !== remains(installment)) {
        throw new NotSent('تغيّر المتبقّي على هذا القسط — راجع المبلغ ثم أعد المحاولة.');
      }
      return recordPayment(installment.id, body);
    },
    {
      about: studentName,
      showsReceipt: true,
      refreshes: [...studentFinanceKeys(studentId), ...cashBox],
      // Until the refetch the instalment would look unpaid, and could be paid twice.
      shows: (cache, _, sent) => {
        const left = leftAfter(sent);
        const { id, amount } = sent.installment;
        const status = left > 0 ? 'PARTIAL' : 'PAID';
        showChanged(cache, m8Keys.studentInstallments(studentId), {
          id,
          paidAmount: toHundredths(money(amount) - left),
          status,
        });
      },
      finds: {
        kind: () => ['payment', studentId],
        list: () => paymentsQuery(latest),
        proposesNext: true,
        // Not by the method: servers may leave it out.
        equal: ({ data }, { installment, amount }) =>
          data.filter(
            (payment) =>
              payment.status === 'COMPLETED' &&
              payment.installment.sequence === installment.sequence &&
              payment.installment.studentFeePlan.feePlan.name === installment.studentFeePlan.feePlan.name &&
              money(payment.amount) === amount,
          ),
      },
    },
  );
}
