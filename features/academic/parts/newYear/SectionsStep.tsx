/*
 * The wizard step that names the sections of each included grade, as one text per grade with the
 * names separated by commas. Edits go back to the shared rows through `changeRow`, and a grade
 * whose sections are already created is shown as plain text.
 */
import { StyleSheet, View } from 'react-native';

import { font, GroupCard, Text, TextField, theme } from '../../../../ui';
import { type GradeRow, includedRows } from './newYear';
import { parseSectionNames } from '../../rules';
import { StepHeading } from './StepHeading';
import type { NewYear } from './useNewYear';

export function SectionsStep({ rows, changeRow }: Pick<NewYear, 'rows' | 'changeRow'>) {
  return (
    <>
      <StepHeading title="شعب كل صف" hint="أسماء الشعب مفصولة بفاصلة (أ، ب، ج) — منسوخة من السنة الجارية." />
      <GroupCard bare>
        {includedRows(rows).map((row) => (
          <View key={row.key} style={styles.grade}>
            <SectionsLine row={row} onChange={(sections) => changeRow(row.key, { sections })} />
          </View>
        ))}
      </GroupCard>
    </>
  );
}

function SectionsLine({ row, onChange }: { row: GradeRow; onChange: (sections: string) => void }) {
  const { key, name, sections, sectionsDone } = row;
  const { ink, ink3, success } = theme();
  // Once the sections exist, their names can no longer be edited here, so going back to this step
  // can't make the text differ from what was created.
  if (sectionsDone) {
    return (
      <>
        <Text style={[styles.name, font(600), { color: ink }]}>{name}</Text>
        <Text style={[styles.created, { color: success }]}>{`✓ أُنشئت: ${sections}`}</Text>
      </>
    );
  }
  // The row keeps the text just as typed, and parsing it serves only the count at the end of the
  // field. A comma typed before the next name therefore isn't taken away.
  return (
    <TextField
      testID={`year-sections-${key}`}
      label={name}
      placeholder="أ، ب، ج"
      value={sections}
      onChangeText={onChange}
      trailing={<Text style={[styles.count, { color: ink3 }]}>{parseSectionNames(sections).length}</Text>}
    />
  );
}

const styles = StyleSheet.create({
  grade: { gap: 6, paddingVertical: 12 },
  name: { fontSize: 13 },
  created: { fontSize: 13.5 },
  count: { fontSize: 14 },
});
