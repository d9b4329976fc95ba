/*
 * Binds the academic records to the shared write hooks. A RecordKind names the requests for a kind
 * of record, its lists and the other caches that a write makes stale; useCreation, useChange and
 * useRemoval turn it into hooks. Missing grades and sections are created in bulk through
 * createMissing, which works on freshly read rows instead of the cache. Activating or archiving a
 * year goes through useYearSwitch, because it affects far more than the list of years.
 */
import { cacheRoots } from '../../core/cacheRoots';
import { getErrorStatus } from '../../core/http/errors';
import { type RecordKind, useChange, useCreation, useRemoval } from '../../core/recordWrites';
import { useWrite } from '../../core/useWrite';
import {
  activateAcademicYear,
  archiveAcademicYear,
  createAcademicYear,
  createClassScheduleEntry,
  createGrade,
  createSection,
  createSubject,
  createTeachingAssignment,
  deleteAcademicYear,
  deleteClassScheduleEntry,
  deleteGrade,
  deleteSection,
  deleteSubject,
  deleteTeachingAssignment,
  fetchAcademicYears,
  fetchClassSchedule,
  fetchGrades,
  fetchSections,
  fetchSubjects,
  fetchTeachingAssignments,
  updateAcademicYear,
  updateClassScheduleEntry,
  updateGrade,
  updateSection,
  updateSubject,
  updateTeachingAssignment,
} from './api';
import { m2Keys } from './queries';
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
} from './records';
import { findGradeByName, nextGradeOrder } from './rules';
import { sectionOptionKeys } from './sectionOptions';

/** Built from grades and sections by other features. */
const SECTION_OPTIONS = Object.values(sectionOptionKeys);

const years: RecordKind<AcademicYear, AcademicYearBody> = {
  lists: m2Keys.academicYears,
  create: createAcademicYear,
  update: updateAcademicYear,
  remove: deleteAcademicYear,
  listOf: () => ({ queryKey: m2Keys.academicYears, queryFn: fetchAcademicYears }),
};

/**
 * Section options carry the name and order of their grade, so a renamed or reordered grade would
 * keep its old label and place in pickers if they weren't refreshed.
 */
const grades: RecordKind<Grade, GradeBody> = {
  lists: m2Keys.grades,
  refreshes: [m2Keys.allSections, ...SECTION_OPTIONS],
  create: createGrade,
  update: updateGrade,
  remove: deleteGrade,
  listOf: () => ({ queryKey: m2Keys.grades, queryFn: fetchGrades }),
  // Its order changes with each grade that is put before it.
  sameBy: ['name'],
};

const sections: RecordKind<Section, SectionBody> = {
  lists: m2Keys.allSections,
  refreshes: [m2Keys.grades, ...SECTION_OPTIONS],
  create: createSection,
  update: updateSection,
  remove: deleteSection,
  // The key and the request take the same grade and year. If they differed, the cache would hold
  // the rows of one list under the key of another.
  listOf: ({ gradeId, academicYearId }) => ({
    queryKey: m2Keys.sections(gradeId, academicYearId),
    queryFn: () => fetchSections(gradeId, academicYearId),
  }),
};

const subjects: RecordKind<Subject, SubjectBody> = {
  lists: m2Keys.subjects,
  create: createSubject,
  update: updateSubject,
  remove: deleteSubject,
  listOf: () => ({ queryKey: m2Keys.subjects, queryFn: fetchSubjects }),
  // The first letters make the code: two names may share one.
  sameBy: ['code', 'name'],
};

const teachingAssignments: RecordKind<TeachingAssignment, TeachingAssignmentBody> = {
  lists: m2Keys.allTeachingAssignments,
  create: createTeachingAssignment,
  update: updateTeachingAssignment,
  remove: deleteTeachingAssignment,
  listOf: ({ sectionId }) => ({
    queryKey: m2Keys.teachingAssignments({ sectionId }),
    queryFn: () => fetchTeachingAssignments({ sectionId }),
  }),
};

/**
 * The lists cover the boards of all sections, because moving a lesson from one section to another
 * changes two of them.
 */
const lessons: RecordKind<ClassScheduleEntry, ClassScheduleBody> = {
  lists: m2Keys.allClassSchedules,
  refreshes: [m2Keys.allTeachingAssignments],
  create: createClassScheduleEntry,
  update: updateClassScheduleEntry,
  remove: deleteClassScheduleEntry,
  // Only the section narrows the list; a lesson is looked for among all days and teachers of that
  // section.
  listOf: ({ sectionId }) => ({
    queryKey: m2Keys.classSchedule({ sectionId }),
    queryFn: () => fetchClassSchedule({ sectionId }),
  }),
};

/**
 * These hooks add nothing of their own: what a write sends and refreshes is decided in the record
 * kind above.
 */
export const useCreateAcademicYear = () => useCreation(years);
export const useUpdateAcademicYear = () => useChange(years);
export const useDeleteAcademicYear = () => useRemoval(years);

