/*
 * Draws one bar in two forms: a spinner with a text while links are loading or a batch is running,
 * and otherwise two buttons that start disabling or deleting. It keeps no state of its own.
 * Presses go up through callbacks, and the props that come back decide which form is drawn next.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { readable } from '../../../../core/theme/engine';
import { DButton, Glass, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon, type IoniconName } from '../../../../ui/icons';
import { type BulkAction, type BulkUserMapProgress, describeProgress } from '../../bulkRun';

interface Props {
  /** Set while the remaining pages are loading. All links must be known before any is changed. */
  preparing: boolean;
  /**
   * Undefined while no batch is running. If it is set, its text wins over the loading text, even
   * when `preparing` is true.
   */
  progress: BulkUserMapProgress | undefined;
  /** Whether the action applies only to the filtered links. */
  filtering: boolean;
  onStart: (action: BulkAction) => void;
  onStop: () => void;
}

/** Disables or deletes all links in the list, and shows the progress. */
export function BulkActionsBar({ preparing, progress, filtering, onStart, onStop }: Props) {
  const { danger, ink2, line, primaryText, warning } = theme();
  // Affects only the wording of the labels; which links are changed is decided by whoever handles
  // `onStart`.
  const whom = filtering ? 'النتائج' : 'الكل';
  // Both start buttons are gone in this form, so a second batch can't be started from here. The
  // stop button needs `progress`, because during loading there is no batch to stop yet.
  if (preparing || progress) {
    return (
      <Glass style={styles.bar}>
        <ActivityIndicator color={primaryText} />
        <Text style={[styles.progress, { color: ink2 }]} numberOfLines={3} aria-live="polite">
          {progress ? describeProgress(progress) : 'جارٍ تحميل كل السجلات قبل بدء الدفعة…'}
        </Text>
        {progress && <DButton label="إيقاف" variant="danger" small onPress={onStop} />}
      </Glass>
    );
  }
  return (
    <Glass style={styles.bar}>
      <Action icon="pause-circle-outline" label={`تعطيل ${whom}`} color={warning} onPress={() => onStart('DISABLE')} />
      <View style={[styles.divider, { backgroundColor: line }]} />
      <Action icon="trash-outline" label={`حذف ${whom}`} color={danger} onPress={() => onStart('DELETE')} />
    </Glass>
  );
}

interface ActionProps {
  icon: IoniconName;
  label: string;
  color: string;
  onPress: () => void;
}

function Action({ icon, label, color, onPress }: ActionProps) {
  // Computed once so that the icon and the label share the same colour.
  const ink = readable(color);
  return (
    <Press onPress={onPress} style={styles.action}>
      <Ionicon name={icon} size={18} color={ink} />
      <Text numberOfLines={1} style={[styles.label, { color: ink }]}>
        {label}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 56, paddingHorizontal: 12 },
  progress: { flex: 1, fontSize: 13 },
  divider: { width: 1, height: 28 },
  action: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, minHeight: 44 },
  label: { flexShrink: 1, fontSize: 14, fontWeight: '600' },
});
