/*
 * Draws a large button with a cash icon, a title and a hint, and leaves to its caller what a press
 * does.
 */
import { StyleSheet, View } from 'react-native';

import { alpha } from '../../core/theme/color';
import { Hero, HeroText, theme } from '../../ui';
import { ChalkDisc } from '../../ui/chalk';
import { Icon } from '../../ui/icons';

/** Large and at the top, because collecting fees is the most frequent task. */
export function CollectCard({ onPress }: { onPress: () => void }) {
  // The same color serves both icons and, mostly transparent, the disc behind the cash icon, so
  // they match.
  const { onPrimary } = theme();
  return (
    <Hero onPress={onPress} testID="home-collect">
      <View style={styles.row}>
        <ChalkDisc size={48} color={onPrimary} fill={alpha(onPrimary, 0.14)}>
          <Icon name="cash" size={24} color={onPrimary} />
        </ChalkDisc>
        <View style={styles.fill}>
          <HeroText style={styles.title}>تحصيل قسط طالب</HeroText>
          <HeroText style={styles.line}>ابحث عن الطالب واضغط «تحصيل»</HeroText>
        </View>
        <Icon name="chevL" size={20} color={onPrimary} />
      </View>
    </Hero>
  );
}

/**
 * The text block takes all the width left over, which keeps the chevron at the end of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  fill: { flex: 1, minWidth: 0 },
  title: { fontSize: 18, fontWeight: '700' },
  line: { fontSize: 13 },
});
