/*
 * Lets staff write, change and delete notes on students, and guardians read those shared with
 * them. Reads go through one filter made for the caller; changes and deletions first go through a
 * check of who wrote the note. Each write then updates the collection, the guardians'
 * notifications and the audit log in turn. Notifications follow the note's visibility: they are
 * sent when it becomes visible and withdrawn when it is hidden or deleted.
 */
import { z } from 'zod';
import { BEHAVIORAL_NOTE_CATEGORIES, type BehavioralNote } from '../../features/behavioralNotes/records';
import { ownSectionIds, requireSection } from '../access';
import { activeYearOf, yearOf } from '../academic/years';
import type { Api } from '../api';
import { audit } from '../audit';
import { type Caller, office } from '../caller';
import type { Institute } from '../institute';
import { notify, withdraw } from '../notifications/notify';
import { newestFirst, pageQuery } from '../paging';
import { conflict, forbidden } from '../refusal';
import { childrenOf, isSameChild } from '../students/families';
import type { NoteRecord } from './records';

const MODULE = 'الملاحظات السلوكية';
const writers = [...office, 'TEACHER' as const];

const listQuery = pageQuery.extend({
  studentId: z.string().optional(),
  sectionId: z.string().optional(),
  category: z.string().optional(),
});
/**
 * What an update may change. Student and section are added for new notes only, so a note stays
 * with the student and section it was written for.
 */
const noteBody = z.object({
  subjectId: z.string().optional(),
  category: z.enum(BEHAVIORAL_NOTE_CATEGORIES, 'اختر فئة الملاحظة'),
  note: z.string().trim().min(1, 'اكتب نصّ الملاحظة'),
  visibleToGuardian: z.boolean(),
});
const newBody = noteBody.extend({ studentId: z.string(), sectionId: z.string() });

export function noteRoutes(api: Api): void {
  api.get('/behavioral-notes', { for: [...writers, 'GUARDIAN'], query: listQuery }, (caller, { query }) => {
    const { studentId, sectionId, category, limit } = query;
    const { institute } = caller;
    // If no year is active, the id is undefined and matches no note, so the list is empty.
    const year = activeYearOf(institute);
    // Made once per request, since it looks up the caller's children or sections, which needn't be
    // repeated for each note.
    const maySee = readerOf(caller);
    const wanted = institute.behavioralNotes
      .all()
      .filter((note) => note.academicYearId === year?.id && maySee(note))
      .filter((note) => !studentId || isSameChild(institute, note.studentId, studentId))
      .filter((note) => !sectionId || note.sectionId === sectionId)
      .filter((note) => !category || note.category === category);
    // Sorting comes before the cut, so a limit of 20 gives the 20 newest notes.
    return {
      data: newestFirst(wanted)
        .slice(0, limit)
        .map((note) => noteShown(institute, note)),
    };
  });

  api.get('/behavioral-notes/:id', { for: [...writers, 'GUARDIAN'] }, (caller, { id }) => {
    // Unlike the list, this doesn't look at the year, so a note of a former year can still be
    // opened by its id.
    const note = caller.institute.behavioralNotes.get(id);
    if (!readerOf(caller)(note)) throw forbidden();
    return noteShown(caller.institute, note);
  });

  api.post('/behavioral-notes', { for: writers, body: newBody }, (caller, { body, reply }) => {
    const { account, institute } = caller;
    const { behavioralNotes, students, subjects, clock } = institute;
    // Comes before the student's section is compared, so a teacher is refused for a section that
    // isn't theirs whoever the student is.
    const section = requireSection(caller, body.sectionId);
    const { fullName, sectionId } = students.get(body.studentId);
    if (sectionId !== body.sectionId) throw conflict(`${fullName} ليس من طلاب هذه الشعبة`);
    // The result isn't used; the lookup serves to check the id before anything is stored.
    if (body.subjectId) subjects.get(body.subjectId);
    // The active year takes precedence over the section's own, which is used only when no year is
    // active. A note about a section of last year therefore counts for the present one.
    const after = behavioralNotes.add({
      ...body,
      subjectId: body.subjectId ?? null,
      academicYearId: (activeYearOf(institute) ?? yearOf(institute, section)).id,
      createdBy: account.id,
      createdAt: clock.now().toISOString(),
    });
    if (after.visibleToGuardian) tellGuardians(institute, after);
    audit(caller, MODULE, 'إضافة', { after });
    reply.code(201);
    return noteShown(institute, after);
  });

  api.patch('/behavioral-notes/:id', { for: writers, body: noteBody }, (caller, { id, body }) => {
    const { institute } = caller;
    const before = ownNote(caller, id);
    if (body.subjectId) institute.subjects.get(body.subjectId);
    const after = institute.behavioralNotes.change(id, body);
    // Only the step from hidden to visible notifies. Editing a note that is already shared sends
    // nothing, even if its text has changed.
    if (after.visibleToGuardian && !before.visibleToGuardian) tellGuardians(institute, after);
    // Runs whenever the saved note is hidden, also if the guardians were never told of it.
    if (!after.visibleToGuardian) withdraw(institute, id);
    audit(caller, MODULE, 'تعديل', { before, after });
    return noteShown(institute, after);
  });

  api.delete('/behavioral-notes/:id', { for: writers }, (caller, { id }) => {
    // Must precede the removal: it checks the writer, and the audit entry needs the record as it
    // was.
    const before = ownNote(caller, id);
    caller.institute.behavioralNotes.remove(id);
    withdraw(caller.institute, id);
    audit(caller, MODULE, 'حذف', { before });
  });
}

