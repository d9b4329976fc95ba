import type { YmdDate } from '../../core/dates';

export type AssessmentType = {
  id: string;
  /** Unique within the institute; it never changes. */
  name: string;
  /** A number out of the assessment's maximum, or a level of the rating scale. */
  inputMode: 'SCORE' | 'RATING';
  defaultMaxScore: number;
  /** The share in a student's average, from 0 to 1; null until it is set. */
  weight: number | null;
  /** Otherwise only the secretary enters the marks. */
  teacherCanEnter: boolean;
  sortOrder: number;
};

/** An upsert: the server updates the type with this name, or creates it. */
export type AssessmentTypeBody = Pick<AssessmentType, 'name'> & Partial<Omit<AssessmentType, 'id' | 'name'>>;

export type RatingLevel = {
  key: string;
  label: string;
  /** Saved as the mark when the level is chosen. */
  score: number;
  /** The lowest score that still belongs to the level. */
  min: number;
  /** "#rrggbb" */
  color: string;
};

export type AssessmentSettings = {
  /** How long after a mark was entered its teacher may still change it. */
  editWindowHours: number;
  /** From the highest level down. */
  ratingScale?: RatingLevel[] | null;
};

export type Assessment = {
  id: string;
  title: string;
  /** Its first ten characters are the day. */
  date: string;
  maxScore: number;
  /** The user id of the teacher whose assessment it is. */
  teacherId: string;
  section: { id: string; name: string };
  subject: { name: string };
  assessmentType: { name: string };
  /** How many of the section's students have a mark, and how many there are. */
  gradedCount: number;
  rosterCount: number;
};

export type NewAssessment = {
  /** Only when a secretary acts for the teacher. */
  teacherId?: string;
  subjectId: string;
  sectionId: string;
  assessmentTypeId: string;
  title: string;
  date: YmdDate;
  maxScore: number;
};

/** `maxScore` is left out for a rating, whose maximum is fixed. */
export type AssessmentChange = { title: string; date: YmdDate; maxScore?: number };

/** One row of a mark sheet. */
export type GradeEntry = {
  student: { id: string; fullName: string; academicNumber?: string | null };
  score?: number | null;
};

/** The mark sheet of one assessment, with the section's active students. */
export type AssessmentGrades = {
  assessment: { title: string; date: string; maxScore: number };
  entries: GradeEntry[];
};

export type SentMark = { studentId: string; score: number };

/** A mark after an approved change. */
export type ApprovedMark = { id: string; score: number };
