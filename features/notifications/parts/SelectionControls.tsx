/*
 * Switches between two states of the list's selection: a button to start it, and a bar that
 * deletes what is selected. The selection itself belongs to the parent. Deletion goes through
 * `askToDelete`, which receives `stop` to end the selection once the notifications are deleted.
 */
import { StyleSheet, View } from 'react-native';

import { DButton, SelectionBar } from '../../../ui';
import type { Selection } from '../../../ui/switches';
import type { NotificationItem } from '../records';
import { useConfirmedDeletion } from './useConfirmedDeletion';

interface Props {
  inView: NotificationItem[];
  selection: Selection;
}

/** The button that starts selecting notifications, and the actions for the selected ones. */
export function SelectionControls({ inView, selection }: Props) {
  const { askToDelete, isDeleting } = useConfirmedDeletion();
  const { isSelecting, ids, bar, start, stop } = selection;
  // Checked before the empty list, so the bar stays available if the list becomes empty during a
  // selection.
  if (isSelecting) {
    return (
      <SelectionBar
        {...bar}
        actionLabel="حذف"
        busy={isDeleting}
        onAction={() => askToDelete({ subject: `${ids.length} إشعار`, ids, onDeleted: stop })}
      />
    );
  }
  if (inView.length === 0) return null;
  return (
    <View style={styles.start}>
      <DButton small variant="ghost" label="تحديد للحذف" onPress={start} testID="notifications-start-selection" />
    </View>
  );
}

const styles = StyleSheet.create({ start: { alignItems: 'flex-start' } });
