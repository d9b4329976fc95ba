/*
 * Draws one cash entry as a pressable row: icon, label and optional description, with the signed
 * amount at the end. What the row is called depends on where the entry came from, while sign and
 * colour depend on its direction alone. A press hands the entry's ID to the parent, which decides
 * what to open.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoney } from '../../../core/money';
import { readable, theme } from '../../../core/theme/engine';
import { Glass, Text } from '../../../ui';
import { Icon, Ionicon } from '../../../ui/icons';
import { Amount, amountLine, Pill } from '../../../ui/money';
import type { CashEntry } from '../records';
import { cashCategoryMeta, cashSourceMeta, DIRECTION_META, sourceOf } from '../words';

export function EntryRow({ entry, onOpen }: { entry: CashEntry; onOpen: (id: string) => void }) {
  const { ink, ink2, ink3, danger, primaryText } = theme();
  const source = sourceOf(entry);
  // Anything that doesn't come from manual entry counts as automatic. It gets a pill and is named
  // after its source; a manual entry is named after its category instead.
  const isAutomatic = source !== 'MANUAL';
  const { label, icon } = isAutomatic ? cashSourceMeta(source) : cashCategoryMeta(entry.category);
  // The sign is put before the formatted amount as text, so the direction, not the number, decides
  // between income and expense.
  const { sign, color } = DIRECTION_META[entry.direction];
  // A reversed entry keeps its sign, amount and colour, but the amount is struck through and a
  // word below it gives the status.
  const isReversed = entry.status === 'REVERSED';
  return (
    <Glass onPress={() => onOpen(entry.id)} style={styles.row} testID={`journal-entry-${entry.id}`}>
      <Ionicon name={icon} size={20} color={readable(color)} />
      <View style={styles.fill}>
        <View style={[amountLine.row, styles.head]}>
          <View style={[amountLine.words, styles.source]}>
            {isAutomatic && <Pill label="تلقائي" color={primaryText} icon="flash-outline" />}
            <Text numberOfLines={2} style={[styles.label, { color: ink }]}>
              {label}
            </Text>
          </View>
          <View style={styles.end}>
            <Amount
              text={`${sign}${formatMoney(entry.amount)}`}
              size={14}
              color={readable(color)}
              struck={isReversed}
            />
            {isReversed && <Text style={[styles.reversed, { color: danger }]}>ملغى</Text>}
          </View>
        </View>
        {/* Below the amount, because the name at its end tells one instalment from the next. */}
        {!!entry.description && (
          <Text numberOfLines={3} style={[styles.description, { color: ink2 }]}>
            {entry.description}
          </Text>
        )}
      </View>
      <Icon name="chevL" size={16} color={ink3} />
    </Glass>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 60, padding: 12 },
  fill: { flex: 1, minWidth: 0, gap: 3 },
  head: { columnGap: 10 },
  source: { flexWrap: 'wrap', columnGap: 6, rowGap: 2 },
  label: { flexShrink: 1, fontSize: 14, fontWeight: '700' },
  description: { fontSize: 12.5 },
  end: { alignItems: 'flex-end', gap: 2 },
  reversed: { fontSize: 11.5, fontWeight: '700' },
});
