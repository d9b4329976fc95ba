import { StyleSheet } from 'react-native';

/** A row of words and an amount, which is never shortened: where both don't fit, it takes a line of its own. */
export const amountLine = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'flex-end',
    columnGap: 8,
    rowGap: 4,
  },
  // With a `flexShrink`, phones would squeeze the words instead of breaking the line.
  words: { flexDirection: 'row', alignItems: 'center', gap: 8, flexGrow: 1, maxWidth: '100%' },
});
