type OfStudent = { studentId: string; studentName?: string };

export type FeeRoutes = {
  FeePlans: undefined;
  /** Without an id, for a new plan. */
  FeePlanForm: { id?: string } | undefined;
  Arrears: undefined;
  Payments: undefined;
  PaymentDetail: { id: string };
  StudentFees: undefined;
  StudentFinance: OfStudent;
  AssignFeePlan: OfStudent;
  /** With a plan that is chosen already. */
  BulkAssignFeePlan: { feePlanId?: string } | undefined;
  RecordPayment: OfStudent & { installmentId: string };
};
