/** How far the answer key of an assessment is. */
export const PAPER_STATES = ['AWAITING_GRADES', 'MISSING', 'DRAFT', 'READY_TO_PUBLISH', 'PUBLISHED'] as const;

export type PaperState = (typeof PAPER_STATES)[number];

/** The answer key of an assessment: its questions with their solution. */
export type AssessmentPaper = { id: string; file: { originalName: string } };

/** An assessment of the current year, as the archivist sees it. */
export type PaperQueueItem = {
  assessmentId: string;
  title: string;
  date: string;
  state: PaperState;
  section: { name: string; grade?: { name: string } };
  subject: { name: string };
  assessmentType: { name: string };
  gradedCount: number;
  rosterCount: number;
  /** Every student of the section has a mark. */
  gradesComplete: boolean;
  paper: AssessmentPaper | null;
};

/** Of all assessments, whatever was asked for. */
export type PaperQueueTotals = {
  all: number;
  readyToPublish: number;
  missing: number;
  draft: number;
  published: number;
  awaitingGrades: number;
  /** What waits for the archivist. */
  actionable: number;
};

export type PapersQueue = { totals: PaperQueueTotals; items: PaperQueueItem[] };

export type QueueFilter = { state?: PaperState; sectionId?: string };

/** An answer key that a student may open. */
export type PublishedPaper = {
  paperId: string;
  /** Of the assessment, as are the names and the date. */
  title: string;
  subjectName: string;
  typeName: string;
  date: string;
  publishedAt: string | null;
  /** Later than `publishedAt` when the file was replaced since. */
  updatedAt: string;
};

export const DOCUMENT_SCOPES = ['ALL_STUDENTS', 'SECTION', 'STUDENTS'] as const;

/** Whom a general document is for. */
export type DocumentScope = (typeof DOCUMENT_SCOPES)[number];

export type StudentDocument = {
  id: string;
  title: string;
  description?: string;
  scope: DocumentScope;
  /** Of those for one section. */
  section?: { name: string; grade: { name: string } };
  _count: { recipients: number };
  createdAt: string;
  uploadedBy: { fullName: string };
  fileAsset: { sizeBytes: number };
};

/** What is sent beside the file. */
export type NewDocument = {
  title: string;
  description?: string;
  scope: DocumentScope;
  sectionId?: string;
  studentIds?: string[];
};

/** How many students a document can be for, when they are named one by one. */
export const MOST_RECIPIENTS = 200;
