/*
 * Generates a school year of payroll and cash entries for a sample institute. Salaries and rates
 * are set first, because the payments that follow build on them. Then each month gets its running
 * costs and, if it is over, the pay of teachers and staff. Some teachers finally get an advance on
 * what they are still due. Random choices come from named seeds, and the institute's clock decides
 * where the data ends.
 */
import { dateOf, firstOfMonth, stepDays, type YmdDate } from '../../core/dates';
import type { YearMonth } from '../../core/money';
import { activeYearOf } from '../academic/years';
import { addEntry } from '../cashBox/sample';
import type { Institute } from '../institute';
import { seededRandom } from '../sample/seededRandom';
import { daysBefore } from '../sample/times';
import { paySalary, salaried, setSalary } from './staff';
import { payAdvance, payOut, teacherMonth } from './teachers';

const SALARIES = { ADMIN: 1_500_000, SECRETARY: 800_000, ACCOUNTANT: 950_000, ARCHIVIST: 650_000 };
/**
 * The first teachers in the list, this many, get no rate. They are cut from the list that the
 * later steps use, so they get no payout or advance either.
 */
const WITHOUT_RATE = 2;

/** A school year of pay and running costs: every month before this one is paid. */
export function addToManara(manara: Institute): void {
  const { accounts, clock, teacherRates } = manara;
  const { below, happens } = seededRandom('payroll');
  const start = activeYearOf(manara)!.startDate.slice(0, 10);
  const months = monthsSince(start, clock.today());
  const recordedByName = accounts.where('role', 'ACCOUNTANT')[0]!.fullName;
  const cash = { method: 'CASH', paidByName: recordedByName } as const;
  // Turns a date into the number of days before today, which daysBefore expects. Rounding keeps
  // that number whole should the difference not be an exact multiple of a day.
  const at = (date: YmdDate) =>
    daysBefore(clock, Math.round((dateOf(clock.today()).getTime() - dateOf(date).getTime()) / 86_400_000), 12);

  const staff = salaried.flatMap((role) => accounts.where('role', role));
  for (const { id: userId, role } of staff) {
    setSalary(manara, { userId, monthlyAmount: SALARIES[role as keyof typeof SALARIES], effectiveFrom: start });
  }
  const teachers = accounts.where('role', 'TEACHER').slice(WITHOUT_RATE);
  for (const { id: teacherId } of teachers) {
    teacherRates.add({ teacherId, sessionRate: 8000 + 500 * below(5), effectiveFrom: start });
  }

  // The opening balance is entered before the costs and payments that draw on it.
  addEntry(manara, start, ['MISC_IN', 'رصيد مدوَّر من السنة الماضية', 260_000_000], { recordedByName });
  for (const monthStart of months) {
    enterCosts(manara, monthStart, recordedByName);
    const upTo = stepDays(nextMonth(monthStart), -1);
    // On 2026-03-10 March ends on the 31st, so its costs so far are entered but its pay isn't. A
    // month that ends today is also still unpaid.
    if (upTo >= clock.today()) break;
    // Nobody teaches in the summer.
    for (const teacher of teachers.filter(({ id }) => taughtIn(manara, id, monthStart.slice(0, 7))))
      payOut(manara, teacher, { ...cash, upTo, paidAt: at(upTo) });
    for (const member of staff) {
      const amount = SALARIES[member.role as keyof typeof SALARIES];
      paySalary(manara, member, { ...cash, month: monthStart.slice(0, 7), amount, paidAt: at(upTo) });
    }
  }
  for (const teacher of teachers.filter(() => happens(0.2))) {
    const { due } = teacherMonth(manara, teacher, clock.today().slice(0, 7));
    // Never more than is due: 18,000 due gives an advance of 18,000, and 40,000 gives 25,000. A
    // teacher with nothing due gets none.
    if (due.amount > 0) payAdvance(manara, teacher, { ...cash, amount: Math.min(25_000, due.amount) });
  }
}

export const taughtIn = ({ sessionsGiven }: Institute, teacherId: string, month: YearMonth) =>
  sessionsGiven.where('teacherId', teacherId).some(({ date }) => date.startsWith(month));

/**
 * Expects the first day of a month. From there 31 days reach into the next month but not past it:
 * February 1 leads to March 4 in a common year, and so to March 1. From January 31 it would skip
 * February.
 */
const nextMonth = (monthStart: YmdDate) => firstOfMonth(stepDays(monthStart, 31));

function monthsSince(start: YmdDate, today: YmdDate): YmdDate[] {
  const months: YmdDate[] = [];
  for (let month = firstOfMonth(start); month <= today; month = nextMonth(month)) months.push(month);
  return months;
}

function enterCosts(manara: Institute, monthStart: YmdDate, recordedByName: string): void {
  // Seeded by the month, so its costs don't depend on the other months or on the draws for pay.
  const { below } = seededRandom(`costs ${monthStart}`);
  const today = manara.clock.today();
  const costs = [
    ['RENT', 'إيجار المبنى', 3_000_000],
    ['UTILITIES', 'فاتورة الكهرباء', 400_000 + 1000 * below(200)],
    ['UTILITIES', 'فاتورة الماء', 60_000 + 1000 * below(40)],
    ['SUPPLIES', 'قرطاسية ومطبوعات', 150_000 + 1000 * below(150)],
    ['MAINTENANCE', 'صيانة المقاعد والأبواب', 90_000 + 1000 * below(100)],
    ['TRANSPORT', 'وقود الحافلات', 700_000 + 1000 * below(300)],
    ['HOSPITALITY', 'ضيافة', 40_000 + 1000 * below(30)],
    ['SALE', 'مبيعات المقصف', 250_000 + 1000 * below(200)],
  ] as const;
  for (const cost of costs) {
    // The day is drawn before the check, so a cost that is still to come uses its draw too. The
    // dates of the other costs therefore stay the same as the month goes on.
    const date = stepDays(monthStart, below(28));
    if (date <= today) addEntry(manara, date, [...cost], { recordedByName });
  }
}
