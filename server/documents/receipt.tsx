/*
 * Confirms one payment as a PDF: a heading with the amount received, then a two-column table of
 * labels and values. Everything shown comes from the payment and the records nested in it, and
 * `pdfOf` adds the title and the receipt number.
 */
import { formatDate } from '../../core/dates';
import { formatMoney } from '../../core/money';
import { cashMethodLabel } from '../../features/cashBox/words';
import type { Payment } from '../../features/fees/records';
import type { Institute } from '../institute';
import { Line, pdfOf, Table } from './frame';

/** What a family gets for a payment. */
export function receipt(institute: Institute, payment: Payment): Promise<Buffer> {
  const { sequence, studentFeePlan } = payment.installment;
  const { student, feePlan } = studentFeePlan;
  // Both amounts are the payment's own, not the instalment's, so a payment of 100 towards an
  // instalment of 250 shows 100.
  return pdfOf(institute, { title: 'إيصال دفع', about: `رقم ${payment.receiptNumber}` }, [
    <>
      <Line kind="heading">{`استلمنا مبلغ ${formatMoney(payment.amount)}`}</Line>
      <Table
        columns={[{ share: 1 }, { share: 3 }]}
        rows={[
          ['الطالب', student.fullName],
          ['الرقم الأكاديمي', student.academicNumber],
          ['خطة الرسوم', feePlan.name],
          ['القسط', `${sequence} من ${feePlan.installmentsCount}`],
          ['المبلغ', formatMoney(payment.amount)],
          ['طريقة الدفع', cashMethodLabel(payment.method)],
          ['تاريخ الدفع', formatDate(payment.paidAt)],
        ]}
      />
    </>,
  ]);
}
