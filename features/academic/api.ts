/*
 * Sends the requests for academic years, grades, sections, subjects, teaching assignments and
 * class schedule entries. Each function is a thin wrapper that fixes the address and the reply
 * type and leaves the sending to the shared `list`, `post`, `update` and `remove`; the active year
 * alone is read through `apiClient`, because its reply may hold no record. Nothing is cached or
 * caught here, so a failed call reaches the caller as a rejected promise unless the shared helpers
 * handle it.
 */
import { post, list, remove, update } from '../../core/http/calls';
import { apiClient } from '../../core/http/client';
import { path } from '../../core/http/path';
import type {
  AcademicYear,
  AcademicYearBody,
  ClassScheduleBody,
  ClassScheduleEntry,
  Grade,
  GradeBody,
  Section,
  SectionBody,
  Subject,
  SubjectBody,
  TeachingAssignment,
  TeachingAssignmentBody,
  YearSwitchReport,
} from './records';

/** Without `sectionId` it covers the given year, and without `academicYearId` as well, the active year. */
export type TeachingFilter = { teacherId?: string; sectionId?: string; academicYearId?: string };

/** Servers may leave a list out of the reply when it is empty. */
const leftOutIfEmpty = { mayBeMissing: true };

/**
 * Passes no `leftOutIfEmpty`, unlike the lists of grades, sections, subjects and teaching
 * assignments, so `list` treats the reply by its default.
 */
export const fetchAcademicYears = () => list<AcademicYear>('/academic-years');

/**
 * Having no active year is a normal answer, which can arrive as null or as an empty body read as
 * ''. The `||` turns both into null, so callers have a single empty case to test for.
 */
export const fetchActiveAcademicYear = async () =>
  (await apiClient.get<AcademicYear | null | ''>('/academic-years/active')).data || null;

export const createAcademicYear = (body: AcademicYearBody) => post<AcademicYear>('/academic-years', body);

/**
 * Takes the same body type as creation, so the caller passes a complete body and not just the
 * changed fields. The other updates with a body work alike.
 */
export const updateAcademicYear = (id: string, body: AcademicYearBody) =>
  update<AcademicYear>(path`/academic-years/${id}`, body);

export const deleteAcademicYear = (id: string) => remove(path`/academic-years/${id}`);

/**
 * Sends no body: the id and the last part of the address say it all. The reply is typed as a
 * report on the switch, not as the changed year, so it can't be put in place of an `AcademicYear`.
 */
export const activateAcademicYear = (id: string) => update<YearSwitchReport>(path`/academic-years/${id}/activate`);

export const archiveAcademicYear = (id: string) => update<YearSwitchReport>(path`/academic-years/${id}/archive`);

/**
 * The empty object stands where the query parameters go, so that `leftOutIfEmpty` lands in the
 * third place as the options.
 */
export const fetchGrades = () => list<Grade>('/grades', {}, leftOutIfEmpty);

export const createGrade = (body: GradeBody) => post<Grade>('/grades', body);

export const updateGrade = (id: string, body: GradeBody) => update<Grade>(path`/grades/${id}`, body);

export const deleteGrade = (id: string) => remove(path`/grades/${id}`);

/** Without a year, the sections of the active one. */
export const fetchSections = (gradeId?: string, academicYearId?: string) =>
  list<Section>('/sections', { gradeId, academicYearId }, leftOutIfEmpty);

export const createSection = (body: SectionBody) => post<Section>('/sections', body);

export const updateSection = (id: string, body: SectionBody) => update<Section>(path`/sections/${id}`, body);

export const deleteSection = (id: string) => remove(path`/sections/${id}`);

export const fetchSubjects = () => list<Subject>('/subjects', {}, leftOutIfEmpty);

export const createSubject = (body: SubjectBody) => post<Subject>('/subjects', body);

export const updateSubject = (id: string, body: SubjectBody) => update<Subject>(path`/subjects/${id}`, body);

export const deleteSubject = (id: string) => remove(path`/subjects/${id}`);

/**
 * The filter is passed on as it is, including undefined when the caller gives none.
 */
export const fetchTeachingAssignments = (filter?: TeachingFilter) =>
  list<TeachingAssignment>('/teaching-assignments', filter, leftOutIfEmpty);

export const createTeachingAssignment = (body: TeachingAssignmentBody) =>
  post<TeachingAssignment>('/teaching-assignments', body);

export const updateTeachingAssignment = (id: string, body: TeachingAssignmentBody) =>
  update<TeachingAssignment>(path`/teaching-assignments/${id}`, body);

export const deleteTeachingAssignment = (id: string) => remove(path`/teaching-assignments/${id}`);

/**
 * Shares `TeachingFilter` with the teaching assignments, so a field added to that type becomes a
 * possible query parameter of both lists.
 */
export const fetchClassSchedule = (filter?: TeachingFilter) => list<ClassScheduleEntry>('/class-schedule', filter);

export const createClassScheduleEntry = (body: ClassScheduleBody) => post<ClassScheduleEntry>('/class-schedule', body);

export const updateClassScheduleEntry = (id: string, body: ClassScheduleBody) =>
  update<ClassScheduleEntry>(path`/class-schedule/${id}`, body);

export const deleteClassScheduleEntry = (id: string) => remove(path`/class-schedule/${id}`);
