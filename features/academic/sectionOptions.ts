import { useQuery } from '@tanstack/react-query';

import { compareNames } from '../../core/text/arabic';
import { fetchGrades, fetchSections } from './api';
import type { Grade, Section } from './records';

/** A section as pickers and filters show it. */
export type SectionOption = {
  id: string;
  name: string;
  gradeId: string | null;
  gradeName: string | null;
  gradeOrder: number | null;
};

/** Each feature has its own cache entry, so that invalidating the feature's queries refetches the options as well. */
export const sectionOptionKeys = {
  students: ['m3', 'section-options'],
  reports: ['m10', 'section-options'],
  calendar: ['m11', 'section-options'],
};

/** The sections of the active year. */
export const useSectionOptions = (feature: keyof typeof sectionOptionKeys) =>
  useQuery({ queryKey: sectionOptionKeys[feature], queryFn: fetchSectionOptions, staleTime: 300_000 });

async function fetchSectionOptions(): Promise<SectionOption[]> {
  const [sections, grades] = await Promise.all([fetchSections(), fetchGrades()]);
  return sectionOptions(sections, grades);
}

/** By grade, then by name; sections without a known grade come last. */
export function sectionOptions(sections: Section[] = [], grades: Grade[] = []): SectionOption[] {
  const gradesById = new Map(grades.map((grade) => [grade.id, grade]));
  return sections
    .map(({ id, name, gradeId }) => {
      const grade = gradesById.get(gradeId);
      return { id, name, gradeId: gradeId ?? null, gradeName: grade?.name ?? null, gradeOrder: grade?.order ?? null };
    })
    .sort((a, b) => placeOf(a) - placeOf(b) || compareNames(a.name, b.name));
}

const placeOf = ({ gradeOrder }: SectionOption) => gradeOrder ?? Number.MAX_SAFE_INTEGER;
