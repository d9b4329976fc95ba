/*
 * Runs the creation twice against stubs that log each name they are sent, with one section refused
 * the first time.
 */
import type { SectionBody } from '../records';
import { resumableCreation } from './resumableCreation';

test('a retry after a failure sends only what is still missing, also if the names were changed meanwhile', async () => {
  const sent: string[] = [];
  const refused = new Set(['ج']);
  const creation = resumableCreation({
    createGrade: async (body) => {
      sent.push(body.name);
      return { ...body, id: 'grade' };
    },
    createSection: async (body: SectionBody) => {
      sent.push(body.name);
      // Deleting returns true only once, so the same name is accepted on the retry.
      if (refused.delete(body.name)) throw new Error('refused');
      return { capacity: null, ...body, id: `section-${body.name}` };
    },
  });
  const fill = async (names: string[]) => {
    const grade = await creation.createGrade({ name: 'عاشر', order: 4 });
    await creation.createSections(names, { gradeId: grade.id, academicYearId: 'year' });
  };

  await expect(fill(['أ', 'ب', 'ج', 'د'])).rejects.toThrow('refused');
  // The loop stops at the refusal, so the fourth name was never sent. Splicing empties the log for
  // the second run.
  expect(sent.splice(0)).toEqual(['عاشر', 'أ', 'ب', 'ج']);

  await fill(['أ', 'ج', 'هـ']);
  expect(sent).toEqual(['ج', 'هـ']);
});
