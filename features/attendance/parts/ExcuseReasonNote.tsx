/*
 * Shows an excuse reason in a tinted row, or an alert in the danger colours when there is none.
 * Whether `reason` is filled decides the ground, icon, text and link label together.
 */
import { StyleSheet, View } from 'react-native';

import { readableOn } from '../../../core/theme/engine';
import { font, Icon, Text, TextLink, theme } from '../../../ui';

interface Props {
  reason: string | null | undefined;
  /**
   * Without it the row is read-only and shows no link.
   */
  onEdit?: () => void;
  testID?: string;
}

/** The reason of an excuse, or a note that it is missing. */
export function ExcuseReasonNote({ reason, onEdit, testID }: Props) {
  const { line, dangerSoft, danger, ink, ink2 } = theme();
  // An empty string counts as missing, like null and undefined. Text and icon colours go through
  // `readableOn` with this same ground, so change them together.
  const ground = reason ? line : dangerSoft;
  return (
    <View testID={testID} style={[styles.row, { backgroundColor: ground }]}>
      <Icon name={reason ? 'file' : 'alert'} size={18} color={readableOn(ground, reason ? ink2 : danger)} />
      <Text
        numberOfLines={3}
        style={[styles.reason, !reason && font(700), { color: readableOn(ground, reason ? ink : danger) }]}
      >
        {reason || 'سبب العذر مطلوب'}
      </Text>
      {onEdit && <TextLink label={reason ? 'تعديل' : 'إضافة'} onPress={onEdit} testID={testID && `${testID}-edit`} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 10,
  },
  reason: { flex: 1, fontSize: 13.5 },
});
