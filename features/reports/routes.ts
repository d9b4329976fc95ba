/** The screens of the reports and what each is opened with. */
export type ReportRoutes = {
  ReportsMenu: undefined;
  AcademicReport: undefined;
  AttendanceReport: undefined;
  FinancialReport: undefined;
  /** Without a student, the one who is signed in. */
  PerformanceTrend: { studentId?: string } | undefined;
  YearReports: undefined;
  YearReportDetail: { academicYearId: string; yearName: string };
};
