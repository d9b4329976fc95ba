/*
 * Shows the required lessons beside the slots there are, and says whether they fit. The text is a
 * polite live region, so a screen reader announces the new balance after an edit.
 */
import { StyleSheet, View } from 'react-native';

import { colors, SectionCard, Text, theme, typography } from '../../../../ui';

interface Props {
  required: number;
  slots: number;
  /**
   * Passed in and not derived here. Negative means a shortage: -3 reads «عجز 3» in red, 0 is
   * balanced, and 2 is balanced with «فراغ 2».
   */
  spare: number;
}

export function BalanceBar({ required, slots, spare }: Props) {
  const isShort = spare < 0;
  const state = spare > 0 ? `✅ متوازن (فراغ ${spare})` : '✅ متوازن';
  return (
    // The subjects scroll under this sticky bar, and would show around its round corners.
    <View style={{ backgroundColor: theme().bg }}>
      <SectionCard style={styles.card}>
        <View style={styles.bar}>
          <Text style={styles.figures}>
            المطلوب: {required}
            {'   |   '}الخانات: {slots}
          </Text>
          <Text aria-live="polite" style={[styles.state, { color: isShort ? colors.danger : colors.success }]}>
            {isShort ? `❌ عجز ${-spare} حصص` : state}
          </Text>
        </View>
      </SectionCard>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: colors.surface },
  bar: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
  figures: { ...typography.body, color: colors.text },
  state: { ...typography.subtitle },
});
