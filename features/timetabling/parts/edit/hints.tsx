/*
 * Draws the message boxes of the timetable editor: a hint that follows the selection, and a
 * warning that can be dismissed. Both are stateless and share one box style, so the caller decides
 * when a warning appears and must remove it in onDismiss.
 */
import { StyleSheet, View } from 'react-native';

import { colors, radius, Text, TextLink, typography } from '../../../../ui';
import { Ionicon } from '../../../../ui/icons';
import type { PlanEntry } from '../../records';

/**
 * Both branches are polite live regions, so a screen reader can announce the change when a lesson
 * is picked or released. The text is cut after two lines, which stops a long subject name from
 * growing the box.
 */
export function MoveHint({ selected }: { selected?: PlanEntry }) {
  if (!selected) {
    return (
      <View style={styles.box} aria-live="polite">
        <Text style={[styles.text, styles.muted]}>انقر حصة لبدء نقلها · اضغط مطوّلاً لخيارات إضافية</Text>
      </View>
    );
  }
  return (
    <View style={[styles.box, styles.moving]} aria-live="polite">
      <Ionicon name="move" size={18} color={colors.brandNavy} />
      <Text style={styles.text} numberOfLines={2}>
        اختَر خانة خضراء لنقل «{selected.subjectName}» — أو انقر الحصة ثانيةً للإلغاء.
      </Text>
    </View>
  );
}

/** The server's warning about a move that it has accepted. */
export function MoveWarning({ text, onDismiss }: { text: string; onDismiss: () => void }) {
  // Unlike the hint, this text has no line limit, because several warnings can arrive joined by
  // newlines.
  return (
    <View style={[styles.box, styles.warning]} role="alert">
      <Ionicon name="warning-outline" size={18} color={colors.warning} />
      <Text style={styles.text}>{text}</Text>
      <TextLink label="إخفاء" onPress={onDismiss} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The same height with and without a selected lesson, so that the grid below doesn't shift.
  box: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: radius.sm,
  },
  moving: { backgroundColor: colors.primarySoft },
  warning: { backgroundColor: colors.warningSoft },
  text: { ...typography.caption, flex: 1, color: colors.text },
  muted: { color: colors.textMuted },
});
