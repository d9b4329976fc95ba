/*
 * Draws the bar with the plan's total cost, the change made by the last move, a note while saving
 * and an undo button. It keeps no state: the props alone decide what shows, so the caller removes
 * the undo button by passing no onUndo.
 */
import { StyleSheet, View } from 'react-native';

import { centeredColumn, radius, readable, spacing, Text, theme, typography } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { deltaText } from '../plan/ScoreCardPanel';

interface Props {
  total: number;
  /** The change of the score by the last move. */
  delta?: number;
  isSending: boolean;
  onUndo?: () => void;
}

/**
 * A lower cost is better, so a delta of -3 takes the success colour and 3 the danger colour. A
 * delta of 0 is hidden just like undefined. The `!!` matters there: a bare 0 would be rendered as
 * a child outside a Text, which React Native rejects.
 */
export function CostBar({ total, delta, isSending, onUndo }: Props) {
  const { primary, onPrimary, surface, success, danger } = theme();
  const ink = { color: onPrimary };
  return (
    <View style={{ backgroundColor: primary }}>
      <View style={styles.column}>
        <Text style={[styles.total, ink]}>الكلفة: {total}</Text>
        {!!delta && (
          // Has its own background, because the bar's colour varies.
          <View style={[styles.delta, { backgroundColor: surface }]}>
            <Text style={[styles.total, { color: readable(delta < 0 ? success : danger) }]}>{deltaText(delta)}</Text>
          </View>
        )}
        <View style={styles.end}>
          {isSending && <Text style={[styles.note, ink]}>جارٍ الحفظ…</Text>}
          {onUndo && (
            <Press onPress={onUndo} aria-label="تراجع" style={styles.undo}>
              <Text style={[styles.total, ink]}>↩️ تراجع</Text>
            </Press>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    ...centeredColumn,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: spacing.md,
  },
  total: { ...typography.subtitle },
  delta: { paddingHorizontal: 10, borderRadius: radius.pill },
  note: { ...typography.caption },
  end: { flexDirection: 'row', alignItems: 'center', gap: 12, marginStart: 'auto' },
  undo: { minHeight: 44, justifyContent: 'center' },
});
