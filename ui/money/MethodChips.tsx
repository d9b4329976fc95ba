/*
 * Lets the user pick one payment method from a row of chips that wraps when it gets too long. The
 * choice belongs to the caller: a press only reports the key, and the chips change when the new
 * value comes back.
 */
import { StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { ChoiceGroup, Press } from '../board';
import { Ionicon, type IoniconName } from '../icons';

interface Props<Method extends string> {
  /**
   * The keys must be unique, because they serve as React keys and end the test identifiers: "pay"
   * and "cash" give "pay-cash".
   */
  methods: readonly { key: Method; label: string; icon: IoniconName }[];
  /**
   * If this matches none of the keys, no chip is checked.
   */
  value: Method;
  /**
   * Also called when the chosen chip is pressed again.
   */
  onChange: (method: Method) => void;
  /** Followed by the method's key. */
  testID: string;
}

/** How money changes hands: always exactly one way. */
export function MethodChips<Method extends string>({ methods, value, onChange, testID }: Props<Method>) {
  const { primary, onPrimary, glassLine, ink2 } = theme();
  return (
    <ChoiceGroup label="طريقة الدفع" style={styles.row}>
      {methods.map(({ key, label, icon }) => {
        const chosen = key === value;
        const color = chosen ? onPrimary : ink2;
        return (
          <Press
            key={key}
            role="radio"
            aria-checked={chosen}
            onPress={() => onChange(key)}
            style={[
              styles.chip,
              chosen ? { backgroundColor: primary, borderColor: primary } : { borderColor: glassLine },
            ]}
            testID={`${testID}-${key}`}
          >
            <Ionicon name={icon} size={16} color={color} />
            <Text style={[styles.label, { color }]}>{label}</Text>
          </Press>
        );
      })}
    </ChoiceGroup>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 999,
  },
  label: { fontSize: 13.5, fontWeight: '600' },
});
