/*
 * Wraps the report requests in React Query hooks and defines the keys under which their answers
 * are cached. Keys begin with shared roots, so refreshing a root reaches the queries below it. A
 * hook that lacks a required input stays disabled under a placeholder key until the input arrives.
 * The one write here, generating a year report, refreshes the list, the details and the previews
 * through their common root.
 */
import { useQuery } from '@tanstack/react-query';

import { cacheRoots } from '../../core/writes/cacheRoots';
import { useAuth } from '../../core/session/operations';
import { useToday } from '../../core/useToday';
import { useWrite } from '../../core/writes/useWrite';
import { fetchSubjects } from '../academic/api';
import { sectionOptionKeys, useSectionOptions } from '../academic/sectionOptions';
import {
  fetchAcademicReport,
  fetchAdminOverview,
  fetchAdminSectionAssessments,
  fetchAdminSectionsOverview,
  fetchAdminSectionSubjects,
  fetchAtRiskStudents,
  fetchAttendanceReport,
  fetchPerformanceTrend,
  fetchSectionAttendanceTrend,
  fetchSectionGradeTrends,
  fetchTeacherOverview,
  fetchTeacherSections,
  fetchYearReport,
  fetchYearReports,
  generateYearReport,
  previewYearReport,
  type RiskLimits,
  type TrendParams,
} from './api';
import type { AcademicReportParams, AttendanceReportParams, FigureParams, SubjectOption } from './records';
import { LOW_ATTENDANCE, LOW_AVERAGE } from './rules';

/**
 * Filters left out are written as their defaults, so that no filters and `{ period: 'all' }` share
 * one cache entry. For section "s1" and kind "section-subjects", the key ends in
 * "section-subjects", "s1", null, "all".
 */
const figureKey = (kind: string, sectionId: string, { assessmentTypeId, period }: FigureParams = {}) => [
  ...cacheRoots.adminFigures,
  kind,
  sectionId,
  assessmentTypeId ?? null,
  period ?? 'all',
];

export const m10Keys = {
  /** The figures on the home screens, which other features refresh. */
  admin: cacheRoots.adminFigures,
  teacher: cacheRoots.teacherFigures,
  // Each filter keeps its own place, with null where it is missing. Section "a" gives "a", null,
  // null, null and grade "a" gives null, "a", null, null, so the two never share an answer. `||`
  // also makes null of an empty string.
  academic: ({ sectionId, gradeId, fromDate, toDate }: AcademicReportParams) => [
    ...['m10', 'reports', 'academic'],
    ...[sectionId, gradeId, fromDate, toDate].map((value) => value || null),
  ],
  // A date left out and a null date give the same key, as both mean an open end.
  attendance: ({ sectionId, fromDate, toDate }: AttendanceReportParams) => [
    ...['m10', 'reports', 'attendance'],
    ...[sectionId, fromDate, toDate].map((value) => value || null),
  ],
  trend: (studentId: string) => ['m10', 'charts', 'performance-trend', studentId],
  sections: sectionOptionKeys.reports,
  subjects: ['m10', 'subject-options'],
  teacherSections: (teacherId: string) => ['m10', 'teacher-sections', teacherId],
};

/**
 * `all` is the beginning of the other three keys, and React Query matches by prefix, so refreshing
 * it covers them too. A new key for year reports must start the same way to be refreshed after
 * generation.
 */
export const yearReportKeys = {
  all: ['m10', 'year-reports'],
  list: ['m10', 'year-reports', 'list'],
  // The id stands where the list has its word, so the two stay apart as long as no year has the id
  // "list".
  one: (yearId: string) => ['m10', 'year-reports', yearId],
  preview: (yearId: string) => ['m10', 'year-reports', 'preview', yearId],
};

/** Options stay fresh for minutes, home figures for one minute. Reports are refetched each time they are shown. */
const CHOICES_MS = 300_000;
const FIGURES_MS = 60_000;

/**
 * The key of figures that speak of today. With the day in it, a screen left open overnight fetches them anew, and never
 * shows yesterday's lessons under the new date while the line is slow or down.
 */
const useKeyOfToday = (key: readonly unknown[]) => [...key, useToday()];

/** `null` means that nothing is chosen yet; an empty object means the whole institute. */
export const useAcademicReport = (params: AcademicReportParams | null) =>
  useQuery({
    queryKey: params ? m10Keys.academic(params) : ['m10', 'reports', 'academic', 'idle'],
    // The assertion holds because a disabled query doesn't run by itself. `refetch` ignores
    // `enabled`, though, so a caller must not use it while `params` is null.
    queryFn: () => fetchAcademicReport(params!),
    enabled: params !== null,
  });

export const useAttendanceReport = (params: AttendanceReportParams | null) =>
  useQuery({
    queryKey: params ? m10Keys.attendance(params) : ['m10', 'reports', 'attendance', 'idle'],
    queryFn: () => fetchAttendanceReport(params!),
    enabled: params !== null,
  });

export const usePerformanceTrend = (studentId?: string | null) =>
  useQuery({
    queryKey: m10Keys.trend(studentId ?? 'none'),
    queryFn: () => fetchPerformanceTrend(studentId!),
    enabled: !!studentId,
  });

/**
 * Callers see only the id and name of each subject, whatever else the request returns.
 */
export const useSubjectOptions = () =>
  useQuery<SubjectOption[]>({ queryKey: m10Keys.subjects, queryFn: fetchSubjects, staleTime: CHOICES_MS });

