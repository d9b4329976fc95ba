/*
 * Describes what a report covers and turns it into a label. A grade brings its own name, while a
 * section holds just an id and is looked up in the options.
 */
import { sectionLabel } from '../../academic/rules';
import type { SectionOption } from '../../academic/sectionOptions';

/** What a report covers: the whole institute, a grade or a section. */
export type ReportScope =
  { kind: 'all' } | { kind: 'grade'; gradeId: string; gradeName: string } | { kind: 'section'; id: string };

export const optionLabel = ({ gradeName, name }: SectionOption) => sectionLabel(gradeName, name);

/**
 * Null before a choice, and also when the chosen section isn't among the options.
 */
export function scopeLabel(scope: ReportScope | null, options: readonly SectionOption[]): string | null {
  if (!scope) return null;
  if (scope.kind === 'all') return 'كل المعهد';
  if (scope.kind === 'grade') return `${scope.gradeName} · كل الشعب`;
  const section = options.find(({ id }) => id === scope.id);
  return section ? optionLabel(section) : null;
}
