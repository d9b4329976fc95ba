/*
 * Requests the reports, trends and overviews from the server, and passes report PDFs on to be
 * shared or printed. A report on screen and its PDF take their query from the same builder, so
 * both cover the same section and period. The teacher's sections are the one result put together
 * here, from a list of teaching assignments. Nothing is cached or caught in these functions, so a
 * failed request is left to the caller.
 */
import { printPdf, queryString, sharePdf } from '../../core/files';
import { post, read } from '../../core/http/calls';
import { apiClient } from '../../core/http/client';
import { path } from '../../core/http/path';
import { fetchTeachingAssignments } from '../academic/api';
import type { SectionOption } from '../academic/sectionOptions';
import type {
  AcademicReportData,
  AcademicReportParams,
  AdminOverview,
  AdminSectionAssessments,
  AdminSectionsOverview,
  AdminSectionSubjects,
  AtRiskStudent,
  AttendanceReportData,
  AttendanceReportParams,
  FigureParams,
  PerformanceTrendData,
  SectionAttendanceTrend,
  SectionGradeTrends,
  TeacherOverview,
  YearReport,
  YearReportSummary,
} from './records';

type Dates = Pick<AcademicReportParams, 'fromDate' | 'toDate'>;

/**
 * Turns null and the empty string alike into undefined, so an open end of the period has one form
 * in the queries.
 */
const datesOf = ({ fromDate, toDate }: Dates) => ({ fromDate: fromDate || undefined, toDate: toDate || undefined });

/**
 * A section takes precedence over a grade: with sectionId "b" and gradeId "9", only the section is
 * sent. With neither, gradeId is undefined and the query names no part of the institute.
 */
const academicQuery = ({ sectionId, gradeId, ...dates }: AcademicReportParams) => ({
  ...(sectionId ? { sectionId } : { gradeId }),
  ...datesOf(dates),
});

/**
 * datesOf picks the two dates out of the rest, so any other field in the params stays out of the
 * query.
 */
const attendanceQuery = ({ sectionId, ...dates }: AttendanceReportParams) => ({ sectionId, ...datesOf(dates) });

export const fetchAcademicReport = (params: AcademicReportParams) =>
  read<AcademicReportData>('/reports/academic', academicQuery(params));

export const fetchAttendanceReport = (params: AttendanceReportParams) =>
  read<AttendanceReportData>('/reports/attendance', attendanceQuery(params));

/** "academic-report-2026-01-01_today.pdf": each period has a file of its own on the phone. */
const fileName = (report: string, { fromDate, toDate }: Dates) =>
  `${report}${fromDate || toDate ? `-${fromDate || 'start'}_${toDate || 'today'}` : ''}.pdf`;

/**
 * Uses the query of fetchAcademicReport, but as part of the path, since sharePdf is given an
 * address and not separate parameters.
 */
export const exportAcademicReportPdf = (params: AcademicReportParams) =>
  sharePdf({
    path: `/reports/academic/pdf${queryString(academicQuery(params))}`,
    name: fileName('academic-report', params),
    title: 'التقرير الأكاديمي',
  });

export const exportAttendanceReportPdf = (params: AttendanceReportParams) =>
  sharePdf({
    path: `/reports/attendance/pdf${queryString(attendanceQuery(params))}`,
    name: fileName('attendance-report', params),
    title: 'تقرير الحضور',
  });

export const fetchPerformanceTrend = (studentId: string) =>
  read<PerformanceTrendData>(path`/charts/student/${studentId}/performance-trend`);

export const exportStudentPerformancePdf = (studentId: string) =>
  sharePdf({
    path: path`/charts/student/${studentId}/performance.pdf`,
    name: 'student-performance.pdf',
    title: 'تقرير أداء الطالب',
  });

