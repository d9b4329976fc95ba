/*
 * Lists the scopes a report can cover, with a search field, grade chips and one row for each
 * section. The search text and the grade filter narrow the sections together, and only pressing a
 * row reports a choice through onChange. Rows for the whole institute or a whole grade sit in the
 * list's header, where they depend on allowWide and on the filters. The search text is kept here,
 * but the grade filter belongs to the caller.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { createSearchMatcher } from '../../../core/text/search';
import { Chip, Icon, type IconName, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { ChalkRule } from '../../../ui/chalk';
import { spacing, typography } from '../../../ui/charts/palette';
import { TextInput } from '../../../ui/inputs';
import { LongList } from '../../../ui/lists';
import type { SectionOption } from '../../academic/sectionOptions';
import { optionLabel, type ReportScope } from './scope';
import { m10Strings } from './texts';

export interface ScopeChoice {
  options: readonly SectionOption[];
  /**
   * Null while nothing is chosen, in which case no row is marked.
   */
  value: ReportScope | null;
  onChange: (scope: ReportScope) => void;
  /** Offers the whole institute and whole grades as well. */
  allowWide?: boolean;
}

export const SCOPE_ICONS: Record<ReportScope['kind'], IconName> = { all: 'building', grade: 'layers', section: 'grid' };

interface Props extends ScopeChoice {
  /**
   * The grade that the list is filtered by. The caller keeps it, so that it is still set when the list is opened again.
   */
  gradeId: string | null;
  /**
   * Called with null by the chip that lifts the filter.
   */
  onGrade: (id: string | null) => void;
}

export function ScopeChoices({ options, value, onChange, allowWide, gradeId, onGrade }: Props) {
  const [search, setSearch] = useState('');
  const { ink, ink2, line } = theme();
  const grades = gradesOf(options);
  // Undefined if no grade is picked, but also if the picked one is no longer among the options.
  // The list then shows all grades instead of staying empty.
  const grade = grades.find(({ id }) => id === gradeId);
  const isFound = createSearchMatcher(search);
  // The search runs on the same label that the row shows. Without a grade the first test passes
  // for every option, including those that have no grade id.
  const sections = options.filter((option) => (!grade || option.gradeId === grade.id) && isFound(optionLabel(option)));
  // Compares keys and not objects, because the scopes of the rows are built anew on each render
  // and would never be identical to the value.
  const isChosen = (scope: ReportScope) => idOf(scope) === idOf(value);
  // Builds the rows of all three kinds, so that the scope that decides the icon and the mark is
  // also the one handed to onChange.
  const row = (scope: ReportScope, label: string, note?: string) => (
    <ScopeRow
      icon={SCOPE_ICONS[scope.kind]}
      label={label}
      note={note}
      chosen={isChosen(scope)}
      onPress={() => onChange(scope)}
    />
  );

  // The row for the whole institute disappears once a grade is picked or text is typed. The row
  // for a whole grade stays during a search, even when no section matches, because it depends on
  // the picked grade alone. The chips need at least two grades, as one would leave nothing to
  // filter.
  return (
    <>
      <TextInput
        autoCorrect={false}
        returnKeyType="search"
        placeholder="ابحث عن صف أو شعبة…"
        accessibilityLabel="ابحث عن صف أو شعبة"
        value={search}
        onChangeText={setSearch}
        style={[styles.search, { color: ink, borderBottomColor: line }]}
      />
      <LongList
        data={sections}
        keyOf={({ id }) => id}
        header={
          <View style={styles.head}>
            {grades.length > 1 && (
              <View style={styles.grades}>
                <Chip label="كل الصفوف" active={!grade} onPress={() => onGrade(null)} />
                {grades.map(({ id, name }) => (
                  <Chip key={id} label={name} active={id === grade?.id} onPress={() => onGrade(id)} />
                ))}
              </View>
            )}
            {allowWide && !grade && !search.trim() && row({ kind: 'all' }, 'كل المعهد', 'كل شعب السنة الجارية')}
            {allowWide &&
              grade &&
              row({ kind: 'grade', gradeId: grade.id, gradeName: grade.name }, `كل ${grade.name}`, 'كل شعب هذا الصف')}
          </View>
        }
        renderItem={(option, index) => (
          <View>
            {(index > 0 || allowWide) && <ChalkRule color={ink} opacity={0.12} />}
            {row({ kind: 'section', id: option.id }, optionLabel(option))}
          </View>
        )}
        empty={<Text style={[styles.none, { color: ink2 }]}>{m10Strings.filters.noSections}</Text>}
        inSheet
      />
    </>
  );
}

interface RowProps {
  icon: IconName;
  label: string;
  note?: string;
  chosen: boolean;
  onPress: () => void;
}

function ScopeRow({ icon, label, note, chosen, onPress }: RowProps) {
  const { ink, ink2, primaryText, primarySoft } = theme();
  // One style for a chosen row and for a row being pressed, so a press already looks like the
  // choice it leads to.
  const soft = { backgroundColor: primarySoft };
  return (
    <Press aria-selected={chosen} onPress={onPress} style={[styles.row, chosen && soft]} pressedStyle={soft}>
      <Icon name={icon} size={18} color={chosen ? primaryText : ink2} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={[typography.body, chosen && styles.chosenRow, { color: ink }]}>
          {label}
        </Text>
        {!!note && <Text style={[styles.note, { color: ink2 }]}>{note}</Text>}
      </View>
      {chosen && <Icon name="check" size={18} color={primaryText} />}
    </Press>
  );
}

/** The distinct grades, in the order of the sections. */
function gradesOf(options: readonly SectionOption[]) {
  const names = new Map<string, string>();
  for (const { gradeId, gradeName } of options) {
    // The first name found for a grade is kept. An option that lacks the id or the name adds no
    // chip, but its section is still listed while no grade is picked.
    if (gradeId && gradeName && !names.has(gradeId)) names.set(gradeId, gradeName);
  }
  return [...names].map(([id, name]) => ({ id, name }));
}

/**
 * The kind is part of the key, since a grade and a section may have the same id: "grade 9" differs
 * from "section 9". The whole institute gives "all", and null gives undefined, which equals no
 * scope. A grade's name is left out, so renaming it doesn't lose the mark.
 */
function idOf(scope: ReportScope | null) {
  if (scope?.kind === 'grade') return `grade ${scope.gradeId}`;
  return scope?.kind === 'section' ? `section ${scope.id}` : scope?.kind;
}

const styles = StyleSheet.create({
  search: { ...typography.body, minHeight: 48, borderBottomWidth: 1.5 },
  head: { gap: spacing.sm },
  grades: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  none: { ...typography.caption, textAlign: 'center', padding: spacing.md },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 48,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
    borderRadius: 12,
  },
  words: { flex: 1, minWidth: 0 },
  chosenRow: { fontWeight: '700' },
  note: { fontSize: 12 },
});
