/*
 * Maps each status of instalments, payments and balances, and each severity of arrears, to its
 * Arabic label and colour. The Record types keep the tables complete: a status added to the
 * records has to be given an entry here.
 */
import { brandable } from '../../core/theme/legacy';
import type { IoniconName } from '../../ui/icons';
import { OVERDUE_COLOR, PAID_COLOR, PARTIAL_COLOR } from '../../ui/money';
import type { Severity } from './arrears';
import type { BalanceStatus, InstallmentStatus, PaymentStatus } from './records';

/**
 * None of these statuses means overdue: lateness appears in the balance statuses and severities
 * below. The colours here are used as written, without brandable.
 */
export const INSTALLMENT_STATUS_META: Record<InstallmentStatus, { label: string; color: string; icon: IoniconName }> = {
  PENDING: { label: 'بانتظار الدفع', color: '#64748b', icon: 'time-outline' },
  PARTIAL: { label: 'مدفوع جزئياً', color: PARTIAL_COLOR, icon: 'pie-chart-outline' },
  PAID: { label: 'مسدَّد', color: PAID_COLOR, icon: 'checkmark-circle-outline' },
  CANCELLED: { label: 'ملغى', color: '#94a3b8', icon: 'close-circle-outline' },
};

export const PAYMENT_STATUS_META: Record<PaymentStatus, { label: string; color: string }> = {
  COMPLETED: { label: 'مكتملة', color: PAID_COLOR },
  REVERSED: { label: 'ملغاة', color: OVERDUE_COLOR },
};

/** `brandable` replaces the hex colours with the theme's. */
export const BALANCE_STATUS_META: Record<BalanceStatus, { label: string; color: string }> = brandable({
  OVERDUE: { label: 'متأخّر', color: OVERDUE_COLOR },
  OWING: { label: 'عليه أقساط', color: '#134e4a' },
  NO_PLAN: { label: 'بلا خطة', color: '#64748b' },
  PAID_UP: { label: 'مسدَّد', color: PAID_COLOR },
});

/**
 * Goes from the worst to the mildest, with the most severe sharing the colour of an overdue
 * balance.
 */
export const SEVERITY_META: Record<Severity, { label: string; color: string }> = brandable({
  severe: { label: 'تأخّر شديد', color: OVERDUE_COLOR },
  medium: { label: 'تأخّر متوسط', color: '#c2410c' },
  recent: { label: 'تأخّر حديث', color: PARTIAL_COLOR },
});

/**
 * Shared wording for plan pickers that have nothing to offer; it tells the user where to create a
 * plan.
 */
export const NO_ACTIVE_PLAN = 'لا توجد خطط رسوم مفعّلة — أنشئ خطة أولاً من شاشة «خطط الرسوم».';
