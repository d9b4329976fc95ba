/*
 * Turns status codes into coloured pills through the two metadata tables, with lateness overriding
 * an instalment's own status.
 */
import { OVERDUE_COLOR, Pill } from '../../../ui/money';
import type { InstallmentStatus, PaymentStatus } from '../records';
import { INSTALLMENT_STATUS_META, PAYMENT_STATUS_META } from '../statusMeta';

interface Props {
  status: InstallmentStatus;
  overdue?: boolean;
  /** Used only if `overdue` is set. */
  daysLate?: number;
}

/** The status of an instalment. */
export function StatusPill({ status, overdue = false, daysLate }: Props) {
  if (!overdue) return <Pill {...INSTALLMENT_STATUS_META[status]} />;
  // A count of 0 is falsy, so it gives the plain label just as a missing one does, while 5 gives
  // "متأخّر 5 يوم".
  const label = daysLate ? `متأخّر ${daysLate} يوم` : 'متأخّر';
  return <Pill label={label} color={OVERDUE_COLOR} icon="alert-circle-outline" />;
}

export const PaymentStatusPill = ({ status }: { status: PaymentStatus }) => <Pill {...PAYMENT_STATUS_META[status]} />;
