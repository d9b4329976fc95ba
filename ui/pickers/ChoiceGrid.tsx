/*
 * Lays out choices as a grid of cells and marks the one equal to `marked`. A press reports the
 * position of the choice, and the parent decides what that position means.
 */
import { StyleSheet, View } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Press } from '../board';
import { useInheritedFocus } from '../overlays';
import { arrowKeys, tabStop } from '../../core/platform/arrowKeys';

/**
 * Choices have to differ from each other: each one is also the React key of its cell, and equal
 * ones would be marked together.
 */
interface Props<Choice> {
  choices: readonly Choice[];
  marked: Choice;
  onChoose: (index: number) => void;
}

/** Twelve months or years, three in a row. */
export function ChoiceGrid<Choice extends string | number>({ choices, marked, onChoose }: Props<Choice>) {
  const { secondary, secondarySoft, glassLine, ink, ink2 } = theme();
  return (
    <View ref={useInheritedFocus()} {...arrowKeys(3)} style={styles.grid}>
      {choices.map((choice, index) => {
        // Compared by strict equality, so the number 2025 does not match the string "2025". No
        // cell is marked when the value is not among the choices.
        const selected = choice === marked;
        return (
          <Press
            key={choice}
            aria-selected={selected}
            onPress={() => onChoose(index)}
            style={[
              styles.cell,
              selected ? { borderColor: secondary, backgroundColor: secondarySoft } : { borderColor: glassLine },
            ]}
            pressedStyle={{ opacity: 0.7 }}
            {...tabStop(selected)}
          >
            <Text
              numberOfLines={1}
              style={[styles.text, font(selected ? 700 : 500, 'display'), { color: selected ? ink : ink2 }]}
            >
              {choice}
            </Text>
          </Press>
        );
      })}
    </View>
  );
}

/**
 * Three cells of 30% leave 10% for two gaps of 8, which fits from a width of 160. A change of the
 * cell width must keep to the 3 given to `arrowKeys`.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, paddingVertical: 4 },
  cell: {
    width: '30%',
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.2,
    borderStyle: 'dashed',
    borderRadius: 10,
  },
  text: { fontSize: 14.5 },
});
