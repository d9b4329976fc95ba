/*
 * Offers a fixed palette of colours as radio buttons, with a link that clears the choice. The
 * selection lives in the caller: a press is reported through onChange and shows up here once it
 * returns as the color prop. Colours that other subjects use are dimmed and disabled.
 */
import { StyleSheet, View } from 'react-native';

import { colors, TextLink } from '../../../../ui';
import { ChoiceGroup, Press } from '../../../../ui/board';
import { Ionicon } from '../../../../ui/icons';
import { FieldFrame } from '../../../../ui/inputs';

/**
 * Maps each colour value to the label that screen readers announce. Keys must be lowercase,
 * because they are compared with lowercased input, and their order is the order on screen.
 */
const SWATCHES = {
  '#1d4f8f': 'كحلي',
  '#2b7cd3': 'أزرق',
  '#4ba3e3': 'سماوي',
  '#5c6bc0': 'نيلي',
  '#6b5b95': 'بنفسجي',
  '#c1558a': 'وردي',
  '#d9534f': 'أحمر',
  '#d98a3d': 'برتقالي',
  '#e8b23e': 'أصفر',
  '#8d6e52': 'بني',
  '#5b8c3f': 'زيتي',
  '#4a9d5f': 'أخضر',
  '#2e8b7d': 'فيروزي',
  '#9ba4ae': 'رمادي',
};

interface Props {
  /** Empty if no colour is chosen. */
  color: string;
  /** Colours of other subjects, which can't be chosen. */
  takenColors: (string | undefined)[];
  onChange: (color: string) => void;
}

export function SubjectColorField({ color, takenColors, onChange }: Props) {
  // Ignores case, so '#1D4F8F' blocks '#1d4f8f'. Subjects without a colour add undefined, which
  // matches no swatch.
  const taken = new Set(takenColors.map((other) => other?.toLowerCase()));
  return (
    <FieldFrame kind="form" label="اللون (اختياري)">
      <ChoiceGroup label="اللون" style={styles.swatches}>
        {Object.entries(SWATCHES).map(([value, name]) => {
          const isChosen = value === color.toLowerCase();
          // The chosen colour is never treated as taken, so it stays enabled even if another
          // subject has it too.
          const isTaken = taken.has(value) && !isChosen;
          return (
            <Press
              key={value}
              role="radio"
              aria-label={name}
              aria-checked={isChosen}
              disabled={isTaken}
              onPress={() => onChange(value)}
              style={[styles.ring, isChosen && { borderColor: colors.brandNavy }, isTaken && styles.taken]}
            >
              <View style={[styles.swatch, { backgroundColor: value }]}>
                {isChosen && <Ionicon name="checkmark" size={18} color="#fff" />}
              </View>
            </Press>
          );
        })}
      </ChoiceGroup>
      {!!color && <TextLink label="إلغاء اختيار اللون" onPress={() => onChange('')} />}
    </FieldFrame>
  );
}

/**
 * The ring's 44 less a border of 2 and padding of 3 on both sides leaves 34 for the swatch, so its
 * radius of 17 makes a circle.
 */
const styles = StyleSheet.create({
  swatches: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  ring: { width: 44, height: 44, padding: 3, borderWidth: 2, borderRadius: 22, borderColor: 'transparent' },
  taken: { opacity: 0.25 },
  swatch: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 17 },
});
