import { stepDays } from '../../core/dates';
import type { Institute } from '../institute';
import { seededRandom } from '../sample/seededRandom';
import { sampleUuid } from '../sample/uuids';

/** The assessments of each class in each subject, newest first: title, type, maximum. */
const kinds = [
  ['مذاكرة الوحدة الثانية', 'type-quiz', 20],
  ['تسميع الوحدة الأولى', 'type-recital', 100],
  ['امتحان الشهر الأول', 'type-exam', 100],
] as const;

const RATINGS = [100, 75, 75, 60, 40];

/**
 * Three assessments for each subject and section. The last sections have the newest ones, so the latest hundred include
 * none of the teachers of the first sections. In the newest assessment, every fourth class has no marks yet, and the
 * next one has half of them.
 */
export function addToManara({ assessments, assignments, marks, sections, students, clock }: Institute): void {
  const { below, oneOf } = seededRandom('marks');
  const today = clock.today();
  let count = 0;
  sections.all().forEach(({ id: sectionId }, place, all) => {
    const pupils = students.where('sectionId', sectionId).filter(({ status }) => status === 'ACTIVE');
    const taught = new Map(assignments.where('sectionId', sectionId).map((one) => [one.subjectId, one.teacherId]));
    for (const [subjectId, teacherId] of taught) {
      kinds.forEach(([title, assessmentTypeId, maxScore], kind) => {
        const id = `manara-assessment-${assessments.everAdded + 1}`;
        const date = stepDays(today, -(all.length - place + kind * 30));
        assessments.add({ id, title, date, maxScore, teacherId, sectionId, subjectId, assessmentTypeId });
        const share = kind > 0 ? 1 : ([0, 0.5][place % 4] ?? 1);
        pupils.slice(0, Math.ceil(pupils.length * share)).forEach(({ id: studentId }) => {
          const score =
            assessmentTypeId === 'type-recital' ? oneOf(RATINGS) : Math.round(maxScore * (0.4 + below(61) / 100));
          marks.add({
            id: sampleUuid(1, (count += 1)),
            assessmentId: id,
            studentId,
            score,
            enteredAt: `${date}T09:00:00.000Z`,
          });
        });
      });
    }
  });
}
