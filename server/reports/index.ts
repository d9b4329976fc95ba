/*
 * Joins the records, routes and sample data of all reports into one feature, and deletes saved
 * year reports together with their year.
 */
import type { Feature } from '../institute';
import { adminFigureRoutes } from './adminFigures';
import { reportRecords } from './records';
import { samples } from './sample';
import { sectionReportRoutes } from './sectionReports';
import { studentChartRoutes } from './studentCharts';
import { teacherFigureRoutes } from './teacherFigures';
import { yearReportRoutes } from './yearReportRoutes';

/** Figures and documents made from the other features' records. Only year reports are saved. */
export const reports: Feature = {
  records: reportRecords,
  routes: [sectionReportRoutes, studentChartRoutes, teacherFigureRoutes, adminFigureRoutes, yearReportRoutes],
  samples,
  removes: {
    // `void` drops the result, so removeWith gets no count of deleted year reports.
    year: ({ yearReports }, { id }) => void yearReports.removeWhere(({ academicYearId }) => academicYearId === id),
  },
};
