/** The status of an assessment's answer key. */
export const PAPER_STATES = ['AWAITING_GRADES', 'MISSING', 'DRAFT', 'READY_TO_PUBLISH', 'PUBLISHED'] as const;

export type PaperState = (typeof PAPER_STATES)[number];

/** The answer key of an assessment: the questions with their solutions. */
export type AssessmentPaper = { id: string; file: { originalName: string } };

/** An assessment of the current school year, as the archivist sees it. */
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
  /** Whether every student of the section has a mark. */
  gradesComplete: boolean;
  paper: AssessmentPaper | null;
};

/** Totals of all assessments, whatever the filter. */
export type PaperQueueTotals = {
  all: number;
  readyToPublish: number;
  missing: number;
  draft: number;
  published: number;
  awaitingGrades: number;
  /** The number of assessments that the archivist can act on. */
  actionable: number;
};

export type PapersQueue = { totals: PaperQueueTotals; items: PaperQueueItem[] };

export type QueueFilter = { state?: PaperState; sectionId?: string };

/** An answer key that a student can open. */
export type PublishedPaper = {
  paperId: string;
  /** The title, names and date are the assessment's. */
  title: string;
  subjectName: string;
  typeName: string;
  date: string;
  publishedAt: string | null;
  /** Later than `publishedAt` if the file has been replaced. */
  updatedAt: string;
};

export const DOCUMENT_SCOPES = ['ALL_STUDENTS', 'SECTION', 'STUDENTS'] as const;

/** Who can see a document. */
export type DocumentScope = (typeof DOCUMENT_SCOPES)[number];

export type StudentDocument = {
  id: string;
  title: string;
  description?: string;
  scope: DocumentScope;
  /** Only for documents of a single section. */
  section?: { name: string; grade?: { name: string } };
  /** Only for documents of individual students. */
  _count?: { recipients: number };
  createdAt: string;
  uploadedBy: { fullName: string };
  fileAsset: { sizeBytes: number };
};

/** The form fields that are sent with the file. */
export type NewDocument = {
  title: string;
  description?: string;
  scope: DocumentScope;
  sectionId?: string;
  studentIds?: string[];
};

/** The server's limit for a document that is shared with individual students. */
export const MOST_RECIPIENTS = 200;
