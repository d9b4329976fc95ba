import type { YmdDate } from '../../core/dates';
import type { AssessmentSettings, AssessmentType } from '../../features/assessments/records';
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

export type MarkRecord = {
  id: string;
  assessmentId: string;
  studentId: string;
  score: number;
  /** The teacher may change it for some time from then on; a change doesn't begin that time anew. */
  enteredAt: string;
};

/** A teacher's wish to change a mark that is too old to be changed directly. */
export type EditRequestRecord = {
  id: string;
  markId: string;
  score: number;
  requestedBy: string;
  createdAt: string;
  isPending: boolean;
};

export const assessmentRecords = () => ({
  assessmentTypes: new Collection<AssessmentType>('assessment-type', 'نوع التقييم غير موجود'),
  assessments: new Collection<AssessmentRecord>('assessment', 'التقييم غير موجود'),
  marks: new Collection<MarkRecord>('mark', 'العلامة غير موجودة'),
  editRequests: new Collection<EditRequestRecord>('edit-request', 'طلب التعديل غير موجود'),
  assessmentSettings: { editWindowHours: 48 } as AssessmentSettings,
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof assessmentRecords> {}
}
