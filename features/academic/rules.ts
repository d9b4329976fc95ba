import { dateOf } from '../../core/dates';
import { LEVANT_MONTHS } from '../../core/months';
import { compareNames } from '../../core/text/arabic';
import type { AcademicYear, Grade, Section } from './records';

/** Shown by forms whose record needs an active year, when there is none. */
export const NO_ACTIVE_YEAR = 'لا توجد سنة دراسية فعّالة — فعّل سنة أولاً.';

/** The grades that nearly every institute has. */
export const GRADE_PRESETS = ['تاسع', 'تأسيس', 'بكالوريا علمي', 'بكالوريا أدبي'] as const;

/** Normalizes a grade's name, so that "الصف التاسع", "التاسع" and "تاسع" are equal. */
const gradeKey = (name: string) =>
  name
    .trim()
    .replace(/\s+/g, ' ')
    .replace(/^الصف /, '')
    .replace(/^ال(?=\S)/, '');

export function findGradeByName<T extends { name: string }>(grades: T[], name: string): T | undefined {
  const key = gradeKey(name);
  return key ? grades.find((grade) => gradeKey(grade.name) === key) : undefined;
}

/** Several grades have a section "أ". */
export type SectionName = Pick<Section, 'gradeId' | 'name'>;

export const findSectionByName = (sections: Section[], { gradeId, name }: SectionName) =>
  sections.find((section) => section.gradeId === gradeId && section.name === name);

/** The distinct names in a text such as "أ، ب". */
export function parseSectionNames(text: string): string[] {
  const names = text.split(/[،,\n\r]+/).map((name) => name.trim());
  return [...new Set(names.filter(Boolean))];
}

/** "الصف التاسع · أ" */
export const sectionLabel = (gradeName: string | null | undefined, sectionName: string) =>
  [gradeName, sectionName].filter(Boolean).join(' · ');

/** "التاسع · أ", where room is short. */
export const shortSectionLabel = (gradeName: string | null | undefined, sectionName: string) =>
  sectionLabel(gradeName?.replace(/^الصف\s+/, ''), sectionName);

export const nextGradeOrder = (grades: Grade[] = []) => Math.max(0, ...grades.map(({ order }) => order)) + 1;

/** Every grade in its order, each with its sections by name. */
export function gradesWithSections(grades: Grade[] = [], sections: Section[] = []) {
  const inOrder = [...grades].sort((a, b) => a.order - b.order);
  return inOrder.map((grade) => ({
    grade,
    sections: sections.filter(({ gradeId }) => gradeId === grade.id).sort((a, b) => compareNames(a.name, b.name)),
  }));
}

export const activeYearOf = (years: AcademicYear[] = []) => years.find(({ isActive }) => isActive);

/** Whether the year starts after the active one: only then may the active year's students move into it. */
export function isAfterActiveYear(years: AcademicYear[] = [], yearId: string | undefined): boolean {
  const active = activeYearOf(years);
  const year = years.find(({ id }) => id === yearId);
  return !!active && !!year && year.startDate > active.startDate;
}

/** "أيلول 2026 – حزيران 2027" */
export const formatYearDates = ({ startDate, endDate }: AcademicYear) =>
  [startDate, endDate].map(monthAndYear).join(' – ');

function monthAndYear(value: string): string {
  const date = dateOf(value);
  const month = LEVANT_MONTHS[date.getMonth()];
  return month ? `${month} ${date.getFullYear()}` : value.slice(0, 10);
}
