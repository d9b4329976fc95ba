import {
  dateOf,
  daysBetween as countDays,
  firstOfMonth,
  stepDays,
  todayYMD,
  type YmdDate,
  ymdOf,
} from '../../core/dates';
import { ltr } from '../../core/text/arabic';
import type { Role } from '../../core/session/records';
import type { DateRange } from './cashRecords';
import type { StaffSalary, YearMonth } from './payrollRecords';
import type { MoneyAmount } from './records';
import { money, toCents } from './schedule';

type Amount = MoneyAmount | null | undefined;

const numbers = (options: Intl.NumberFormatOptions) => new Intl.NumberFormat('ar-SY-u-nu-latn', options);
const whole = numbers({ maximumFractionDigits: 0 });
const withCents = numbers({ minimumFractionDigits: 2, maximumFractionDigits: 2 });
const scaled = numbers({ maximumFractionDigits: 2 });

export const CURRENCY = 'ل.س';

/** "1,500 ل.س", with cents only where there are some. */
export const formatMoney = (amount: Amount) => `${formatFigure(amount)} ${CURRENCY}`;

/** For the screens: inside an Arabic line the figure and the currency would change sides. */
export const moneyText = (amount: Amount) => ltr(formatMoney(amount));

/** The same without the currency, which then stands beside it in a smaller type. */
export function formatFigure(amount: Amount) {
  const value = toCents(money(amount)) || 0;
  return (Number.isInteger(value) ? whole : withCents).format(value);
}

/** "1.5 مليون": for the large figures of a page. */
export const formatMoneyCompact = (amount: Amount) =>
  inUnits(amount, [
    [1e9, ' مليار'],
    [1e6, ' مليون'],
  ]);

/** "1.5م": for the labels of charts. */
export const formatMoneyMicro = (amount: Amount) =>
  inUnits(amount, [
    [1e9, 'مل'],
    [1e6, 'م'],
    [1e3, 'ألف'],
  ]);

function inUnits(amount: Amount, units: [size: number, name: string][]) {
  const value = Math.round(money(amount)) || 0;
  const size = Math.abs(value);
  const unit = units.find(([least]) => size >= least);
  return unit ? `${value < 0 ? '\u2212' : ''}${scaled.format(size / unit[0])}${unit[1]}` : whole.format(value);
}

/** What was typed into an amount field; NaN when that is no number. */
export function parseAmount(text: string): number {
  const figure = text.replace(/[^0-9.]/g, '');
  return figure ? Number(figure) : NaN;
}

export const isAmount = (figure: number) => Number.isFinite(figure) && figure > 0;

/** The server counts with the day of its own clock. An unreadable date is never late. */
export const daysOverdue = (dueDate: string, today: YmdDate = todayYMD()) =>
  Math.max(0, countDays(dueDate, today) || 0);

/** In whole per cent. */
export function paidShare(paid: Amount, total: Amount): number {
  const due = money(total);
  return due > 0 ? Math.min(100, Math.round((money(paid) / due) * 100)) : 0;
}

export type PeriodKey = 'today' | 'week' | 'month' | 'year' | 'all';

export const PERIODS: readonly { key: PeriodKey; label: string }[] = [
  { key: 'today', label: 'اليوم' },
  { key: 'week', label: 'الأسبوع' },
  { key: 'month', label: 'الشهر' },
  { key: 'year', label: 'السنة' },
  { key: 'all', label: 'الكل' },
];

/** Up to this day; the weeks of the books begin on Sunday. */
export function rangeFor(period: PeriodKey, today: YmdDate = todayYMD()): DateRange {
  switch (period) {
    case 'all':
      return {};
    case 'today':
      return { from: today, to: today };
    case 'week':
      return { from: stepDays(today, -dateOf(today).getDay()), to: today };
    case 'month':
      return { from: firstOfMonth(today), to: today };
    default:
      return { from: `${today.slice(0, 4)}-01-01`, to: today };
  }
}

/** Every day from one to the other, both included. */
export function daysBetween(from: YmdDate, to: YmdDate, most = 400): YmdDate[] {
  const days: YmdDate[] = [];
  const [day, last] = [dateOf(from), dateOf(to)];
  for (; day <= last && days.length < most; day.setDate(day.getDate() + 1)) days.push(ymdOf(day));
  return days;
}

/** The salary in force in that month. */
export function salaryForMonth(
  salaries: readonly Pick<StaffSalary, 'effectiveFrom' | 'monthlyAmount'>[],
  month: YearMonth,
): MoneyAmount | null {
  const [year, number] = month.split('-').map(Number) as [number, number];
  const lastDay = ymdOf(new Date(year, number, 0));
  const begun = salaries.filter(({ effectiveFrom }) => effectiveFrom <= lastDay);
  const latest = begun.reduce<(typeof begun)[number] | undefined>(
    (kept, salary) => (kept && kept.effectiveFrom >= salary.effectiveFrom ? kept : salary),
    undefined,
  );
  return latest?.monthlyAmount ?? null;
}

export const STAFF_ROLE_LABELS: Partial<Record<Role, string>> = {
  ADMIN: 'إدارة',
  SECRETARY: 'سكرتاريا',
  ACCOUNTANT: 'محاسبة',
  ARCHIVIST: 'أرشيف',
};

/** Who sees what the staff earns. */
export const STAFF_PAYROLL_ROLES: readonly Role[] = ['ADMIN', 'ACCOUNTANT'];

/** What a role may do with a teacher's pay. */
export function payrollAbilities(role: Role | undefined) {
  const handlesMoney = role === 'ADMIN' || role === 'ACCOUNTANT';
  return { manageMoney: handlesMoney, reviewSessions: handlesMoney };
}
