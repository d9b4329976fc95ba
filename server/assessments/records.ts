/*
 * Defines what is stored for assessments, marks and edit requests, and builds the collections that
 * hold them. The records refer to each other by id: an edit request to its mark, a mark to its
 * assessment, an assessment to its type. The declaration at the end merges the collections into
 * Institute, so that type follows whatever assessmentRecords returns.
 */
import type { YmdDate } from '../../core/dates';
import type { AssessmentSettings, AssessmentType } from '../../features/assessments/records';
import { Collection } from '../collection';

export type AssessmentRecord = {
  id: string;
  title: string;
  date: YmdDate;
  maxScore: number;
  /** Who made it, or for whom it was made. */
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
  /** Starts the edit window. Later changes don't restart it. */
  enteredAt: string;
};

/** A teacher's request to change a mark after its edit window. */
export type EditRequestRecord = {
  id: string;
  markId: string;
  /**
   * The wanted score, copied to the mark on approval.
   */
  score: number;
  requestedBy: string;
  createdAt: string;
  /**
   * True from creation until the request is approved.
   */
  isPending: boolean;
};

/** The four types that every institute begins with. */
function standardTypes() {
  const types = new Collection<AssessmentType>('assessment-type', 'نوع التقييم غير موجود');
  const forTeachers = { inputMode: 'SCORE', defaultMaxScore: 20, teacherCanEnter: true } as const;
  const exam = { defaultMaxScore: 100, teacherCanEnter: false };
  types.add({
    ...forTeachers,
    id: 'type-recital',
    name: 'تسميع',
    weight: 0.1,
    inputMode: 'RATING',
    defaultMaxScore: 100,
    sortOrder: 1,
  });
  types.add({ ...forTeachers, id: 'type-oral', name: 'سبر', weight: null, defaultMaxScore: 10, sortOrder: 2 });
  types.add({ ...forTeachers, id: 'type-quiz', name: 'مذاكرة', weight: 0.3, sortOrder: 3 });
  // The order of the spreads matters: exam comes second, so its 100 and false replace the 20 and
  // true of forTeachers.
  types.add({ ...forTeachers, ...exam, id: 'type-exam', name: 'امتحان', weight: 0.5, sortOrder: 4 });
  return types;
}

/**
 * A function, so that each call builds collections of its own.
 */
export const assessmentRecords = () => ({
  assessmentTypes: standardTypes(),
  assessments: new Collection<AssessmentRecord>('assessment', 'التقييم غير موجود'),
  marks: new Collection<MarkRecord>('mark', 'العلامة غير موجودة'),
  editRequests: new Collection<EditRequestRecord>('edit-request', 'طلب التعديل غير موجود'),
  assessmentSettings: { editWindowHours: 48 } as AssessmentSettings,
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof assessmentRecords> {}
}
