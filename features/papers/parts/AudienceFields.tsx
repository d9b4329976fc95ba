/*
 * Renders the audience part of a form as controlled fields: nothing is stored here, and each
 * change goes out through `onChange` as a whole new audience. The scope comes first. For any scope
 * but all students a grade choice follows, and a section choice once a grade is set. Both use
 * `Choice`, which splits the result of `choicesOf` into the options for the chips and the rest for
 * `ReadChoices`.
 */
import { StyleSheet, View } from 'react-native';

import { Text, theme } from '../../../ui';
import { ChoiceChips, choicesOf, ReadChoices } from '../../../ui/formkit';
import type { Grade, Section } from '../../academic/records';
import { type Audience, SCOPE_LABELS } from '../audience';
import type { DocumentScope } from '../records';

type Query<Row> = { data?: Row[]; isLoading: boolean; error: Error | null; refetch: () => unknown };

interface Props {
  audience: Audience;
  onChange: (audience: Audience) => void;
  grades: Query<Grade>;
  /** The sections of all grades. */
  sections: Query<Section>;
}

/**
 * `Object.entries` types its keys as plain strings, hence the cast. The chips keep the order of
 * `SCOPE_LABELS`.
 */
const scopes = Object.entries(SCOPE_LABELS).map(([key, label]) => ({ key: key as DocumentScope, label }));

/** Chooses who can see a document: all students, or those of a grade or section. */
export function AudienceFields({ audience, onChange, grades, sections }: Props) {
  // Each field spreads the old audience, so a new scope keeps the grade, section and picked
  // students. A new grade clears the section, which would otherwise stay set although its chip is
  // no longer offered.
  const { scope, gradeId, sectionId } = audience;
  // For individual students the grade and section merely narrow the list, so only this scope gets
  // a chip for no selection.
  const everyone = scope === 'STUDENTS' ? 'الكل' : undefined;
  return (
    <>
      <Label text="مَن يراها؟" />
      <ChoiceChips
        label="مَن يراها؟"
        options={scopes}
        value={scope}
        onChange={(chosen) => onChange({ ...audience, scope: chosen })}
        testID="document-scope"
      />
      {scope !== 'ALL_STUDENTS' && (
        <View style={[styles.box, { borderColor: theme().line }]}>
          <Choice
            label="الصف"
            query={grades}
            records={grades.data}
            none={everyone}
            value={gradeId}
            onChange={(id) => onChange({ ...audience, gradeId: id, sectionId: undefined })}
          />
          {gradeId && (
            <Choice
              label="الشعبة"
              query={sections}
              records={sections.data?.filter((section) => section.gradeId === gradeId)}
              none={everyone}
              emptyText="لا شعب لهذا الصف"
              value={sectionId}
              onChange={(id) => onChange({ ...audience, sectionId: id })}
            />
          )}
        </View>
      )}
    </>
  );
}

interface ChoiceProps {
  label: string;
  query: Query<unknown>;
  /**
   * Separate from `query` because the sections are first narrowed to those of the chosen grade.
   */
  records: { id: string; name: string }[] | undefined;
  /** The label of the option for no selection. */
  none: string | undefined;
  emptyText?: string;
  value: string | undefined;
  onChange: (id: string | undefined) => void;
}

/**
 * An undefined value becomes '', the key of the chip for no selection, and `onChange` turns ''
 * back into undefined. Without `none` that chip is left out, so '' selects nothing.
 */
function Choice({ label, query, records, none, emptyText, value = '', onChange }: ChoiceProps) {
  const { options, ...read } = choicesOf(query, records);
  const chips = options.map((option) => ({ key: option.id, label: option.label }));
  return (
    <>
      <Label text={label} />
      <ReadChoices {...read}>
        <ChoiceChips
          label={label}
          options={none ? [{ key: '', label: none }, ...chips] : chips}
          value={value}
          onChange={(key) => onChange(key || undefined)}
        />
        {emptyText && options.length === 0 && <Text style={[styles.note, { color: theme().ink3 }]}>{emptyText}</Text>}
      </ReadChoices>
    </>
  );
}

const Label = ({ text }: { text: string }) => <Text style={[styles.label, { color: theme().ink }]}>{text}</Text>;

const styles = StyleSheet.create({
  label: { fontSize: 14, fontWeight: '700' },
  box: { gap: 10, padding: 12, borderWidth: 1, borderStyle: 'dashed', borderRadius: 14 },
  note: { fontSize: 13 },
});
