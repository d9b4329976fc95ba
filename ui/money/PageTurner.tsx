/*
 * Shows the position in a paged list between a button for the next page and one for the previous.
 * The current page is the caller's: a press only passes on the new number.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Press } from '../board';
import { Icon, type IconName } from '../icons';

/**
 * Pages count from 1. On page 1 of 3 only the next button works and gives 2; with a single page
 * both are disabled.
 */
type Props = { page: number; pages: number; onChange: (page: number) => void };

/** Pagination. */
export const PageTurner = ({ page, pages, onChange }: Props) => (
  <View style={styles.row}>
    <Turn label="التالي" arrow="chevL" disabled={page >= pages} onPress={() => onChange(Math.min(pages, page + 1))} />
    <Text style={[styles.position, { color: theme().ink2 }]}>{`صفحة ${page} من ${pages}`}</Text>
    <Turn label="السابق" arrow="chevR" disabled={page <= 1} onPress={() => onChange(Math.max(1, page - 1))} />
  </View>
);

type TurnProps = { label: string; arrow: IconName; disabled: boolean; onPress: () => void };

/**
 * A disabled button ignores presses and is dimmed twice, by a paler colour and by half opacity.
 */
function Turn({ label, arrow, disabled, onPress }: TurnProps) {
  const { ink3, primaryText } = theme();
  const color = disabled ? ink3 : primaryText;
  return (
    <Press disabled={disabled} onPress={onPress} style={[styles.turn, disabled && styles.faint]}>
      <Icon name={arrow} size={16} color={color} />
      <Text style={[styles.label, { color }]}>{label}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  position: { flex: 1, fontSize: 13, textAlign: 'center' },
  turn: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44, paddingHorizontal: 10 },
  faint: { opacity: 0.5 },
  label: { fontSize: 14, fontWeight: '600' },
});
