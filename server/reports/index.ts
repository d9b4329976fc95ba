import type { Feature } from '../institute';
import { adminFigureRoutes } from './adminFigures';
import { reportRecords } from './records';
import { samples } from './sample';
import { sectionReportRoutes } from './sectionReports';
import { studentChartRoutes } from './studentCharts';
import { teacherFigureRoutes } from './teacherFigures';
import { yearReportRoutes } from './yearReportRoutes';

/** Figures and documents made of the other features' records; only the reports of whole years are kept. */
export const reports: Feature = {
  records: reportRecords,
  routes: [sectionReportRoutes, studentChartRoutes, teacherFigureRoutes, adminFigureRoutes, yearReportRoutes],
  samples,
  removes: {
    year: ({ yearReports }, { id }) => void yearReports.removeWhere(({ academicYearId }) => academicYearId === id),
  },
};
