/*
 * Draws a bar with an exit button, the number of selected items, a toggle for all of them and an
 * action button. It keeps no state: the counts come in as properties and each press goes out
 * through a callback, so the owner of the selection must re-render it with new counts.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { centeredColumn, spacing } from '../../core/theme/tokens';
import { DButton, Glass, IconButton, Press } from '../board';
import { useInheritedFocus } from '../overlays';
import { SelectionCheckbox } from './SelectionCheckbox';

interface Props {
  selectedCount: number;
  /** How many of the items in view can be selected. */
  visibleCount: number;
  /**
   * Shares one button with `onClear`; which of the two a press calls depends on whether everything
   * in view is selected.
   */
  onSelectAll: () => void;
  onClear: () => void;
  onExit: () => void;
  /**
   * Can't be reached while `busy` is set or nothing is selected, because the button is disabled
   * then.
   */
  onAction: () => void;
  actionLabel: string;
  /**
   * Affects the action button alone, which changes its label and is disabled. Exit and the toggle
   * keep working.
   */
  busy?: boolean;
}

/** The toolbar over a list in selection mode. */
export function SelectionBar(props: Props) {
  const { selectedCount, visibleCount, onSelectAll, onClear, onExit, onAction, actionLabel, busy = false } = props;
  const { ink, primaryText } = theme();
  // Compares counts, not ids, so `selectedCount` must leave out items that are no longer in view.
  // With 3 in view, 3 selected makes the toggle clear and 2 makes it select all. Without the first
  // test an empty list would show a ticked box, as 0 >= 0 holds.
  const allSelected = visibleCount > 0 && selectedCount >= visibleCount;
  return (
    <View ref={useInheritedFocus()} style={styles.column}>
      <Glass strong style={styles.bar}>
        <IconButton icon="x" size={32} testID="selection-exit" accessibilityLabel="إنهاء التحديد" onPress={onExit} />
        <Text style={[styles.count, { color: ink }]} aria-live="polite">
          {selectedCount === 0 ? 'لم تحدّد شيئاً' : `${selectedCount} محدَّد`}
        </Text>
        <Press testID="selection-toggle-all" onPress={allSelected ? onClear : onSelectAll} style={styles.toggle}>
          <SelectionCheckbox checked={allSelected} small />
          <Text style={[styles.toggleText, { color: primaryText }]} numberOfLines={2}>
            {allSelected ? 'إلغاء التحديد' : `تحديد الكل (${visibleCount})`}
          </Text>
        </Press>
        <DButton
          variant="danger"
          small
          icon="trash"
          testID="selection-action"
          label={busy ? 'جارٍ…' : actionLabel}
          disabled={busy || selectedCount === 0}
          onPress={onAction}
        />
      </Glass>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { ...centeredColumn, paddingHorizontal: spacing.md, paddingBottom: 8 },
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    borderRadius: 999,
    paddingHorizontal: 10,
    paddingVertical: 8,
  },
  count: { minWidth: 62, fontSize: 13, fontWeight: '700' },
  // With less room than this, the action button wraps to the next line.
  toggle: { flexGrow: 1, flexShrink: 1, flexBasis: 72, flexDirection: 'row', alignItems: 'center', gap: 6 },
  toggleText: { flexShrink: 1, fontSize: 12, fontWeight: '600' },
});
