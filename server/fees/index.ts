/*
 * Puts the fee routes, records and samples together for the server, with every route group wrapped
 * by idempotentPosts. It also decides what may be removed: a guard gives false to allow it or a
 * message to refuse.
 */
import type { Feature } from '../institute';
import { idempotentPosts } from '../idempotentPosts';
import { assignmentRoutes } from './assignmentRoutes';
import { balanceRoutes } from './balanceRoutes';
import { feePlanRoutes } from './feePlanRoutes';
import { paymentRoutes } from './paymentRoutes';
import { feeRecords } from './records';
import { reportRoutes } from './reportRoutes';
import { samples } from './sample';

/** What students owe and pay. */
export const fees: Feature = {
  records: feeRecords,
  routes: [feePlanRoutes, assignmentRoutes, paymentRoutes, balanceRoutes, reportRoutes].map(idempotentPosts),
  samples,
  preventsRemoval: {
    year: ({ feePlans }, { id }) => feePlans.where('academicYearId', id).length > 0 && 'لا يمكن حذف سنة لها خطط رسوم',
    grade: ({ feePlans }, { id }) => feePlans.where('gradeId', id).length > 0 && 'لا يمكن حذف صف له خطط رسوم',
    // Payments of any status count, reversed ones too.
    person: ({ payments }, { studentIds }) =>
      payments.all().some(({ studentId }) => studentIds.has(studentId)) &&
      'على الطالب دفعات مسجَّلة — عطّل حسابه بدل حذفه.',
  },
  removes: {
    // Payments aren't removed here: this relies on the guard above having refused anyone who has
    // one.
    person: ({ studentFeePlans, installments }, { studentIds }) => ({
      installments: installments.removeWhere(({ studentId }) => studentIds.has(studentId)),
      studentFeePlans: studentFeePlans.removeWhere(({ studentId }) => studentIds.has(studentId)),
    }),
  },
};
