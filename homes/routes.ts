import type { SectionDetailParams } from './admin/RankedSections';

/** The features' own navigators. */
type Navigators =
  | 'AcademicAdmin'
  | 'AssessmentsAdmin'
  | 'AttendanceAdmin'
  | 'Calendar'
  | 'Finance'
  | 'GateDevicesAdmin'
  | 'Reports'
  | 'TimetablingAdmin';

type Plain =
  'MyPayroll' | 'MyStaffPayroll' | 'NotificationPreferences' | 'Office' | 'SecretaryActingAdmin' | 'Security' | 'Study';

/** What the homes add to the features' routes, as far as it is opened by name. */
export type HomeRoutes = Record<Navigators | Plain, undefined> & {
  AdminSectionDetail: SectionDetailParams;
  SecretaryPeople: { view?: 'students' | 'accounts' } | undefined;
  StudentTabs: { studentId?: string } | undefined;
  Record: { view: 'grades' | 'attendance' } | undefined;
  Timetable: { studentId?: string } | undefined;
};

declare module '../core/navigation' {
  interface AllRoutes extends HomeRoutes {}
}
