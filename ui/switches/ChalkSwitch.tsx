/*
 * Shows a set of options as words in a tab list and reports the value of a pressed one. It holds
 * no choice of its own: the caller passes `value`, gets `onChange` and must pass the new value
 * back before the ring moves. Each word measures itself, because the ring is drawn to its size.
 */
import { StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { ChoiceGroup, Press, type SegmentOption } from '../board';
import { ChalkCanvas, ChalkStroke, roughEllipsePath, useLayoutSize } from '../chalk';

interface Props<Value extends string> {
  options: readonly SegmentOption<Value>[];
  value: Value;
  /**
   * Nothing here holds back a press on the word already chosen, so the handler must cope with the
   * current value.
   */
  onChange: (value: Value) => void;
  /**
   * Goes on the group, and each word appends its option's value: "people" and "students" give
   * "people-students".
   */
  testID?: string;
}

/** A row of words; the chosen one has a ring of chalk around it. */
export function ChalkSwitch<Value extends string>({ options, value, onChange, testID }: Props<Value>) {
  return (
    <ChoiceGroup role="tablist" style={styles.row} testID={testID}>
      {options.map((option) => (
        <SwitchWord
          key={option.value}
          label={option.label}
          chosen={option.value === value}
          onPress={() => onChange(option.value)}
          testID={testID && `${testID}-${option.value}`}
        />
      ))}
    </ChoiceGroup>
  );
}

interface WordProps {
  label: string;
  chosen: boolean;
  onPress: () => void;
  testID?: string;
}

function SwitchWord({ label, chosen, onPress, testID }: WordProps) {
  // No size is known before the first layout, so a chosen word starts without its ring. The third
  // argument of the ring's path depends only on width and label: 100 wide with 6 letters gives
  // 506, so a re-render repeats the same number.
  const [size, measured] = useLayoutSize();
  const { ink, ink3, secondary } = theme();
  return (
    <Press
      role="tab"
      aria-selected={chosen}
      hitSlop={4}
      onPress={onPress}
      {...measured}
      style={styles.word}
      testID={testID}
    >
      {chosen && size && (
        <ChalkCanvas w={size.w} h={size.h}>
          <ChalkStroke
            d={roughEllipsePath(size.w, size.h, 5 * size.w + label.length, 1.4)}
            color={secondary}
            opacity={0.9}
            width={1.8}
          />
        </ChalkCanvas>
      )}
      <Text style={[styles.label, chosen ? { color: ink, fontWeight: '700' } : { color: ink3 }]} numberOfLines={1}>
        {label}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 6 },
  word: { minWidth: 72, maxWidth: '100%', alignItems: 'center', paddingHorizontal: 16, paddingVertical: 7 },
  label: { fontSize: 16, fontWeight: '500', textAlign: 'center' },
});