/** The distinct sections that the teacher teaches in. */
export async function fetchTeacherSections(teacherId: string): Promise<SectionOption[]> {
  // Keyed by section id, because a teacher with two subjects in one section has two assignments
  // there. The map also keeps the order in which the sections first appear.
  const sections = new Map<string, SectionOption>();
  for (const { section } of await fetchTeachingAssignments({ teacherId })) {
    // Assignments without a section are skipped, and of several for the same section the first one
    // supplies the names.
    if (!section || sections.has(section.id)) continue;
    const { id, name, grade } = section;
    // The nested grade is preferred, then the section's own gradeId. If only the latter is there,
    // the option has a grade id but a null gradeName.
    const gradeId = grade?.id ?? section.gradeId ?? null;
    sections.set(id, { id, name, gradeId, gradeName: grade?.name ?? null, gradeOrder: null });
  }
  return [...sections.values()];
}

export const fetchTeacherOverview = () => read<TeacherOverview>('/teacher/overview');

/** The server has defaults for limits that are left out. */
export type RiskLimits = { avgBelow?: number; attendanceBelow?: number };

/**
 * An answer without a student list becomes an empty array, so callers can loop over the result
 * without a check.
 */
export const fetchAtRiskStudents = async (limits?: RiskLimits) =>
  (await read<{ students?: AtRiskStudent[] }>('/teacher/at-risk-students', limits)).students ?? [];

export type TrendParams = { from?: string; to?: string };

export const fetchSectionGradeTrends = (params?: TrendParams) =>
  read<SectionGradeTrends>('/teacher/section-grade-trends', params);

/**
 * The default of 5 applies when days is left out or undefined; a 0 would be sent as it is.
 */
export const fetchSectionAttendanceTrend = (sectionId: string, days = 5) =>
  read<SectionAttendanceTrend>('/teacher/section-attendance-trend', { sectionId, days });

export const fetchAdminOverview = () => read<AdminOverview>('/admin/overview');

export const fetchAdminSectionsOverview = (params?: FigureParams) =>
  read<AdminSectionsOverview>('/admin/sections-overview', params);

export const fetchAdminSectionSubjects = (sectionId: string, params?: FigureParams) =>
  read<AdminSectionSubjects>(path`/admin/sections/${sectionId}/subjects`, params);

export const fetchAdminSectionAssessments = (sectionId: string, params?: FigureParams) =>
  read<AdminSectionAssessments>(path`/admin/sections/${sectionId}/assessments`, params);

export const fetchYearReports = () => read<YearReportSummary[]>('/reports/academic-years');

/** Null if the year has no saved report. */
export const fetchYearReport = async (yearId: string) =>
  (await apiClient.get<YearReport | null | ''>(path`/reports/academic-years/${yearId}`)).data || null;

/** The year's current figures, without saving a report. */
export const previewYearReport = (yearId: string) => read<YearReport>(path`/reports/academic-years/preview/${yearId}`);

/**
 * A POST, unlike the preview above, which only reads.
 */
export const generateYearReport = (yearId: string) => post(path`/reports/academic-years/${yearId}/generate`);

/**
 * Shared by the two functions below, so the shared and the printed file are the same. Each run of
 * characters other than ASCII letters, digits, "_" and "-" becomes one hyphen: "2025 / 2026" gives
 * "year-report-2025-2026.pdf". Arabic letters are replaced too.
 */
const yearFile = (yearId: string, yearName: string) => ({
  path: path`/reports/academic-years/${yearId}/pdf`,
  name: `year-report-${yearName.replace(/[^\w-]+/g, '-')}.pdf`,
});

/**
 * The title keeps the year's name unchanged, as the limits on characters concern the file name
 * alone.
 */
export const shareYearReportPdf = (yearId: string, yearName: string) =>
  sharePdf({ ...yearFile(yearId, yearName), title: `تقرير سنة ${yearName}` });

export const printYearReportPdf = (yearId: string, yearName: string) => printPdf(yearFile(yearId, yearName));
