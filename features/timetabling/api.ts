/*
 * Gathers the timetable requests in one object and exports either it or an in-memory counterpart,
 * depending on a feature flag. Screens and queries can call timetableApi without knowing which one
 * answers. Most requests go through the short helpers for reading and writing, while the
 * feasibility check and the generation use the client directly because they need query parameters,
 * a cancel signal or a longer timeout.
 */
import { post, put, read, remove, update } from '../../core/http/calls';
import { apiClient } from '../../core/http/client';
import { path } from '../../core/http/path';
import { USE_MOCK_TIMETABLE } from '../../core/featureFlags';
import { mockTimetableApi } from './inMemory/service';
import type {
  AvailabilityBody,
  FeasibilityReport,
  FeasibilityRequest,
  GeneratedPlan,
  GenerateRequest,
  GradeCurriculum,
  GradeSubjectLoad,
  LockResult,
  MoveResult,
  PlanSummary,
  PublishedPlan,
  SectionCurriculumRecord,
  SlotBody,
  SubjectLoad,
  TeacherAvailability,
  TimetablePlan,
  TimetableSettings,
  TimetableSettingsRecord,
} from './records';

/** The server may take up to a minute to generate a plan. */
const GENERATION_TIMEOUT_MS = 90_000;

/**
 * These four builders keep each address in one place, and the requests below append suffixes such
 * as /lock or /publish to them.
 */
const ofTeacher = (teacherId: string) => path`/timetable/availability/${teacherId}`;
const ofSection = (sectionId: string) => path`/timetable/curriculum/sections/${sectionId}`;
const ofPlan = (planId: string) => path`/timetable/plans/${planId}`;
const ofEntry = (planId: string, entryId: string) => path`/timetable/plans/${planId}/entries/${entryId}`;

const restApi = {
  getSettings: () => read<TimetableSettingsRecord>('/timetable/settings'),
  updateSettings: (settings: TimetableSettings) => put<TimetableSettingsRecord>('/timetable/settings', settings),
  getAvailability: () => read<TeacherAvailability[]>('/timetable/availability'),
  getTeacherAvailability: (teacherId: string) => read<TeacherAvailability>(ofTeacher(teacherId)),
  /** Replaces all windows of the teacher. */
  updateTeacherAvailability: (teacherId: string, body: AvailabilityBody) =>
    put<TeacherAvailability>(ofTeacher(teacherId), body),
  // Without a gradeId the curricula aren't narrowed to one grade.
  getCurriculum: (gradeId?: string) => read<GradeCurriculum[]>('/timetable/curriculum', { gradeId }),
  updateCurriculum: (body: { entries: GradeSubjectLoad[] }) => put<GradeCurriculum[]>('/timetable/curriculum', body),
  getSectionCurriculum: (sectionId: string) => read<SectionCurriculumRecord>(ofSection(sectionId)),
  /** Each entry overrides the grade's for this section. */
  updateSectionCurriculum: (sectionId: string, body: { entries: SubjectLoad[] }) =>
    put<SectionCurriculumRecord>(ofSection(sectionId), body),
  // The section's address is already built, so only the suffix with the subject goes through the
  // path tag. The reply to the removal is the section's remaining record, and the cast is needed
  // to give it that type.
  removeSectionCurriculumEntry: async (sectionId: string, subjectId: string) =>
    (await remove(`${ofSection(sectionId)}${path`/subjects/${subjectId}`}`)) as SectionCurriculumRecord,
  // Can be called without arguments. An empty gradeIds list is treated like a missing one: no body
  // is sent, rather than a request for zero grades.
  checkFeasibility: async ({ gradeIds, inheritLocksFromPlanId }: FeasibilityRequest = {}) =>
    (
      await apiClient.post<FeasibilityReport>(
        '/timetable/feasibility',
        gradeIds?.length ? { gradeIds } : undefined,
        // Not in the body: a server that doesn't check pinned lessons may refuse fields that it doesn't know.
        { params: { inheritLocksFromPlanId } },
      )
    ).data,
  // The caller must supply the signal, so a generation that takes long can be cancelled from
  // outside.
  generatePlan: async (body: GenerateRequest, signal: AbortSignal) =>
    (
      await apiClient.post<GeneratedPlan>('/timetable/plans/generate', body, {
        signal,
        timeout: GENERATION_TIMEOUT_MS,
      })
    ).data,
  listPlans: () => read<PlanSummary[]>('/timetable/plans'),
  getPlan: (planId: string) => read<TimetablePlan>(ofPlan(planId)),
  moveEntry: (planId: string, entryId: string, body: SlotBody) => update<MoveResult>(ofEntry(planId, entryId), body),
  lockEntry: (planId: string, entryId: string) => post<LockResult>(`${ofEntry(planId, entryId)}/lock`),
  unlockEntry: (planId: string, entryId: string) => post<LockResult>(`${ofEntry(planId, entryId)}/unlock`),
  publishPlan: (planId: string) => post<PublishedPlan>(`${ofPlan(planId)}/publish`),
  // Discards whatever the reply holds, so that callers get nothing to rely on.
  deletePlan: async (planId: string): Promise<void> => void (await remove(ofPlan(planId))),
};

/**
 * Derived from the REST object, so a request added there must also be added to the in-memory
 * service before the code compiles.
 */
export type TimetableApi = typeof restApi;

/**
 * The choice is made once, when the module is loaded.
 */
export const timetableApi: TimetableApi = USE_MOCK_TIMETABLE ? mockTimetableApi : restApi;
