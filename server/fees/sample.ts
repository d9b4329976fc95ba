/*
 * Fills a sample institute with plans, assignments and payments that show different states of a
 * student's fees: fully paid, partly paid, reversed and untouched. The order matters, because a
 * plan must exist before it is assigned, and pay needs the instalments of the assigned student.
 * Dates are counted from the institute's clock, so the sample stays equally late or early whenever
 * it is created.
 */
import { stepDays } from '../../core/dates';
import type { Feature } from '../institute';
import { daysBefore } from '../sample/times';
import { assign } from './assigning';
import { addToManara } from './manara';
import { reversePayment } from './payments';
import type { FeePlanRecord } from './records';
import { pay } from './samplePayments';

const ACCOUNTANT = 'ماهر النجار';

export const samples: Feature['samples'] = {
  /** A plan of the ninth grade whose first instalment is late, and one for all with an own amount. */
  alnoor: (alnoor) => {
    const { feePlans, clock } = alnoor;
    const today = clock.today();
    // The given plan is spread over the defaults, so each call names just what differs, such as
    // the four instalments of the general plan.
    const addPlan = (plan: Pick<FeePlanRecord, 'id' | 'name' | 'totalAmount'> & Partial<FeePlanRecord>) =>
      feePlans.add({
        gradeId: null,
        academicYearId: 'alnoor-year-current',
        installmentsCount: 3,
        firstDueDate: stepDays(today, -24),
        intervalMonths: 1,
        isActive: true,
        ...plan,
      });
    const ninth = addPlan({
      id: 'fee-plan-ninth',
      name: 'رسوم الصف التاسع',
      gradeId: 'grade-ninth',
      totalAmount: 900_000,
    });
    const general = addPlan({
      id: 'fee-plan-general',
      name: 'رسوم البكالوريا',
      totalAmount: 1_200_000,
      installmentsCount: 4,
      intervalMonths: 2,
      firstDueDate: stepDays(today, 12),
    });
    addPlan({ id: 'fee-plan-summer', name: 'رسوم الدورة الصيفية', totalAmount: 150_000, isActive: false });

    const [karim, jana, adam, tala, yazan] = ['student-1', 'student-2', 'student-3', 'student-4', 'student-7'];
    for (const studentId of [karim!, jana!, adam!, tala!])
      assign(alnoor, { id: `plan-of-${studentId}`, plan: ninth, studentId, level: 'STUDENT' });
    // The own total of 800,000 stands against the plan's 1,200,000.
    assign(alnoor, { id: `plan-of-${yazan}`, plan: general, studentId: yazan!, level: 'STUDENT', ownTotal: 800_000 });

    // Equals the plan's total of 900,000, so nothing remains for this student.
    pay(alnoor, tala!, 900_000, 20);
    pay(alnoor, jana!, 300_000, 18);
    const [mistaken] = pay(alnoor, adam!, 300_000, 15);
    // Dated one day after the payment, which was made 15 days ago.
    reversePayment(alnoor, mistaken!, {
      reversalReason: 'قُيِّدت على الطالب الخطأ',
      reversedByName: ACCOUNTANT,
      reversedAt: daysBefore(clock, 14),
    });
    pay(alnoor, karim!, 120_000, 6);
  },
  manara: addToManara,
};
