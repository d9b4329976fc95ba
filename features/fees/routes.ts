type OfStudent = { studentId: string; studentName?: string };

export type FeeRoutes = {
  FeePlans: undefined;
  /** Without an id the form creates a plan. */
  FeePlanForm: { id?: string } | undefined;
  Arrears: undefined;
  Payments: undefined;
  PaymentDetail: { id: string };
  StudentFees: undefined;
  StudentFinance: OfStudent;
  AssignFeePlan: OfStudent;
  /** Preselects this plan. */
  BulkAssignFeePlan: { feePlanId?: string } | undefined;
  RecordPayment: OfStudent & { installmentId: string };
};

declare module '../../core/navigation' {
  interface AllRoutes extends FeeRoutes {}
}
