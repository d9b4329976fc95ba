export type ReportRoutes = {
  ReportsMenu: undefined;
  AcademicReport: undefined;
  AttendanceReport: undefined;
  FinancialReport: undefined;
  /** Without a student, it shows the signed-in one. */
  PerformanceTrend: { studentId?: string } | undefined;
  YearReports: undefined;
  YearReportDetail: { academicYearId: string; yearName: string };
};

declare module '../../core/navigation' {
  interface AllRoutes extends ReportRoutes {}
}
