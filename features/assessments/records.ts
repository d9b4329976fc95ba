export type AssessmentType = {
  id: string;
  /** Unique within the institute; it never changes. */
  name: string;
  /** A number out of the assessment's maximum, or a level of the rating scale. */
  inputMode: 'SCORE' | 'RATING';
  defaultMaxScore: number;
  /** Of a student's average, from 0 to 1; null until it is set. */
  weight: number | null;
  /** Otherwise only the secretary enters the marks. */
  teacherCanEnter: boolean;
  sortOrder: number;
};
