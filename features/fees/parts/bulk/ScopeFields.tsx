/*
 * Lets the user set the target of a bulk assignment, switching between three kinds of scope. All
 * choices live in the scope object from the parent, so the fields here only read it and call its
 * setters. The grade list serves every kind: as the options themselves for whole grades, as an
 * optional filter for students, and as the way to a grade's sections. Whatever the kind, picks go
 * through the same toggle.
 */
import { StyleSheet, View } from 'react-native';

import { Segmented, Text, theme, typography } from '../../../../ui';
import { SelectField } from '../../../../ui/formkit';
import { Ionicon } from '../../../../ui/icons';
import { useGrades, useSectionsOfYear } from '../../../academic/queries';
import { shortSectionLabel } from '../../../academic/rules';
import { MultiPicker } from './MultiPicker';
import { StudentPicker } from './StudentPicker';
import type { BulkScope } from './useBulkAssignment';

/**
 * The constant assertion keeps the values as literal types instead of plain strings. The branches
 * below compare kind with these same values, so rename them together.
 */
const SCOPES = [
  { value: 'students', label: 'طلاب محدَّدون' },
  { value: 'section', label: 'شعبة' },
  { value: 'grade', label: 'صفّ كامل' },
] as const;

/** The loading and failure props of a picker. */
const readingOf = (query: ReturnType<typeof useGrades> | ReturnType<typeof useSectionsOfYear>, failure: string) => ({
  loading: !query.data && !query.error,
  failure: !query.data && query.error ? failure : undefined,
  // An error counts as a failure only if there is no data. When a later refetch fails, the options
  // already loaded stay usable. The void discards the promise, so the handler returns nothing.
  onRetry: () => void query.refetch(),
});

/** Chooses who gets the plan: individual students, sections or whole grades. */
export function ScopeFields({ scope }: { scope: BulkScope }) {
  const { kind, setKind, picked, toggle, gradeId, setGradeId, search, setSearch } = scope;
  const grades = useGrades();
  const reading = readingOf(grades, 'تعذّر تحميل الصفوف.');
  // For whole grades the grade itself is picked, whereas in the other two kinds gradeId only
  // narrows what is offered and isn't a pick. The count box is left out for individual students.
  return (
    <>
      <Segmented options={SCOPES} value={kind} onChange={setKind} testID="bulk-scope" />
      {kind === 'grade' ? (
        <MultiPicker
          label="الصفوف"
          placeholder="اختر صفاً أو أكثر…"
          options={grades.data ?? []}
          {...reading}
          picked={picked}
          onToggle={toggle}
          testID="bulk-grades"
        />
      ) : (
        <SelectField
          searchable
          label={kind === 'students' ? 'الصفّ (لتضييق البحث — اختياري)' : 'الصفّ (لعرض شعبه)'}
          placeholder={kind === 'students' ? 'كل الصفوف' : 'اختر الصفّ'}
          options={grades.data?.map(({ id, name }) => ({ id, label: name })) ?? []}
          loading={reading.loading}
          error={reading.failure}
          onRetry={reading.onRetry}
          value={gradeId}
          onChange={setGradeId}
        />
      )}
      {kind === 'students' && (
        <StudentPicker gradeId={gradeId} picked={picked} onToggle={toggle} search={search} onSearch={setSearch} />
      )}
      {kind === 'section' && (
        <SectionPicker grade={grades.data?.find(({ id }) => id === gradeId)} picked={picked} onToggle={toggle} />
      )}
      {kind !== 'students' && picked.size > 0 && (
        <PickedCount text={`${picked.size} ${kind === 'section' ? 'شعبة مختارة' : 'صفّ مختار'}`} />
      )}
    </>
  );
}

/**
 * The grade is looked up by id in the loaded list, so it is undefined while no grade is chosen and
 * also until the grades have arrived.
 */
type SectionProps = {
  grade?: { id: string; name: string };
  picked: BulkScope['picked'];
  onToggle: BulkScope['toggle'];
};

/**
 * Picks are kept when another grade is chosen. Their labels include the grade, because every grade has a section "أ".
 */
function SectionPicker({ grade, picked, onToggle }: SectionProps) {
  // This hook has to stay above the early return, because React needs the same hooks in the same
  // order on each render.
  const sections = useSectionsOfYear(undefined, grade?.id);
  // The hint appears only if there are no picks either. With picks but no grade, the picker is
  // still drawn, so that its chips can be seen and removed.
  if (!grade && picked.size === 0) {
    return (
      <Text style={[typography.caption, { color: theme().ink2 }]}>
        اختر الصفّ أولاً لعرض شعبه — ويمكنك الانتقال لصفّ آخر وإضافة شعبه.
      </Text>
    );
  }
  // The label built here is also what onToggle receives as the name, so a pick keeps its grade's
  // label after the options change to another grade.
  return (
    <MultiPicker
      label="الشعب"
      placeholder="اختر شعبة أو أكثر…"
      options={sections.data?.map(({ id, name }) => ({ id, name: shortSectionLabel(grade?.name, name) })) ?? []}
      {...readingOf(sections, 'تعذّر تحميل الشعب.')}
      picked={picked}
      onToggle={onToggle}
      testID="bulk-sections"
    />
  );
}

function PickedCount({ text }: { text: string }) {
  const { primarySoft, primaryText } = theme();
  return (
    <View style={[styles.count, { backgroundColor: primarySoft }]}>
      <Ionicon name="people-outline" size={18} color={primaryText} />
      <Text style={{ color: primaryText }}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  count: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 10, borderRadius: 10 },
});
