/*
 * The wizard step that settles which grades the new year has. It draws the rows held by `newYear`
 * and sends each tick, rename, addition or removal back there, keeping no copy itself. Rows with a
 * `gradeId` can only be ticked or unticked, while those without one can also be renamed and
 * removed.
 */
import { StyleSheet, View } from 'react-native';

import { Chip, font, IconButton, SelectionCheckbox, Text, TextField, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Loaded } from '../../../../ui/lists';
import type { GradeRow } from './newYear';
import { findGradeByName, GRADE_PRESETS } from '../../rules';
import { StepHeading } from './StepHeading';
import type { NewYear } from './useNewYear';

export function GradesStep({ newYear }: { newYear: NewYear }) {
  const { rows, isBuilt, source, changeRow, addRow, removeRow } = newYear;
  // Until the rows are built, `Loaded` stands in for them and follows the source query. A preset
  // is offered only while no row bears its name, and unticked rows count too, so unticking a grade
  // doesn't bring its chip back. The last chip adds a row without a name.
  return (
    <>
      <StepHeading
        title="اختر صفوف السنة"
        hint="منسوخة من السنة الجارية — ألغِ اختيار صف لا يُفتح هذه السنة، أو أضف صفاً جديداً."
      />
      {!isBuilt && <Loaded query={source} waiting={<Text style={{ color: theme().ink3 }}>...جارٍ تحميل الصفوف</Text>} />}
      {rows.map((row) => (
        <GradeLine
          key={row.key}
          row={row}
          onChange={(change) => changeRow(row.key, change)}
          onRemove={() => removeRow(row.key)}
        />
      ))}
      <View style={styles.chips}>
        {GRADE_PRESETS.filter((name) => !findGradeByName(rows, name)).map((name) => (
          <Chip key={name} testID={`year-preset-${name}`} label={name} icon="plus" onPress={() => addRow(name)} />
        ))}
        <Chip testID="year-add-grade" label="صف جديد" icon="plus" onPress={() => addRow()} />
      </View>
    </>
  );
}

interface LineProps {
  row: GradeRow;
  /**
   * Holds only the fields that change. The row's key is added by the step, so a line can't alter
   * another row.
   */
  onChange: (change: Partial<GradeRow>) => void;
  onRemove: () => void;
}

function GradeLine({ row, onChange, onRemove }: LineProps) {
  const { key, gradeId, name, include } = row;
  // Shared by both layouts below. Unticking only turns `include` off: the row stays in the list,
  // faded, and can be ticked again with its name intact.
  const tick = { role: 'checkbox', 'aria-checked': include, onPress: () => onChange({ include: !include }) } as const;
  // For an existing grade the whole line is the checkbox. For a new one only the box itself is,
  // with a larger touch area, because the rest of the line holds a text field that needs its own
  // touches. That field takes the focus only if the row appears without a name, so a row added
  // from a preset doesn't open the keyboard.
  return (
    <View testID={`year-grade-row-${key}`} style={[styles.row, !include && styles.excluded]}>
      {gradeId ? (
        <Press {...tick} style={styles.choice}>
          <SelectionCheckbox checked={include} />
          <Text numberOfLines={1} style={[styles.name, font(600), { color: theme().ink }]}>
            {name}
          </Text>
        </Press>
      ) : (
        <>
          <Press {...tick} aria-label={name || 'صف جديد'} hitSlop={10}>
            <SelectionCheckbox checked={include} />
          </Press>
          <View style={styles.name}>
            <TextField
              autoFocus={!name}
              placeholder="اسم الصف الجديد"
              value={name}
              onChangeText={(text) => onChange({ name: text })}
            />
          </View>
          <IconButton icon="x" accessibilityLabel="إزالة الصف" onPress={onRemove} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  excluded: { opacity: 0.5 },
  choice: { flex: 1, minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, fontSize: 15 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
