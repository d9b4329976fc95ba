import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { font, Text, TextField, theme } from '../../../../ui';
import { type GradeRow, includedRows } from '../../newYear';
import { parseSectionNames } from '../../rules';
import { FaintRule } from '../FaintRule';
import { StepHeading } from './StepHeading';
import type { NewYear } from './useNewYear';

export function SectionsStep({ rows, changeRow }: Pick<NewYear, 'rows' | 'changeRow'>) {
  return (
    <>
      <StepHeading title="شعب كل صف" hint="أسماء الشعب مفصولة بفاصلة (أ، ب، ج) — منسوخة من السنة الجارية." />
      {includedRows(rows).map((row, index) => (
        <Fragment key={row.key}>
          {index > 0 && <FaintRule />}
          <SectionsLine row={row} onChange={(sections) => changeRow(row.key, { sections })} />
        </Fragment>
      ))}
    </>
  );
}

function SectionsLine({ row, onChange }: { row: GradeRow; onChange: (sections: string) => void }) {
  const { key, name, sections, sectionsDone } = row;
  const { ink, ink3, success } = theme();
  if (sectionsDone) {
    return (
      <View style={styles.done}>
        <Text style={[styles.name, font(600), { color: ink }]}>{name}</Text>
        <Text style={[styles.created, { color: success }]}>{`✓ أُنشئت: ${sections}`}</Text>
      </View>
    );
  }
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
  done: { gap: 4 },
  name: { fontSize: 13 },
  created: { fontSize: 13.5 },
  count: { fontSize: 14 },
});
