/*
 * Wraps the assessment and grade calls in hooks for the screens. A hook names in `refreshes` the
 * queries its write puts out of date, and some also use `shows` to put the outcome into the query
 * cache themselves. The keys come from `m6Keys` and the shared `cacheRoots`, so a write has to
 * name the same keys that the reading side uses, or old figures stay on the screen.
 */
import { cacheRoots } from '../../core/cacheRoots';
import { showChanged, showRemoved } from '../../core/cachedRecords';
import { type RecordKind, ignoreNotFound, useCreation } from '../../core/recordWrites';
import { useWrite } from '../../core/useWrite';
import {
  approveGradeEdit,
  createAssessment,
  createGradeEditRequest,
  deleteAssessment,
  deleteAssessmentType,
  submitGradesBulk,
  updateAssessment,
  updateAssessmentSettings,
  updateGrade,
  upsertAssessmentType,
} from './api';
import { assessmentsQuery, m6Keys } from './queries';
import type { Assessment, AssessmentChange, AssessmentGrades, NewAssessment, SentMark } from './records';

/** The queries that show a student's marks. */
const STUDENT_VIEWS = [cacheRoots.studentMarks];
/**
 * Built from the write's own input, so that beside the shared lists just the grades of the
 * assessment concerned are named.
 */
const assessmentViews = ({ assessmentId }: { assessmentId: string }) => [
  cacheRoots.studentMarks,
  m6Keys.allAssessments,
  m6Keys.assessmentGrades(assessmentId),
  cacheRoots.teacherFigures,
];

export const useUpsertAssessmentType = () =>
  useWrite(upsertAssessmentType, {
    refreshes: [m6Keys.types],
    shows: (cache, type) => showChanged(cache, m6Keys.types, type),
  });

export const useDeleteAssessmentType = () =>
  useWrite(ignoreNotFound(deleteAssessmentType), {
    refreshes: [m6Keys.types],
    // The cached type is found by the id that was passed in; the server's answer isn't used.
    shows: (cache, _, id) => showRemoved(cache, m6Keys.types, id),
  });

export const useUpdateAssessmentSettings = () =>
  useWrite(updateAssessmentSettings, {
    refreshes: [m6Keys.settings],
    shows: (cache, settings) => void cache.setQueryData(m6Keys.settings, settings),
  });

const assessments: RecordKind<Assessment, NewAssessment> = {
  lists: m6Keys.allAssessments,
  create: createAssessment,
  // Picks three fields out of the whole form value, so the section and subject that `listOf` reads
  // never reach the update call.
  update: (id, { title, date, maxScore }) => updateAssessment(id, { title, date, maxScore }),
  remove: deleteAssessment,
  // Names the list of the same section and subject, where a new assessment belongs.
  listOf: ({ sectionId, subjectId }) => assessmentsQuery({ sectionId, subjectId }),
  sameBy: ['title', 'date', 'maxScore'],
};

export const useCreateAssessment = () => useCreation(assessments);

export const useUpdateAssessment = () =>
  useWrite(
    ({ assessmentId, body }: { assessmentId: string; body: AssessmentChange }) => updateAssessment(assessmentId, body),
    { refreshes: assessmentViews, endsRefreshed: true },
  );

export const useSubmitGradesBulk = () =>
  useWrite(
    ({ assessmentId, body }: { assessmentId: string; body: { grades: SentMark[] } }) =>
      submitGradesBulk(assessmentId, body),
    {
      refreshes: assessmentViews,
      shows: (cache, _, { assessmentId, body }) => {
        // Indexed by student, so that each entry below finds its mark without a search. If a
        // student occurs twice, the later score counts.
        const sent = new Map(body.grades.map(({ studentId, score }) => [studentId, score]));
        // Without a cached sheet the updater returns undefined, and nothing is written. Students
        // who aren't among the sent marks keep their score, while a sent 0 does replace the old
        // one.
        cache.setQueryData<AssessmentGrades>(
          m6Keys.assessmentGrades(assessmentId),
          (sheet) =>
            sheet && {
              ...sheet,
              entries: sheet.entries.map((entry) => ({ ...entry, score: sent.get(entry.student.id) ?? entry.score })),
            },
        );
      },
    },
  );

/** `leave` closes the mark sheet before its query is removed: while open it would refetch the deleted assessment. */
export const useDeleteAssessment = (leave: () => void) =>
  useWrite(ignoreNotFound(deleteAssessment), {
    refreshes: [cacheRoots.studentMarks, m6Keys.allAssessments, cacheRoots.teacherFigures],
    shows: (cache, _, id) => {
      leave();
      showRemoved(cache, m6Keys.allAssessments, id);
      cache.removeQueries({ queryKey: m6Keys.assessmentGrades(id) });
    },
  });

export const useUpdateGrade = () =>
  useWrite(({ gradeId, body }: { gradeId: string; body: object }) => updateGrade(gradeId, body), {
    refreshes: STUDENT_VIEWS,
  });

/**
 * A request for an edit names nothing to refresh; the students' marks are named by
 * `useApproveGradeEdit`.
 */
export const useCreateGradeEditRequest = () =>
  useWrite(({ gradeId, body }: { gradeId: string; body: object }) => createGradeEditRequest(gradeId, body), {
    refreshes: [],
  });

export const useApproveGradeEdit = () =>
  useWrite(
    ({ gradeId, body }: { gradeId: string; body?: { editRequestId: string } }) => approveGradeEdit(gradeId, body),
    { refreshes: STUDENT_VIEWS },
  );
