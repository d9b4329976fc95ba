import { stepDays } from '../../core/dates';
import type { Institute } from '../institute';
import { seededRandom } from '../sample/seededRandom';
import { assign } from './assigning';
import { pay } from './samplePayments';

const WITHOUT_PLAN = 'manara-section-12-4';

/** Four instalments a month apart: one is late by more than two months, one by more than one, one by two weeks. */
const FIRST_DUE_DAYS_AGO = 76;
const INSTALLMENTS = 4;

/** A plan for each grade, for all of its students but one section's; most of them pay in time. */
export function addToManara(manara: Institute): void {
  const { feePlans, grades, students, clock } = manara;
  const { below, happens } = seededRandom('payments');
  const brought: { studentId: string; amount: number; daysAgo: number }[] = [];

  for (const { id: gradeId, name, order } of grades.all()) {
    const plan = feePlans.add({
      id: `manara-plan-${order}`,
      name: `رسوم ${name}`,
      gradeId,
      academicYearId: 'manara-year-current',
      totalAmount: 1_200_000 + order * 120_000,
      installmentsCount: INSTALLMENTS,
      firstDueDate: stepDays(clock.today(), -FIRST_DUE_DAYS_AGO),
      intervalMonths: 1,
      isActive: true,
    });
    const part = plan.totalAmount / INSTALLMENTS;
    const payers = students
      .where('gradeId', gradeId)
      .filter(({ status, sectionId }) => status === 'ACTIVE' && sectionId !== WITHOUT_PLAN);
    for (const { id: studentId } of payers) {
      assign(manara, { id: `plan-of-${studentId}`, plan, studentId, level: 'GRADE' });
      if (happens(0.08)) {
        brought.push({ studentId, amount: plan.totalAmount, daysAgo: FIRST_DUE_DAYS_AGO - below(20) });
        continue;
      }
      const paid = happens(0.7) ? 3 : below(3);
      for (let month = 0; month < paid; month += 1) {
        const isHalf = month === paid - 1 && happens(0.1);
        const daysAgo = FIRST_DUE_DAYS_AGO - month * 30 - below(12);
        brought.push({ studentId, amount: isHalf ? part / 2 : part, daysAgo });
      }
    }
  }
  // Receipt numbers are in chronological order.
  brought.sort((a, b) => b.daysAgo - a.daysAgo);
  for (const { studentId, amount, daysAgo } of brought) pay(manara, studentId, amount, daysAgo);
}