export const useTeacherSections = (teacherId?: string) =>
  useQuery({
    queryKey: m10Keys.teacherSections(teacherId ?? 'none'),
    queryFn: () => fetchTeacherSections(teacherId!),
    enabled: !!teacherId,
    staleTime: CHOICES_MS,
  });

/** The sections to choose from: a teacher's own ones, all for the other roles. */
export function useScopedSections() {
  // Both hooks run on every render, as React demands a fixed order of hooks; the role only decides
  // which result is handed on. For other roles the teacher's query gets no id and stays disabled.
  // Until sections are loaded, `data` is a new empty array on each render, so it makes a poor
  // dependency for a memo or an effect.
  const { user } = useAuth();
  const scoped = user?.role === 'TEACHER';
  const all = useSectionOptions('reports');
  const own = useTeacherSections(scoped ? user.id : undefined);
  const { data = [], isLoading, isError, refetch } = scoped ? own : all;
  return { data, isLoading, isError, scoped, refetch };
}

export const useTeacherOverview = () =>
  useQuery({
    queryKey: useKeyOfToday([...m10Keys.teacher, 'overview']),
    queryFn: fetchTeacherOverview,
    staleTime: FIGURES_MS,
  });

/**
 * The key holds the limits in force, so a call without limits and one with 70 and 80 share an
 * entry. That is right only while the request without limits uses these same defaults. A limit of
 * 0 is kept, since `??` replaces only null and undefined.
 */
export const useAtRiskStudents = (limits?: RiskLimits) =>
  useQuery({
    queryKey: [
      ...m10Keys.teacher,
      'at-risk',
      limits?.avgBelow ?? LOW_AVERAGE,
      limits?.attendanceBelow ?? LOW_ATTENDANCE,
    ],
    queryFn: () => fetchAtRiskStudents(limits),
    staleTime: FIGURES_MS,
  });

/**
 * Both ends have a place in the key, so a period with only a start isn't taken for one with only
 * an end.
 */
export const useSectionGradeTrends = (params?: TrendParams) =>
  useQuery({
    queryKey: [...m10Keys.teacher, 'grade-trends', params?.from ?? null, params?.to ?? null],
    queryFn: () => fetchSectionGradeTrends(params),
    staleTime: FIGURES_MS,
  });

/**
 * `days` is in the key because it changes the answer: a chart of 5 days and one of 30 for the same
 * section are cached apart.
 */
export const useSectionAttendanceTrend = (sectionId?: string | null, days = 5) =>
  useQuery({
    queryKey: [...m10Keys.teacher, 'att-trend', sectionId ?? 'none', days],
    queryFn: () => fetchSectionAttendanceTrend(sectionId!, days),
    enabled: !!sectionId,
    staleTime: FIGURES_MS,
  });

export const useAdminOverview = () =>
  useQuery({
    queryKey: useKeyOfToday([...m10Keys.admin, 'overview']),
    queryFn: fetchAdminOverview,
    staleTime: FIGURES_MS,
  });

/**
 * The key repeats the defaults of `figureKey`, but has no place for a section, as the answer
 * covers all of them.
 */
export const useAdminSectionsOverview = (params?: FigureParams) =>
  useQuery({
    queryKey: useKeyOfToday([
      ...m10Keys.admin,
      'sections-overview',
      params?.assessmentTypeId ?? null,
      params?.period ?? 'all',
    ]),
    queryFn: () => fetchAdminSectionsOverview(params),
    staleTime: FIGURES_MS,
  });

export const useAdminSectionSubjects = (sectionId = '', params?: FigureParams) =>
  useQuery({
    queryKey: useKeyOfToday(figureKey('section-subjects', sectionId, params)),
    queryFn: () => fetchAdminSectionSubjects(sectionId, params),
    enabled: !!sectionId,
    staleTime: FIGURES_MS,
  });

/**
 * Shares the key builder with the subjects of a section; only the kind keeps the two answers
 * apart, so it must differ for each request.
 */
export const useAdminSectionAssessments = (sectionId = '', params?: FigureParams) =>
  useQuery({
    queryKey: useKeyOfToday(figureKey('section-assessments', sectionId, params)),
    queryFn: () => fetchAdminSectionAssessments(sectionId, params),
    enabled: !!sectionId,
    staleTime: FIGURES_MS,
  });

export const useYearReports = () => useQuery({ queryKey: yearReportKeys.list, queryFn: fetchYearReports });

export const useYearReport = (yearId?: string) =>
  useQuery({
    queryKey: yearReportKeys.one(yearId ?? 'none'),
    queryFn: () => fetchYearReport(yearId!),
    enabled: !!yearId,
  });

/**
 * A preview is cached below the common root as well, so generating a report also makes earlier
 * previews out of date.
 */
export const usePreviewYearReport = (yearId?: string) =>
  useQuery({
    queryKey: yearReportKeys.preview(yearId ?? 'none'),
    queryFn: () => previewYearReport(yearId!),
    enabled: !!yearId,
  });

/**
 * With `endsRefreshed` the write counts as running until the refetched list is in. If it ended
 * with the server's answer, the old list would briefly offer the same year for generation again.
 */
export const useGenerateYearReport = () =>
  useWrite(generateYearReport, { refreshes: [yearReportKeys.all], endsRefreshed: true });
