/*
 * Lists the filter groups in a bottom sheet as radio choices. A pressed row calls its group's
 * `onChange` at once, and the new value returns through `groups` to move the check mark. There is
 * no draft to commit or discard, so the results button and the sheet's own closing run the same
 * `onClose`.
 */
import { StyleSheet, View } from 'react-native';

import { playEraser } from '../../core/http/eraser';
import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { ButtonRow, ChoiceGroup, DButton, Press } from '../board';
import { ChalkDisc, ChalkRule } from '../chalk';
import { Icon } from '../icons';
import { BottomSheet } from '../overlays';
import { isActive, reset, type FilterGroup } from './filterGroups';

interface Props {
  visible: boolean;
  groups: readonly FilterGroup[];
  onClose: () => void;
  /**
   * Start of the test ids below: "filter" gives "filter-sheet", "filter-apply" and, for the group
   * "section", "filter-section-all".
   */
  testID: string;
}

/** Each choice is applied immediately to the list behind the sheet. */
export function FilterSheet({ visible, groups, onClose, testID }: Props) {
  // Decides whether the button that clears everything is shown, and which groups it resets.
  const active = groups.filter(isActive);
  // Plays the eraser once for all groups and leaves the sheet open. The resets follow each other
  // within one press, so a caller that keeps several filters in one state object needs updater
  // functions, or the last reset would undo the earlier ones.
  const clearAll = () => {
    active.forEach(reset);
    playEraser();
  };
  return (
    <BottomSheet
      visible={visible}
      title="فلترة"
      onClose={onClose}
      testID={`${testID}-sheet`}
      footer={
        <ButtonRow>
          {active.length > 0 && <DButton label="مسح الكل" variant="ghost" onPress={clearAll} />}
          <DButton label="عرض النتائج" onPress={onClose} testID={`${testID}-apply`} />
        </ButtonRow>
      }
    >
      {groups.map((group) => (
        <ChoiceOfGroup key={group.key} group={group} testID={`${testID}-${group.key}`} />
      ))}
    </BottomSheet>
  );
}

/**
 * Checks the option that strictly equals the group's value. A value that is no longer among the
 * options leaves all rows unchecked. The option with a null value gets "all" in its test id.
 */
function ChoiceOfGroup({ group, testID }: { group: FilterGroup; testID: string }) {
  const { secondaryText } = theme();
  return (
    <View>
      <Text style={[styles.title, font(700, 'display'), { color: secondaryText }]}>{group.title}</Text>
      <View style={styles.rule}>
        <ChalkRule color={secondaryText} opacity={0.4} />
      </View>
      <ChoiceGroup label={group.title}>
        {group.options.map(({ value, label }) => (
          <RadioRow
            key={`${value}`}
            label={label}
            checked={value === group.value}
            onPress={() => group.onChange(value)}
            testID={`${testID}-${value ?? 'all'}`}
          />
        ))}
      </ChoiceGroup>
    </View>
  );
}

interface RadioProps {
  label: string;
  checked: boolean;
  onPress: () => void;
  testID: string;
}

/**
 * Shows a checked row by its background, text weight and a tick in the disc. It keeps no state of
 * its own: `checked` comes from the group, so a press changes nothing until the parent accepts the
 * value.
 */
function RadioRow({ label, checked, onPress, testID }: RadioProps) {
  const { primary, primarySoft, primaryText, ink, ink2 } = theme();
  return (
    <Press
      role="radio"
      aria-checked={checked}
      aria-label={label}
      onPress={onPress}
      testID={testID}
      style={[styles.option, checked && { backgroundColor: primarySoft }]}
      pressedStyle={{ opacity: 0.8 }}
    >
      <ChalkDisc
        size={24}
        {...(checked ? { seed: 3, color: primary, fill: primarySoft } : { seed: 5, color: ink, opacity: 0.3 })}
      >
        {checked && <Icon name="check" size={14} color={primaryText} strokeWidth={2.6} />}
      </ChalkDisc>
      <Text numberOfLines={1} style={[styles.label, checked && styles.checkedLabel, { color: checked ? ink : ink2 }]}>
        {label}
      </Text>
    </Press>
  );
}

/**
 * The label takes the width left by the disc and is cut to one line, so each row stays one line
 * high.
 */
const styles = StyleSheet.create({
  title: { fontSize: 15, lineHeight: 24 },
  rule: { width: 70, marginBottom: 6 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 8,
    borderRadius: 10,
  },
  label: { flex: 1, fontSize: 14.5 },
  checkedLabel: { fontWeight: '600' },
});