/**
 * Returns a filter for the notes that the caller may read: teachers those of their sections, guardians those shared
 * with them.
 */
function readerOf(caller: Caller): (note: NoteRecord) => boolean {
  const { account, institute } = caller;
  if (account.role === 'GUARDIAN') {
    const children = childrenOf(institute, account.id);
    // Both conditions must hold, so an unshared note is refused even to the child's own guardian,
    // and a guardian without linked children can read none.
    return ({ studentId, visibleToGuardian }) =>
      visibleToGuardian && children.some(({ student }) => isSameChild(institute, studentId, student.id));
  }
  const sections = ownSectionIds(caller);
  // No set at all means no restriction, whereas an empty set lets no note through.
  return ({ sectionId }) => !sections || sections.has(sectionId);
}

/** Returns the note. Throws if another teacher wrote it. */
function ownNote({ account, institute }: Caller, id: string): NoteRecord {
  const note = institute.behavioralNotes.get(id);
  // Binds teachers only; the office may change and delete notes written by others.
  if (account.role === 'TEACHER' && note.createdBy !== account.id) throw forbidden();
  return note;
}

function noteShown({ students, sections }: Institute, note: NoteRecord): BehavioralNote {
  // Names are looked up at each reading, so a renamed student or section shows its present name.
  // The section can be relied on to exist because one with notes can't be deleted.
  const { fullName } = students.get(note.studentId);
  return { ...note, student: { fullName }, section: { name: sections.get(note.sectionId).name } };
}

function tellGuardians(institute: Institute, { id, studentId, category, note }: NoteRecord): void {
  const { guardianLinks, guardians, students } = institute;
  // A guardian without an account yields an empty array, which `flatMap` drops. The list of
  // recipients may therefore be empty.
  const userIds = guardianLinks
    .where('studentId', studentId)
    .flatMap(({ guardianId }) => guardians.get(guardianId).userId ?? []);
  const title = `ملاحظة سلوكية عن ${students.get(studentId).fullName}: ${category}`;
  // The note's id goes along as `aboutId`, the same id that is passed to `withdraw` when the note
  // is hidden or deleted.
  notify(institute, { userIds, category: 'behavior', title, body: note, studentId, aboutId: id });
}
