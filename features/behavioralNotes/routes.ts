/*
 * Declares the params of the list and of the form, and merges them into the app's `AllRoutes` for
 * typed navigation; both screens can also open without params.
 */
import type { BehavioralNote } from './records';

export type NoteRoutes = {
  BehavioralNotes: { studentId?: string; sectionId?: string; fullName?: string } | undefined;
  BehavioralNoteForm:
    | { note?: BehavioralNote; studentId?: string; sectionId?: string; studentName?: string; sectionName?: string }
    | undefined;
};

declare module '../../core/navigation' {
  interface AllRoutes extends NoteRoutes {}
}
