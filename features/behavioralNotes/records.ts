/** The values are also the labels that are shown. */
export const BEHAVIORAL_NOTE_CATEGORIES = ['إيجابية', 'سلبية', 'تحذير', 'تأخر/غياب سلوكي', 'أخرى'] as const;

export type NoteCategory = (typeof BEHAVIORAL_NOTE_CATEGORIES)[number];

export type BehavioralNote = {
  id: string;
  studentId: string;
  student: { fullName: string };
  /** The student's section when the note was written. */
  sectionId: string;
  section: { name: string };
  subjectId?: string | null;
  category: string;
  note: string;
  /** Servers may leave it out of notes that are visible. */
  visibleToGuardian?: boolean;
  /** The author's user id. */
  createdBy: string;
  createdAt: string;
};

export type NoteFilter = { studentId?: string; sectionId?: string; category?: string; limit?: number };

/** A subject that is left out stays as it was. */
export type NoteBody = { subjectId?: string; category: string; note: string; visibleToGuardian: boolean };

export type NewNote = NoteBody & { studentId: string; sectionId: string };
