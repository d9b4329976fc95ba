/*
 * Declares which screens the academic administration has and which parameters each one takes, and
 * adds them to the app-wide route map. Screens and the navigation hook take their types from the
 * same list, so a wrong route name or parameter fails at compile time.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';

import type { DayOfWeek } from '../../core/weekdays';
import type { AcademicYear, ClassScheduleEntry, Grade, Section, Subject, TeachingAssignment } from './records';
import type { StudentRow } from '../students/records';

/**
 * Undefined means that a screen takes no parameters; a union with undefined means that they may be
 * left out. This has to stay a type alias, because an interface has no implicit index signature
 * and wouldn't fit React Navigation's parameter lists.
 */
export type AcademicAdminRoutes = {
  AcademicAdminMenu: undefined;
  YearStructure: { yearId?: string } | undefined;
  CreateYearWithGrades: undefined;
  SubjectsTeachers: undefined;
  AcademicYears: undefined;
  Grades: undefined;
  Sections: undefined;
  GradeSections: { grade: Grade };
  Subjects: undefined;
  TeachingAssignments: undefined;
  ClassSchedule: undefined;
  SectionDetail: { item: Section };
  /**
   * The ids are required, while the two names may be missing.
   */
  MoveStudent: {
    student: StudentRow;
    fromYearId: string;
    fromGradeId: string;
    fromGradeName?: string;
    fromSectionName?: string;
  };
  AssignStudents: undefined;
  CreateAcademicYear: undefined;
  CreateGrade: undefined;
  CreateSection: { presetGradeId?: string } | undefined;
  CreateSubject: undefined;
  CreateTeachingAssignment: { presetSubjectId?: string; presetTeacherId?: string } | undefined;
  /**
   * Either the whole preset or none: a section can't be given without its label and weekday.
   */
  CreateClassSchedule: LessonPreset | undefined;
  EditAcademicYear: { item: AcademicYear };
  EditGrade: { item: Grade };
  EditSection: { item: Section };
  EditSubject: { item: Subject };
  EditTeachingAssignment: { item: TeachingAssignment };
  EditClassSchedule: { item: ClassScheduleEntry };
};

/** Fixes the section and the weekday of a new lesson. */
export type LessonPreset = { presetSectionId: string; presetSectionLabel: string; presetDayOfWeek: DayOfWeek };

/** For components that don't get the `navigation` prop of their screen. */
export const useAcademicNavigation = () => useNavigation<NavigationProp<AcademicAdminRoutes>>();

declare module '../../core/navigation' {
  // Only an interface can be merged into the existing AllRoutes. A route name that another feature
  // declares with different parameters is a type error.
  interface AllRoutes extends AcademicAdminRoutes {}
}
