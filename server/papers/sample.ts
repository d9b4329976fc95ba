/*
 * Fills two sample institutes with answer keys and then hands each on to the document samples. The
 * first gets three fixed keys in different states. The second walks through its existing
 * assessments, so these have to be there first, and asks queueItem for the title and whether the
 * marks are complete. Times are counted back from the institute's clock.
 */
import type { Feature, Institute } from '../institute';
import { queueItem } from './answerKeys';
import { seededRandom } from '../sample/seededRandom';
import { daysBefore } from '../sample/times';
import { addAlnoorDocuments, addManaraDocuments } from './documentSample';
import type { StoredFile } from './records';
import { smallPdf } from './smallPdf';

/** One answer key is published and was replaced since, one is ready, and one waits for marks. */
export const samples: Feature['samples'] = {
  alnoor: (alnoor) => {
    const { answerKeys, clock } = alnoor;
    const fileOf = (name: string, ...lines: string[]): StoredFile => ({
      originalName: `${name}.pdf`,
      bytes: smallPdf(...lines),
    });
    // Published 30 days ago and updated 28 days ago: the later update is what marks the file as
    // replaced after publication.
    answerKeys.add({
      id: 'paper-1',
      assessmentId: 'assessment-6',
      file: fileOf('حل سبر القسمة', '1)  84 : 7 = 12', '2)  96 : 8 = 12', '3)  65 : 5 = 13'),
      publishedAt: daysBefore(clock, 30),
      updatedAt: daysBefore(clock, 28),
    });
    // This key and the next both have no publication time. What tells them apart is the marks of
    // their assessments, not a field of the record.
    answerKeys.add({
      id: 'paper-2',
      assessmentId: 'assessment-7',
      file: fileOf('حل سبر الهندسة', '1)  A = 24', '2)  P = 20'),
      publishedAt: null,
      updatedAt: daysBefore(clock, 0, 8),
    });
    answerKeys.add({
      id: 'paper-3',
      assessmentId: 'assessment-1',
      file: fileOf('حل مذاكرة الأعداد الصحيحة', '1)  -7 + 12 = 5', '2)  -3 x -4 = 12'),
      publishedAt: null,
      updatedAt: daysBefore(clock, 35),
    });
    addAlnoorDocuments(alnoor);
  },
  manara: addToManara,
};

/** Every second assessment has one. Of those whose marks are complete, most are published. */
function addToManara(manara: Institute): void {
  const { answerKeys, assessments, clock } = manara;
  const { happens } = seededRandom('answer keys');
  // Built once, because all generated keys have the same content.
  const bytes = smallPdf('1)  12', '2)  7', '3)  25');
  assessments.all().forEach((assessment, index) => {
    // Keeps the indexes 0, 2, 4 and so on, which gives the ids manara-paper-1, manara-paper-3,
    // manara-paper-5.
    if (index % 2) return;
    const { gradesComplete, title } = queueItem(manara, assessment);
    const at = daysBefore(clock, 3);
    // With incomplete marks the && stops before happens is called, so such a key is never
    // published and uses up no random draw.
    answerKeys.add({
      id: `manara-paper-${index + 1}`,
      assessmentId: assessment.id,
      file: { originalName: `${title}.pdf`, bytes },
      publishedAt: gradesComplete && happens(0.9) ? at : null,
      updatedAt: at,
    });
  });
  addManaraDocuments(manara);
}
