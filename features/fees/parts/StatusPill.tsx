import { OVERDUE_COLOR, Pill } from '../../../ui/money';
import type { InstallmentStatus, PaymentStatus } from '../records';
import { INSTALLMENT_STATUS_META, PAYMENT_STATUS_META } from '../statusMeta';

interface Props {
  status: InstallmentStatus;
  overdue?: boolean;
  /** Counts only for what is overdue. */
  daysLate?: number;
}

/** How an instalment stands. */
export function StatusPill({ status, overdue = false, daysLate }: Props) {
  if (!overdue) return <Pill {...INSTALLMENT_STATUS_META[status]} />;
  const label = daysLate ? `متأخّر ${daysLate} يوم` : 'متأخّر';
  return <Pill label={label} color={OVERDUE_COLOR} icon="alert-circle-outline" />;
}

export const PaymentStatusPill = ({ status }: { status: PaymentStatus }) => <Pill {...PAYMENT_STATUS_META[status]} />;
