import type { Grade, GradeBody, SectionBody } from '../records';
import { gradeKey } from '../rules';

type Calls = {
  createGrade: (body: GradeBody) => Promise<Grade>;
  createSection: (body: SectionBody) => Promise<unknown>;
};

/**
 * Creates grades and sections one after the other and remembers them, so that a retry after a failure sends only what
 * is still missing. A form keeps one instance for as long as it is open.
 */
export function resumableCreation(calls: Calls) {
  const grades = new Map<string, Grade>();
  const sections = new Set<string>();

  return {
    async createGrade(body: GradeBody): Promise<Grade> {
      const key = gradeKey(body.name);
      const grade = grades.get(key) ?? (await calls.createGrade(body));
      grades.set(key, grade);
      return grade;
    },

    async createSections(names: string[], place: Omit<SectionBody, 'name'>): Promise<void> {
      for (const name of names) {
        const key = JSON.stringify([place.academicYearId, place.gradeId, name]);
        if (sections.has(key)) continue;
        await calls.createSection({ name, ...place });
        sections.add(key);
      }
    },
  };
}
