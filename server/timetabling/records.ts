import type {
  AvailabilityBody,
  GradeSubjectLoad,
  SubjectLoad,
  TimetablePlan,
  TimetableSettings,
} from '../../features/timetabling/records';
import { Collection } from '../collection';

/** The settings of a school that hasn't saved any. */
export const defaultSettings: TimetableSettings = {
  workingDays: [0, 1, 2, 3, 4],
  dayStartTime: '08:00',
  periodDurationMinutes: 45,
  periodsPerDay: 7,
  defaultMaxSubjectPerDay: 1,
  breaks: [],
};

export const timetablingRecords = () => ({
  timetableSettings: new Collection<TimetableSettings & { id: string }>('timetable-settings'),
  /** The ids are those of the teachers' accounts. */
  teacherHours: new Collection<AvailabilityBody & { id: string }>('teacher-hours'),
  gradeLoads: new Collection<GradeSubjectLoad & { id: string }>('grade-load'),
  /** Loads of single sections, which replace those of their grade. */
  sectionLoads: new Collection<SubjectLoad & { id: string; sectionId: string }>('section-load'),
  timetablePlans: new Collection<TimetablePlan>('plan', 'الخطة غير موجودة'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof timetablingRecords> {}
}
