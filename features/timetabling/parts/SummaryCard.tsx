/*
 * Lays out one pressable card with an icon, a title and a value, followed by whichever of the
 * footer, meter and problem badge were given.
 */
import { StyleSheet, View } from 'react-native';

import { Chevron, colors, KitBadge, MeterBar, SectionCard, Text, typography } from '../../../ui';
import { Ionicon, type IoniconName } from '../../../ui/icons';

interface Props {
  icon: IoniconName;
  title: string;
  value: string;
  footer?: string;
  /** Why a timetable can't be generated yet. */
  problem?: string;
  /** A percentage. */
  meter?: number;
  onPress: () => void;
}

/** The status of one preparation step. Pressing it opens that step. */
export function SummaryCard({ icon, title, value, footer, problem, meter, onPress }: Props) {
  // The meter is compared with undefined because 0 is a real percentage and must still draw an
  // empty bar. It turns to the success tone at 100, so 99 is still a warning. The footer and the
  // problem are tested for truthiness, so an empty string shows nothing.
  return (
    <SectionCard onPress={onPress} style={styles.card}>
      <View style={styles.head}>
        <Ionicon name={icon} size={20} color={colors.brandNavy} />
        <Text style={styles.title}>{title}</Text>
        <Chevron />
      </View>
      <Text style={styles.value}>{value}</Text>
      {footer && <Text style={styles.footer}>{footer}</Text>}
      {meter !== undefined && <MeterBar pct={meter} tone={meter >= 100 ? 'success' : 'warning'} />}
      {problem && <KitBadge label={problem} tone="danger" />}
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { ...typography.subtitle, flex: 1, color: colors.text },
  value: { ...typography.body, color: colors.text },
  footer: { ...typography.caption, color: colors.textMuted },
});
