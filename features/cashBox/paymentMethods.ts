/*
 * Pairs each listed payment method key with its Arabic label and icon; the type rejects an unknown
 * key but doesn't notice a missing one.
 */
import type { PaymentMethod } from '../../core/money';
import type { IoniconName } from '../../ui/icons';

export const PAYMENT_METHODS: readonly { key: PaymentMethod; label: string; icon: IoniconName }[] = [
  { key: 'CASH', label: 'نقداً', icon: 'cash-outline' },
  { key: 'BANK_TRANSFER', label: 'حوالة بنكية', icon: 'business-outline' },
  { key: 'CARD', label: 'بطاقة', icon: 'card-outline' },
  { key: 'OTHER', label: 'أخرى', icon: 'ellipsis-horizontal' },
];
