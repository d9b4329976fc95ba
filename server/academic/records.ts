/*
 * Defines how academic data is stored and creates its collections. The stored types leave out what
 * is worked out for display, and the collections become properties of the institute through the
 * type declaration at the end.
 */
import type { AcademicYear, ClassScheduleEntry, Grade, Section, Subject } from '../../features/academic/records';
import { Collection } from '../collection';

export type YearRecord = AcademicYear & {
  /** A year being prepared is neither active nor archived. */
  isArchived: boolean;
};

/**
 * The number of students is counted when a section is shown, so it cannot go stale.
 */
export type SectionRecord = Omit<Section, 'studentCount'>;

export type AssignmentRecord = { id: string; teacherId: string; subjectId: string; sectionId: string };

export type LessonRecord = Omit<ClassScheduleEntry, 'subject' | 'section' | 'teacher'>;

/**
 * A function, so that each call makes new collections and institutes need not share any.
 */
export const academicRecords = () => ({
  years: new Collection<YearRecord>('year', 'السنة الدراسية غير موجودة'),
  grades: new Collection<Grade>('grade', 'الصف غير موجود'),
  sections: new Collection<SectionRecord>('section', 'الشعبة غير موجودة'),
  subjects: new Collection<Subject>('subject', 'المادة غير موجودة'),
  assignments: new Collection<AssignmentRecord>('assignment', 'إسناد التدريس غير موجود'),
  lessons: new Collection<LessonRecord>('lesson', 'الحصة غير موجودة'),
});

/**
 * Takes the types from the function above, so a collection added there is known on Institute too.
 */
declare module '../institute' {
  interface Institute extends ReturnType<typeof academicRecords> {}
}
