import { create, post, read, remove, update } from '../../core/http/calls';
import { apiClient } from '../../core/http/client';
import { path } from '../../core/http/path';
import { NotSent } from '../../core/http/errors';
import { inTurn } from '../../core/http/inTurn';
import type {
  ApprovedMark,
  Assessment,
  AssessmentChange,
  AssessmentGrades,
  AssessmentSettings,
  AssessmentType,
  AssessmentTypeBody,
  NewAssessment,
  SentMark,
} from './records';

export type AssessmentFilter = { sectionId?: string; subjectId?: string };

/** Some servers answer with nothing as long as there are no types. */
export async function fetchAssessmentTypes(): Promise<AssessmentType[]> {
  const { data: types } = await apiClient.get<AssessmentType[]>('/assessment-types');
  return Array.isArray(types) ? types : [];
}

export const upsertAssessmentType = (body: AssessmentTypeBody) =>
  inTurn(`type ${body.name}`, () => post<AssessmentType>('/assessment-types', body));

/**
 * Changes a type, unless it was deleted meanwhile: the server would create it anew. The server wants the weight with
 * every change, and somebody may have changed it since it was shown.
 */
export const changeAssessmentType = (change: AssessmentTypeBody) =>
  inTurn(
    `type ${change.name}`,
    (body) => post<AssessmentType>('/assessment-types', body),
    async () => {
      const type = (await fetchAssessmentTypes()).find(({ name }) => name === change.name);
      if (!type) throw new NotSent('حُذف هذا النوع. لم يتغيّر شيء.');
      return { weight: type.weight ?? 0, ...change };
    },
  );

/** A change that is still being sent would create the type anew. */
export const deleteAssessmentType = ({ id, name }: Pick<AssessmentType, 'id' | 'name'>) =>
  inTurn(`type ${name}`, () => remove(path`/assessment-types/${id}`));

export const fetchAssessmentSettings = () => read<AssessmentSettings>('/assessment-settings');

export const updateAssessmentSettings = (body: Pick<AssessmentSettings, 'editWindowHours'>) =>
  update<AssessmentSettings>('/assessment-settings', body);

/** The latest hundred. */
export const fetchAssessments = async (filter?: AssessmentFilter) =>
  (await read<{ data?: Assessment[] }>('/assessments', { limit: 100, ...filter })).data ?? [];

export const fetchAssessmentGrades = (assessmentId: string) =>
  read<AssessmentGrades>(path`/assessments/${assessmentId}/grades`);

export const createAssessment = (body: NewAssessment) => create<Assessment>('/assessments', body);

export const updateAssessment = (assessmentId: string, body: AssessmentChange) =>
  update<Assessment>(path`/assessments/${assessmentId}`, body);

export const deleteAssessment = (assessmentId: string) => remove(path`/assessments/${assessmentId}`);

export const submitGradesBulk = (assessmentId: string, body: { grades: SentMark[] }) =>
  post<unknown>(path`/assessments/${assessmentId}/grades/bulk`, body);

/**
 * Changes a mark, which this path calls a grade. Class levels are also called grades, and belong to
 * `features/academic`.
 */
export const updateGrade = (gradeId: string, body: object) => update<unknown>(path`/grades/${gradeId}`, body);

export const createGradeEditRequest = (gradeId: string, body: object) =>
  post<unknown>(path`/grades/${gradeId}/edit-request`, body);

/** Without an id, it approves the latest pending request for the mark. */
export const approveGradeEdit = (gradeId: string, body: { editRequestId?: string } = {}) =>
  post<ApprovedMark>(path`/grades/${gradeId}/approve`, body);
