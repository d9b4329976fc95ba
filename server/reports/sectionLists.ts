import { compareNames } from '../../core/text/arabic';
import { sectionLabel, shortSectionLabel } from '../../features/academic/rules';
import type { SectionRecord } from '../academic/records';
import type { Institute } from '../institute';
import { studentsIn } from '../students/places';
import type { StudentRecord } from '../students/records';

/** Sections as reports list them: by grade, then by name. */
export function inOrder({ grades }: Institute, sections: readonly SectionRecord[]): SectionRecord[] {
  const placeOf = ({ gradeId }: SectionRecord) => grades.get(gradeId).order;
  return [...sections].sort((a, b) => placeOf(a) - placeOf(b) || compareNames(a.name, b.name));
}

/** The section's active students by name; in a past year, those who were in it last. */
export const pupilsOf = (institute: Institute, sectionId: string): StudentRecord[] =>
  studentsIn(institute, sectionId)
    .filter(({ status }) => status === 'ACTIVE')
    .sort((a, b) => compareNames(a.fullName, b.fullName));

export const namesOf = ({ grades }: Institute, { id, name, gradeId }: SectionRecord) => ({
  sectionId: id,
  sectionName: name,
  gradeName: grades.get(gradeId).name,
});

/** With the grade, because several grades have a section "أ". */
export const shortLabelOf = ({ grades }: Institute, { name, gradeId }: SectionRecord) =>
  shortSectionLabel(grades.get(gradeId).name, name);

export const labelOf = ({ grades }: Institute, { name, gradeId }: SectionRecord) =>
  sectionLabel(grades.get(gradeId).name, name);
