/*
 * Serves the answer keys of assessments: the archivist uploads, publishes and withdraws them, the
 * admin sees the queue too, and families read what is published. Whether a key is published
 * depends on `publishedAt` alone, so publishing and withdrawing leave the file in place. The
 * writing routes record what they changed in the audit log and answer with the key without its
 * bytes.
 */
import { z } from 'zod';
import { MIME_TYPES } from '../../core/files/records';
import { PAPER_STATES } from '../../features/papers/records';
import { requireSection, requireStudent } from '../access';
import type { Api } from '../api';
import { audit } from '../audit';
import { everyone } from '../caller';
import type { Institute } from '../institute';
import { conflict, notFound } from '../refusal';
import { answerKeyOf, answerKeyQueue, publishedIn, queueItem, totalsOf } from './answerKeys';
import type { AnswerKeyRecord } from './records';
import { uploadOf } from './uploads';

const MODULE = 'سلالم التصحيح';

const queueQuery = z.object({ state: z.enum(PAPER_STATES).optional(), sectionId: z.string().optional() });

export function answerKeyRoutes(api: Api): void {
  api.get('/assessment-papers', { for: ['ARCHIVIST', 'ADMIN'], query: queueQuery }, ({ institute }, { query }) => {
    const queue = answerKeyQueue(institute);
    const items = queue
      .filter(({ state }) => !query.state || state === query.state)
      .filter(({ assessmentId }) => {
        // Queue items carry the section's name but not its id, so the id comes from the
        // assessment.
        return !query.sectionId || institute.assessments.get(assessmentId).sectionId === query.sectionId;
      });
    // The totals come from the unfiltered queue, so the counts stay the same whichever filter is
    // chosen.
    return { totals: totalsOf(queue), items };
  });

  api.get('/assessment-papers/student/:studentId', { for: everyone }, (caller, { studentId }) =>
    publishedIn(caller.institute, requireStudent(caller, studentId).sectionId),
  );

  /** The file holds the solutions: the section's students and their guardians get it while it is published. */
  api.get('/assessment-papers/:id/file', { for: everyone }, (caller, { id, reply }) => {
    const { account, institute } = caller;
    const { assessmentId, file, publishedAt } = institute.answerKeys.get(id);
    // Comes before the check for publication, so an account without access to the section is
    // refused whatever the state of the key.
    requireSection(caller, institute.assessments.get(assessmentId).sectionId);
    const isForFamilies = account.role === 'STUDENT' || account.role === 'GUARDIAN';
    // Concerns students and guardians only: others who passed the section check can open a key
    // that isn't published.
    if (isForFamilies && !publishedAt) throw notFound('لم تعد هذه الورقة منشورة');
    reply.type(MIME_TYPES.pdf);
    return file.bytes;
  });

  api.post('/assessment-papers/assessment/:assessmentId', { for: ['ARCHIVIST'] }, async (caller, asked) => {
    const { file } = await uploadOf(asked.request);
    const { institute } = caller;
    // Looks the assessment up before anything is stored, so that the key is tied to an existing
    // record.
    const { id: assessmentId } = institute.assessments.get(asked.assessmentId);
    const former = answerKeyOf(institute, assessmentId);
    const updatedAt = institute.clock.now().toISOString();
    const { answerKeys } = institute;
    // A replacement keeps the id and `publishedAt`, so a published key stays published with its
    // new file. A first upload starts unpublished.
    const stored = former
      ? answerKeys.change(former.id, { file, updatedAt })
      : answerKeys.add({ assessmentId, file, publishedAt: null, updatedAt });
    audit(caller, MODULE, former ? 'استبدال' : 'رفع', {
      before: former && logged(institute, former),
      after: logged(institute, stored),
    });
    // 201 tells the app that a key was created, 200 that one was replaced.
    asked.reply.code(former ? 200 : 201);
    return shown(stored);
  });

  api.post('/assessment-papers/:id/publish', { for: ['ARCHIVIST'] }, (caller, { id }) => {
    const { answerKeys, assessments, clock } = caller.institute;
    const before = answerKeys.get(id);
    // Publishing again keeps the first time and writes no second log entry.
    if (before.publishedAt) return shown(before);
    // Takes the answer from the queue's own calculation, so what the queue shows as ready is what
    // can be published here.
    const { gradesComplete } = queueItem(caller.institute, assessments.get(before.assessmentId));
    if (!gradesComplete) throw conflict('لا يمكن النشر قبل ظهور علامات كل طلاب الشعبة');
    // One moment for both fields: a later `updatedAt` then shows that the file was replaced after
    // publication.
    const now = clock.now().toISOString();
    const after = answerKeys.change(id, { publishedAt: now, updatedAt: now });
    audit(caller, MODULE, 'نشر', { after: logged(caller.institute, after) });
    return shown(after);
  });

  api.post('/assessment-papers/:id/unpublish', { for: ['ARCHIVIST'] }, (caller, { id }) => {
    // `updatedAt` stays, because the file hasn't changed. Publishing again goes through the check
    // of the grades once more.
    const after = caller.institute.answerKeys.change(id, { publishedAt: null });
    audit(caller, MODULE, 'سحب النشر', { after: logged(caller.institute, after) });
    return shown(after);
  });
}

/**
 * Replaces the file with its name, so that the bytes don't end up in a JSON answer.
 */
const shown = ({ file, ...paper }: AnswerKeyRecord) => ({ ...paper, file: { originalName: file.originalName } });

/** The audit log contains the file's name, not its content. */
const logged = ({ assessments }: Institute, { assessmentId, file, publishedAt }: AnswerKeyRecord) => ({
  assessment: assessments.get(assessmentId).title,
  file: file.originalName,
  publishedAt,
});
