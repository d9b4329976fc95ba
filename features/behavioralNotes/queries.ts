/*
 * Connects the API calls for notes to the query cache: keys and hooks for reading, and hooks that
 * create, update and delete. The keys begin with the two parts of `m7Keys.all`, so a match on that
 * prefix reaches lists, single notes and the notes of a student. `notes` describes the record to
 * the shared helpers for creations and removals; updates go through `useWrite` directly.
 */
import { skipToken, useQuery } from '@tanstack/react-query';

import { showChanged } from '../../core/writes/cachedRecords';
import { type RecordKind, useCreation, useCurrent, useRemoval } from '../../core/writes/recordWrites';
import { useWrite } from '../../core/writes/useWrite';
import {
  createBehavioralNote,
  deleteBehavioralNote,
  fetchBehavioralNote,
  fetchBehavioralNotes,
  updateBehavioralNote,
} from './api';
import type { BehavioralNote, NewNote, NoteBody, NoteFilter } from './records';

export const m7Keys = {
  all: ['m7', 'behavioral-notes'],
  // A list with another filter is another entry: a student's latest 50 notes and their list
  // without a limit are cached apart.
  list: (filter: NoteFilter = {}) => ['m7', 'behavioral-notes', 'list', filter],
  detail: (id: string) => ['m7', 'behavioral-notes', 'detail', id],
  student: (studentId?: string | null) => ['m7', 'behavioral-notes', 'student', studentId ?? null],
};

const notesOf = async (filter?: NoteFilter) => (await fetchBehavioralNotes(filter)).data;

const notesQuery = (filter?: NoteFilter) => ({ queryKey: m7Keys.list(filter), queryFn: () => notesOf(filter) });

export const useBehavioralNotes = (filter?: NoteFilter) => useQuery(notesQuery(filter));

/**
 * Without an id, `skipToken` keeps the query from running.
 */
export const useBehavioralNote = (id: string | undefined) =>
  useQuery({ queryKey: m7Keys.detail(id ?? ''), queryFn: id ? () => fetchBehavioralNote(id) : skipToken });

/** A student's latest notes. */
export const useStudentBehavioralNotes = (studentId: string | undefined, limit = 5) =>
  useQuery({
    queryKey: m7Keys.student(studentId),
    queryFn: studentId ? () => notesOf({ studentId, limit }) : skipToken,
  });

const notes: RecordKind<BehavioralNote, NewNote> = {
  lists: m7Keys.all,
  create: createBehavioralNote,
  // The student and section are not sent, as an update doesn't move a note.
  update: (id, { subjectId, category, note, visibleToGuardian }) =>
    updateBehavioralNote(id, { subjectId, category, note, visibleToGuardian }),
  remove: deleteBehavioralNote,
  // Sets no limit, so older notes are asked for too. The key equals that of the prefetch in
  // `useCreateBehavioralNote`, which lets both share one entry.
  listOf: ({ studentId }) => notesQuery({ studentId }),
  sameBy: ['sectionId', 'subjectId', 'category', 'note'],
  about: ({ studentId }) => studentId,
};

export const useCurrentBehavioralNote = (opened?: BehavioralNote) =>
  useCurrent(m7Keys.all, opened, ({ studentId }) => notesOf({ studentId }));

/** If the student is known, the notes are prefetched while the new one is being written: sending needs the list. */
export function useCreateBehavioralNote(studentId?: string, studentName?: string) {
  useQuery({ ...notesQuery({ studentId }), enabled: !!studentId });
  return useCreation(notes, studentName);
}

export const useUpdateBehavioralNote = () =>
  useWrite(({ id, body }: { id: string; body: NoteBody }) => updateBehavioralNote(id, body), {
    refreshes: [m7Keys.all],
    shows: (cache, _, { id, body }) => showChanged(cache, m7Keys.all, { id, ...body }),
  });

export const useDeleteBehavioralNote = () => useRemoval(notes);
