/*
 * Checks how stored report filters are read back: periods and scopes of doubtful shape are parsed
 * first, then a scope is settled against the sections on offer. The tables hold one case per row,
 * with the expected result last.
 */
import type { SectionOption } from '../academic/sectionOptions';
import { parseStoredRange, parseStoredScope, resolveScope } from './filters';
import type { ReportScope } from './kit/scope';

/**
 * Fixes today, so that the week has known dates. The string has no zone and is read as local time,
 * which keeps the day at 12 October wherever the tests run.
 */
const now = new Date('2026-10-12T09:00');

it.each([
  [
    'a quick period moves on',
    { fromDate: '2026-09-05', toDate: '2026-09-09', quick: 'week' },
    ['2026-10-10', '2026-10-12'],
  ],
  ['picked days stay', { fromDate: '2026-09-05', toDate: null, quick: null }, ['2026-09-05', null]],
  ['what is no day is left out', { fromDate: '05/09/2026', toDate: '2026-09-09' }, [null, '2026-09-09']],
  ['days the wrong way round', { fromDate: '2026-09-09', toDate: '2026-09-05' }, undefined],
  ['no period at all', 'week', undefined],
])('parses a stored period: %s', (_, stored, dates) => {
  // A rejected period is null, and the rows that expect one say undefined, hence the `?? null` in
  // the comparison.
  const range = parseStoredRange(stored, now);
  expect(range && [range.fromDate, range.toDate]).toEqual(dates ?? null);
});

// The first scope lacks gradeName, without which a grade is refused. The second is complete, and
// its stray id is dropped.
it('ignores incomplete scopes', () => {
  expect(parseStoredScope({ kind: 'grade', gradeId: '9' })).toBeNull();
  expect(parseStoredScope({ kind: 'all', id: '1' })).toEqual({ kind: 'all' });
});

const option = (id: string, gradeId: string): SectionOption => ({
  id,
  name: id,
  gradeId,
  gradeName: gradeId,
  gradeOrder: 1,
});
/**
 * Both sections belong to grade 9. Cutting the list to its first entry leaves "a" alone, which is
 * what triggers the choice of the only section.
 */
const several = [option('a', '9'), option('b', '9')];
const grade: ReportScope = { kind: 'grade', gradeId: '9', gradeName: 'التاسع' };
const section = (id: string): ReportScope => ({ kind: 'section', id });

it.each<[string, ReportScope | null, SectionOption[], boolean, ReportScope | null]>([
  ['the institute before the sections have come', { kind: 'all' }, [], true, { kind: 'all' }],
  ['a grade that still has sections', grade, several, true, grade],
  ['a grade that has none any more', grade, [option('c', '8'), option('d', '8')], true, null],
  ['a section on offer', section('b'), several, false, section('b')],
  ['a section gone, with one left', section('x'), several.slice(0, 1), true, section('a')],
  ['a wide scope for a teacher of one section', { kind: 'all' }, several.slice(0, 1), false, section('a')],
  ['a wide scope for a teacher of several', grade, several, false, null],
])('settles %s', (_, stored, options, allowWide, scope) => {
  expect(resolveScope(stored, options, allowWide)).toEqual(scope);
});
