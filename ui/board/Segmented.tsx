/*
 * Lets the user pick one of several options from tabs of equal width. The parent owns the chosen
 * value: a press hands the option's value to `onChange`, and the underline moves when the new
 * `value` arrives. Long labels change how the text of the entire row is sized, not just that of
 * their own tab.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { font, MAX_FONT_SCALE } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { useIsNarrow } from '../../core/useIsNarrow';
import { ChoiceGroup } from './ChoiceGroup';
import { Press } from './Press';

export interface SegmentOption<Value extends string = string> {
  /**
   * Must be unique within the row, as it serves as the React key and as part of the test ID.
   */
  value: Value;
  label: string;
}

interface Props<Value extends string> {
  options: readonly SegmentOption<Value>[];
  /**
   * If no option has this value, no tab is underlined.
   */
  value: Value;
  onChange: (value: Value) => void;
  style?: StyleProp<ViewStyle>;
  /**
   * The base of the inner IDs: "range" gives "range-week" for the option "week" and
   * "range-week-mark" for its underline. Without it the tabs get no IDs.
   */
  testID?: string;
}

/** The most characters that fit in one of three tabs on the narrowest phones. */
const LONG_LABEL = 10;

/** A row of tabs; the chosen one is underlined with chalk. */
export function Segmented<Value extends string>({ options, value, onChange, style, testID }: Props<Value>) {
  const { line, ink, ink3, secondary } = theme();
  // One label of 11 characters is enough, while 10 still counts as short. Long labels no longer
  // grow with the phone's font size.
  const isLong = options.some(({ label }) => label.length > LONG_LABEL);
  // The hook has to stand before `isLong`. In the other order `&&` would skip it for short labels,
  // and React needs the same hooks to run at every render.
  const isTight = useIsNarrow() && isLong;
  return (
    <ChoiceGroup role="tablist" testID={testID} style={[styles.row, { borderBottomColor: line }, style]}>
      {options.map((option) => {
        const selected = option.value === value;
        const tabID = testID && `${testID}-${option.value}`;
        return (
          <Press
            key={option.value}
            role="tab"
            aria-selected={selected}
            testID={tabID}
            onPress={() => onChange(option.value)}
            style={styles.tab}
            pressedStyle={null}
          >
            <Text
              maxFontSizeMultiplier={isLong ? 1 : MAX_FONT_SCALE}
              style={[
                styles.label,
                isTight && styles.smaller,
                font(selected ? 700 : 500, 'display'),
                { color: selected ? ink : ink3 },
              ]}
              numberOfLines={1}
            >
              {option.label}
            </Text>
            {selected && (
              <View testID={tabID && `${tabID}-mark`} style={[styles.mark, { backgroundColor: secondary }]} />
            )}
          </Press>
        );
      })}
    </ChoiceGroup>
  );
}

/**
 * The mark is centred by its numbers: 22% before it and 56% of width leave 22% after it. It lets
 * presses through to the tab.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1 },
  tab: { flex: 1, height: 42, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 15 },
  smaller: { fontSize: 12 },
  mark: {
    position: 'absolute',
    start: '22%',
    bottom: 3,
    width: '56%',
    height: 4,
    borderRadius: 3,
    opacity: 0.9,
    transform: [{ rotate: '-1.5deg' }],
    pointerEvents: 'none',
  },
});
