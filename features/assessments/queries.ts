/*
 * Holds the cache keys, queries and writes for assessments, their types, settings and marks. Reads
 * go through the keys below; writes go through `useWrite`, which is given the keys to refresh and,
 * for several of them, a `shows` step that puts the result straight into the cache. Marks for one
 * assessment are sent through `inTurn` under a shared key. A new query that displays marks or
 * assessments has to be covered by the refreshed keys, or it will go on showing old values after a
 * write.
 */
import { skipToken, useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';

import { showAnswer, showChanged, showRemoved } from '../../core/writes/cachedRecords';
import { cacheRoots } from '../../core/writes/cacheRoots';
import { inTurn } from '../../core/http/inTurn';
import { type RecordKind, ignoreNotFound, useCreation, useCurrent } from '../../core/writes/recordWrites';
import { useWrite } from '../../core/writes/useWrite';
import {
  approveGradeEdit,
  type AssessmentFilter,
  changeAssessmentType,
  createAssessment,
  createGradeEditRequest,
  deleteAssessment,
  deleteAssessmentType,
  fetchAssessmentGrades,
  fetchAssessments,
  fetchAssessmentSettings,
  fetchAssessmentTypes,
  submitGradesBulk,
  updateAssessment,
  updateAssessmentSettings,
  updateGrade,
  upsertAssessmentType,
} from './api';
import { kindsFromTypes } from './kinds';
import type { Assessment, AssessmentChange, AssessmentGrades, NewAssessment, SentMark } from './records';
import { DEFAULT_RATING_SCALE } from './rules';

/**
 * The query library matches keys by prefix, so `allAssessments` reaches every filtered list made
 * by `assessments`. Keep those first two parts equal.
 */
export const m6Keys = {
  types: ['m6', 'assessment-types'],
  settings: ['m6', 'assessment-settings'],
  allAssessments: ['m6', 'assessments'],
  // Absent filters become null, so the key keeps its length: only a section "s1" gives ['m6',
  // 'assessments', 's1', null].
  assessments: ({ sectionId, subjectId }: AssessmentFilter = {}) => [
    'm6',
    'assessments',
    sectionId ?? null,
    subjectId ?? null,
  ],
  assessmentGrades: (assessmentId: string) => ['m6', 'assessment-grades', assessmentId],
  // Includes the user, so that marks typed by two people for one assessment stay apart.
  typedMarks: (assessmentId: string, userId?: string) => ['m6', 'typed-marks', assessmentId, userId],
};

/**
 * Ten minutes, for types and settings. Code that needs the current list sooner must refetch it, as
 * the form for a new type does.
 */
const SELDOM_CHANGES_MS = 10 * 60_000;
const LIST_FRESH_MS = 30_000;

export const useAssessmentTypes = () =>
  useQuery({ queryKey: m6Keys.types, queryFn: fetchAssessmentTypes, staleTime: SELDOM_CHANGES_MS });

export const useAssessmentSettings = () =>
  useQuery({ queryKey: m6Keys.settings, queryFn: fetchAssessmentSettings, staleTime: SELDOM_CHANGES_MS });

/** The query for one list of assessments. */
export const assessmentsQuery = (filter?: AssessmentFilter) => ({
  queryKey: m6Keys.assessments(filter),
  queryFn: () => fetchAssessments(filter),
  staleTime: LIST_FRESH_MS,
});

export const useAssessments = (filter?: AssessmentFilter, { enabled = true } = {}) =>
  useQuery({ ...assessmentsQuery(filter), enabled });

/**
 * Without an id the query is skipped. The 'none' in its key only fills the place, as no request is
 * made under it.
 */
export const useAssessmentGrades = (assessmentId: string | undefined) =>
  useQuery({
    queryKey: m6Keys.assessmentGrades(assessmentId ?? 'none'),
    queryFn: assessmentId ? () => fetchAssessmentGrades(assessmentId) : skipToken,
  });

/** The assessment types as the screens show them. */
export function useKinds() {
  // `hasLoaded` looks at the data and not at the status, so it stays true when a later refetch
  // fails and the old types are still there.
  const { data, isLoading, isError, error, refetch } = useAssessmentTypes();
  const kinds = useMemo(() => kindsFromTypes(data), [data]);
  return { kinds, hasLoaded: data !== undefined, isLoading, isError, error, refetch };
}

/** The institute's rating scale, or the default one until it has loaded. */
export const useRatingScale = () => useAssessmentSettings().data?.ratingScale ?? DEFAULT_RATING_SCALE;

/** The queries that show a student's marks. */
const STUDENT_VIEWS = [cacheRoots.studentMarks];
/**
 * The places where a change to one assessment or its marks can be seen. It refreshes the grades of
 * that assessment alone, but all lists of assessments.
 */
const assessmentViews = (assessmentId: string) => [
  cacheRoots.studentMarks,
  m6Keys.allAssessments,
  m6Keys.assessmentGrades(assessmentId),
  cacheRoots.teacherFigures,
];

/**
 * Shared by adding and changing a type. Both answer with the type, which is put into the cached
 * list at once while the list is also refreshed.
 */
const useWriteType = (write: typeof upsertAssessmentType) =>
  useWrite(write, {
    refreshes: [m6Keys.types],
    shows: (cache, type) => showChanged(cache, m6Keys.types, type),
  });

export const useUpsertAssessmentType = () => useWriteType(upsertAssessmentType);

export const useChangeAssessmentType = () => useWriteType(changeAssessmentType);

export const useDeleteAssessmentType = () =>
  useWrite(ignoreNotFound(deleteAssessmentType), {
    refreshes: [m6Keys.types],
    // The deletion's own answer isn't needed. The id comes from the arguments of the call, so
    // callers must pass it even though they show only the name.
    shows: (cache, _, { id }) => showRemoved(cache, m6Keys.types, id),
  });

export const useUpdateAssessmentSettings = () =>
  useWrite(updateAssessmentSettings, {
    refreshes: [m6Keys.settings],
    shows: showAnswer(m6Keys.settings),
  });

/**
 * Describes to the shared creation and update hooks how this sort of record is listed, written and
 * compared.
 */
const assessments: RecordKind<Assessment, NewAssessment> = {
  lists: m6Keys.allAssessments,
  create: createAssessment,
  // Picks the three fields that may change, so that others in the given object, such as the
  // section, aren't sent.
  update: (id, { title, date, maxScore }) => updateAssessment(id, { title, date, maxScore }),
  remove: deleteAssessment,
  // Only these two fields are passed on, because the query hands its whole filter to
  // `fetchAssessments`.
  listOf: ({ sectionId, subjectId }) => assessmentsQuery({ sectionId, subjectId }),
  sameBy: ['title', 'date', 'maxScore'],
};

/**
 * Follows an opened assessment in the cached lists. Its fallback reads the mark sheet and keeps
 * just the assessment from it; the id is added by hand because that part of the sheet is typed
 * without one.
 */
export const useCurrentAssessment = (opened: { id: string } & AssessmentGrades['assessment']) =>
  useCurrent(m6Keys.allAssessments, opened, async ({ id }) => [
    { id, ...(await fetchAssessmentGrades(id)).assessment },
  ])!;

export const useCreateAssessment = () => useCreation(assessments);

/**
 * Merges the changed fields into both cached places, the lists and the open sheet, so that they
 * agree before the refresh. If no sheet is cached, the updater returns undefined and the cache is
 * left alone.
 */
export const useUpdateAssessment = () =>
  useWrite(({ id, body }: { id: string; body: AssessmentChange }) => updateAssessment(id, body), {
    refreshes: ({ id }) => assessmentViews(id),
    // The list isn't on screen, so the write doesn't wait for it.
    shows: (cache, _, { id, body }) => {
      showChanged(cache, m6Keys.allAssessments, { id, ...body });
      cache.setQueryData<AssessmentGrades>(
        m6Keys.assessmentGrades(id),
        (sheet) => sheet && { ...sheet, assessment: { ...sheet.assessment, ...body } },
      );
    },
    endsRefreshed: true,
  });

interface SheetToSave {
  assessmentId: string;
  /**
   * What is sent if `update` supplies nothing newer.
   */
  body: { grades: SentMark[] };
  /** Brings the marks up to date once those that were saved before have been sent. */
  update?: () => Promise<SentMark[]>;
}

/**
 * The key contains the assessment's id, so saves of one sheet share a queue and those of different
 * sheets don't wait for each other.
 */
const submitInTurn = ({ assessmentId, body, update }: SheetToSave) =>
  inTurn(
    `marks ${assessmentId}`,
    async (grades = body.grades) => {
      await submitGradesBulk(assessmentId, { grades });
      // Returns the marks that were really sent. `update` may have replaced those in `body`, and
      // the cache must show what the server received.
      return grades;
    },
    update,
  );

export const useSubmitGradesBulk = (about?: string) =>
  useWrite(submitInTurn, {
    about,
    refreshes: ({ assessmentId }) => assessmentViews(assessmentId),
    // Writes the sent marks into the cached sheet, then derives the count for the lists from the
    // merged sheet. Marks that weren't part of this save therefore count too.
    shows: (cache, grades, { assessmentId }) => {
      // Looked up by student, so the order of the sent marks doesn't matter. If a student occurs
      // twice, the last score wins.
      const sent = new Map(grades.map(({ studentId, score }) => [studentId, score]));
      // A student who wasn't sent keeps the score they had. With A at 12 and B at 7, sending 0 for
      // A gives A 0 and B 7: 0 isn't nullish, so `??` lets it through.
      const sheet = cache.setQueryData<AssessmentGrades>(
        m6Keys.assessmentGrades(assessmentId),
        (before) =>
          before && {
            ...before,
            entries: before.entries.map((entry) => ({ ...entry, score: sent.get(entry.student.id) ?? entry.score })),
          },
      );
      // Compares with null, so that a score of 0 counts as graded. Without a cached sheet there is
      // nothing to count, and the lists wait for the refresh.
      const gradedCount = sheet?.entries.filter(({ score }) => score != null).length;
      if (sheet) showChanged(cache, m6Keys.allAssessments, { id: assessmentId, gradedCount });
    },
  });

/** `leave` closes the mark sheet before its query is removed: while open it would refetch the deleted assessment. */
export const useDeleteAssessment = (leave: () => void) =>
  useWrite(ignoreNotFound(deleteAssessment), {
    refreshes: [cacheRoots.studentMarks, m6Keys.allAssessments, cacheRoots.teacherFigures],
    // The sheet's key isn't among those refreshed above, as it is in `assessmentViews`: the sheet
    // of a deleted assessment is removed here instead of being fetched again.
    shows: (cache, _, id) => {
      leave();
      showRemoved(cache, m6Keys.allAssessments, id);
      cache.removeQueries({ queryKey: m6Keys.assessmentGrades(id) });
    },
  });

/**
 * Refreshes the students' marks alone; the sheet of the assessment isn't among the keys, as the
 * call knows only the grade's id.
 */
export const useUpdateGrade = () =>
  useWrite(({ gradeId, body }: { gradeId: string; body: object }) => updateGrade(gradeId, body), {
    refreshes: STUDENT_VIEWS,
  });

/**
 * A request by itself changes no mark, so no query is refreshed.
 */
export const useCreateGradeEditRequest = () =>
  useWrite(({ gradeId, body }: { gradeId: string; body: object }) => createGradeEditRequest(gradeId, body), {
    refreshes: [],
  });

/**
 * Refreshes the students' marks, unlike creating a request, since approving one can change a mark.
 * `body` may be left out, and then no request is named.
 */
export const useApproveGradeEdit = () =>
  useWrite(
    ({ gradeId, body }: { gradeId: string; body?: { editRequestId: string } }) => approveGradeEdit(gradeId, body),
    { refreshes: STUDENT_VIEWS },
  );
