/*
 * Maps reading, writing and deleting notes to requests under /behavioral-notes. A list arrives
 * wrapped in `data`, which callers unwrap; a single note, also the one returned by a creation or
 * an update, arrives bare.
 */
import { post, read, remove, update } from '../../core/http/calls';
import { path } from '../../core/http/path';
import type { BehavioralNote, NewNote, NoteBody, NoteFilter } from './records';

export const fetchBehavioralNotes = (filter?: NoteFilter) =>
  read<{ data: BehavioralNote[] }>('/behavioral-notes', filter);

export const fetchBehavioralNote = (id: string) => read<BehavioralNote>(path`/behavioral-notes/${id}`);

export const createBehavioralNote = (body: NewNote) => post<BehavioralNote>('/behavioral-notes', body);

export const updateBehavioralNote = (id: string, body: NoteBody) =>
  update<BehavioralNote>(path`/behavioral-notes/${id}`, body);

export const deleteBehavioralNote = (id: string) => remove(path`/behavioral-notes/${id}`);
