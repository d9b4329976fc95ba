import type { YmdDate } from '../../core/dates';
import type { AssessmentType } from '../../features/assessments/records';
import { Collection } from '../collection';

export type AssessmentRecord = {
  id: string;
  title: string;
  date: YmdDate;
  maxScore: number;
  /** Whom it belongs to. */
  teacherId: string;
  sectionId: string;
  subjectId: string;
  assessmentTypeId: string;
};

export type MarkRecord = { id: string; assessmentId: string; studentId: string; score: number };

export const assessmentRecords = () => ({
  assessmentTypes: new Collection<AssessmentType>('assessment-type', 'نوع التقييم غير موجود'),
  assessments: new Collection<AssessmentRecord>('assessment', 'التقييم غير موجود'),
  marks: new Collection<MarkRecord>('mark', 'العلامة غير موجودة'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof assessmentRecords> {}
}