export const useCreateGrade = () => useCreation(grades);
export const useUpdateGrade = () => useChange(grades);
export const useDeleteGrade = () => useRemoval(grades);

export const useCreateSection = () => useCreation(sections);
export const useUpdateSection = () => useChange(sections);
export const useDeleteSection = () => useRemoval(sections);

/** Creates the grades that are missing and returns them all. */
export const useCreateMissingGrades = () =>
  useWrite(
    (names: string[]) =>
      createMissing(names, fetchGrades, findGradeByName, (name, grades) =>
        createGrade({ name, order: nextGradeOrder(grades) }),
      ),
    { refreshes: [m2Keys.grades] },
  );

/** Creates the sections of one year that are missing and returns all of the year. */
export const useCreateMissingSections = (academicYearId = '') =>
  useWrite(
    ({ sections, onCreated }: { sections: NewSection[]; onCreated: (all: Section[]) => void }) =>
      createMissing(
        sections,
        () => fetchSections(undefined, academicYearId),
        (all, { gradeId, name }) => all.find((section) => section.gradeId === gradeId && section.name === name),
        (section) => createSection({ ...section, academicYearId }),
        onCreated,
      ),
    { refreshes: [m2Keys.allSections, ...SECTION_OPTIONS] },
  );

/**
 * The year is left out because useCreateMissingSections adds the same one to every section.
 */
type NewSection = Pick<Section, 'gradeId' | 'name'>;

/**
 * Creates one record after the other, so that a retry after a failure sends only what is still missing. A request that
 * the browser has repeated by itself is refused with 409: the record is there then.
 */
async function createMissing<Wanted, Row>(
  wanted: readonly Wanted[],
  read: () => Promise<Row[]>,
  find: (all: Row[], wanted: Wanted) => Row | undefined,
  create: (wanted: Wanted, all: Row[]) => Promise<Row>,
  onCreated?: (all: Row[]) => void,
) {
  // Reading first is what makes a retry short: records created before an earlier failure are found
  // and skipped.
  let all = await read();
  for (const one of wanted) {
    // The search includes rows created in this run, so a section listed twice with the same grade
    // and name is created once.
    if (!find(all, one)) {
      try {
        // The new row joins the list before the next creation, so the order of a second new grade
        // is worked out with the first one included. Copying the list leaves those already handed
        // to onCreated unchanged.
        all = [...all, await create(one, all)];
      } catch (failure) {
        // Any other failure ends the run. What has been created by then stays, and the remaining
        // records aren't tried.
        if (getErrorStatus(failure) !== 409) throw failure;
        all = await read();
        // A 409 without a matching row is a conflict with something else, so the first failure is
        // passed on.
        if (!find(all, one)) throw failure;
      }
    }
    // Also called for a record that was there already, so the caller hears of each wanted record
    // in turn. With [A, B] and A present, it gets [A] and then [A, B].
    onCreated?.(all);
  }
  // If nothing is wanted, this is simply the list as read, and onCreated hasn't been called.
  return all;
}

export const useCreateSubject = () => useCreation(subjects);
export const useUpdateSubject = () => useChange(subjects);
export const useDeleteSubject = () => useRemoval(subjects);

export const useCreateTeachingAssignment = () => useCreation(teachingAssignments);
export const useUpdateTeachingAssignment = () => useChange(teachingAssignments);
export const useDeleteTeachingAssignment = () => useRemoval(teachingAssignments);

/**
 * Class schedule hooks write single lessons, not a whole timetable.
 */
export const useCreateClassSchedule = () => useCreation(lessons);
export const useUpdateClassSchedule = () => useChange(lessons);
export const useDeleteClassSchedule = () => useRemoval(lessons);

/**
 * useYearSwitch is a constant declared further down. That works because it is only read when a
 * component calls the hook, after the module has loaded.
 */
export const useActivateAcademicYear = () => useYearSwitch(activateAcademicYear);
export const useArchiveAcademicYear = () => useYearSwitch(archiveAcademicYear);

/**
 * Both switches change which year is active, or may do so, and thereby what lists without an
 * explicit year contain. Refreshing alone keeps old rows until new ones arrive; resetting drops
 * them at once and refetches the queries in use. Only keys ending in "active" are reset, so lists
 * of a year chosen by its id stay on screen while they are refetched.
 */
const useYearSwitch = (switchYear: typeof activateAcademicYear) =>
  useWrite(switchYear, {
    refreshes: [
      m2Keys.all,
      cacheRoots.students,
      cacheRoots.users,
      cacheRoots.reports,
      cacheRoots.assessments,
      cacheRoots.finance,
      cacheRoots.calendar,
    ],
    // Otherwise the lists of the former year would be on show until they are refetched.
    shows: (cache) =>
      void cache.resetQueries({ queryKey: m2Keys.all, predicate: ({ queryKey }) => queryKey.at(-1) === 'active' }),
    endsRefreshed: true,
  });
