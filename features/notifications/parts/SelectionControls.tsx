import { StyleSheet, View } from 'react-native';

import type { NotificationItem } from '../records';
import { DButton, SelectionBar } from '../../../ui';
import { useConfirmedDeletion } from './useConfirmedDeletion';

interface Props {
  inView: NotificationItem[];
  /** The ids; null while nothing is being selected. */
  selection: string[] | null;
  onChange: (selection: string[] | null) => void;
}

/** The way into selecting notifications, and then what can be done with the selected ones. */
export function SelectionControls({ inView, selection, onChange }: Props) {
  const { askToDelete, isDeleting } = useConfirmedDeletion();
  if (selection) {
    return (
      <SelectionBar
        selectedCount={selection.length}
        visibleCount={inView.length}
        onSelectAll={() => onChange(inView.map(({ id }) => id))}
        onClear={() => onChange([])}
        onExit={() => onChange(null)}
        actionLabel="حذف"
        busy={isDeleting}
        onAction={() =>
          askToDelete({ subject: `${selection.length} إشعار`, ids: selection, onDeleted: () => onChange(null) })
        }
      />
    );
  }
  if (inView.length === 0) return null;
  return (
    <View style={styles.start}>
      <DButton
        small
        variant="ghost"
        label="تحديد للحذف"
        onPress={() => onChange([])}
        testID="notifications-start-selection"
      />
    </View>
  );
}

const styles = StyleSheet.create({ start: { alignItems: 'flex-start' } });
