/*
 * Ties each timetable screen to its params and merges them into the app's `AllRoutes`, so a screen
 * typed with `TimetablingScreenProps` gets its own `route` and `navigation` types.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

/** The timetable's screens with their params. */
export type TimetablingRoutes = {
  TimetableHome: undefined;
  TimetableSettings: undefined;
  TeacherAvailabilityList: undefined;
  TeacherAvailabilityEdit: { teacherId: string; teacherName?: string };
  Curriculum: { gradeId?: string } | undefined;
  SectionCurriculum: { sectionId: string; sectionName?: string };
  /**
   * Without params, or with an empty `gradeIds`, the screen starts with no grade selected, which
   * stands for the whole school.
   */
  Generate: { gradeIds?: string[]; inheritLocksFromPlanId?: string } | undefined;
  PlanView: { planId: string; focusEntryId?: string };
  PlanEdit: { planId: string };
  PlansList: undefined;
};

export type TimetablingScreenProps<Name extends keyof TimetablingRoutes> = NativeStackScreenProps<
  TimetablingRoutes,
  Name
>;

declare module '../../core/navigation' {
  interface AllRoutes extends TimetablingRoutes {}
}
