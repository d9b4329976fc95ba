/*
 * Draws the two radio choices of an entry form: income or expense, and the category. Both are
 * controlled: the parent holds the value, gets a press through `onChange` and passes the new value
 * back before the picture changes. They share one private pill, which gets its colour from the
 * direction in either case.
 */
import { StyleSheet } from 'react-native';

import { readable, theme } from '../../../core/theme/engine';
import { Text } from '../../../ui';
import { ChoiceGroup, ButtonRow, Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { ON_MONEY_COLOR } from '../../../ui/money';
import type { CashCategory, CashDirection } from '../records';
import { type CategoryMeta, DIRECTION_META } from '../words';

type SwitchProps = { value: CashDirection; onChange: (direction: CashDirection) => void };

/** Chooses between income and expense. */
export const DirectionSwitch = ({ value, onChange }: SwitchProps) => (
  <ChoiceGroup label="الاتجاه">
    <ButtonRow>
      {(['IN', 'OUT'] as const).map((direction) => (
        <Choice
          key={direction}
          {...DIRECTION_META[direction]}
          chosen={direction === value}
          onPress={() => onChange(direction)}
          testID={`entry-direction-${direction}`}
        />
      ))}
    </ButtonRow>
  </ChoiceGroup>
);

/**
 * The caller picks the categories that suit the direction; nothing here filters them.
 */
interface ChipsProps {
  categories: readonly CategoryMeta[];
  /** The colour of the chosen direction. */
  color: string;
  /**
   * While undefined, it matches no code, so no chip is checked.
   */
  value?: CashCategory;
  onChange: (category: CashCategory) => void;
}

/**
 * `code` is kept out of the spread and serves as key, comparison value and test ID. `color`
 * follows the spread, so the direction's colour wins over a colour in the category's own fields.
 */
export const CategoryChips = ({ categories, color, value, onChange }: ChipsProps) => (
  <ChoiceGroup label="البند" style={styles.chips}>
    {categories.map(({ code, ...category }) => (
      <Choice
        key={code}
        {...category}
        color={color}
        chosen={code === value}
        onPress={() => onChange(code)}
        testID={`entry-category-${code}`}
      />
    ))}
  </ChoiceGroup>
);

interface ChoiceProps extends Omit<CategoryMeta, 'code'> {
  color: string;
  chosen: boolean;
  onPress: () => void;
  testID: string;
}

function Choice({ label, icon, color, chosen, onPress, testID }: ChoiceProps) {
  // A chosen pill is filled with `color`, so its words need the contrasting ink. Otherwise `color`
  // itself becomes the ink, passed through `readable` because the background then isn't filled.
  const ink = chosen ? ON_MONEY_COLOR : readable(color);
  return (
    <Press
      role="radio"
      aria-checked={chosen}
      onPress={onPress}
      testID={testID}
      style={[styles.choice, { borderColor: chosen ? color : theme().glassLine }, chosen && { backgroundColor: color }]}
    >
      <Ionicon name={icon} size={17} color={ink} />
      <Text numberOfLines={1} style={[styles.label, { color: ink }]}>
        {label}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  choice: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 999,
  },
  label: { flexShrink: 1, fontSize: 13.5, fontWeight: '600' },
});
