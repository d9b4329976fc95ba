import { ymdOf } from '../../core/dates';
import type { MoneyAmount, YearMonth } from '../../core/money';
import type { Role, STAFF_ROLES } from '../../core/session/records';
import { handlesMoney } from '../cashBox/rules';
import type { StaffSalary } from './records';

/** The salary that applies to the given month. */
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

/** The roles that are paid by the month. */
export const STAFF_ROLE_LABELS: Partial<Record<Role, string>> = {
  ADMIN: 'إدارة',
  SECRETARY: 'سكرتاريا',
  ACCOUNTANT: 'محاسبة',
  ARCHIVIST: 'أرشيف',
} satisfies Record<Exclude<(typeof STAFF_ROLES)[number], 'TEACHER'>, string>;

/** The roles that can see staff salaries. */
export const STAFF_PAYROLL_ROLES: readonly Role[] = ['ADMIN', 'ACCOUNTANT'];

/** What each role may do with teachers' pay. */
export function payrollAbilities(role: Role | undefined) {
  const manageMoney = handlesMoney(role);
  return { manageMoney, reviewSessions: manageMoney };
}
