/*
 * Shows the product's mark and name above a spinner, with the maker's logo at the bottom edge. It
 * takes no props and keeps no state, so it can stand in wherever something is still loading.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { font } from '../core/text/fonts';
import { strings } from '../core/text/strings';
import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import { spacing } from '../core/theme/tokens';
import { MakerLogo } from '../ui/art';
import { LogoBubble } from '../ui/chrome/LogoBubble';
import { Aurora } from '../ui/frames';

export function SplashScreen() {
  const insets = useSafeAreaInsets();
  // Read at each render, because colours in the StyleSheet below would stay those of the moment
  // when the module was loaded.
  const { ink, primaryText } = theme();
  const name = strings.institute.platformName;
  return (
    <Aurora style={styles.page}>
      <View style={styles.product}>
        <LogoBubble brand name={name} size={84} style={styles.mark} />
        <Text style={[styles.name, font(700, 'display'), { color: ink }]}>{name}</Text>
      </View>
      <ActivityIndicator size="large" color={primaryText} />
      <View style={[styles.maker, { bottom: insets.bottom + spacing.xl }]}>
        <MakerLogo />
      </View>
    </Aurora>
  );
}

/**
 * The maker's row lies outside the flow, so it doesn't push the name and spinner off the centre.
 * Zero at both sides stretches it across the page, which lets it centre the logo.
 */
const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', gap: spacing.xxl, padding: spacing.lg },
  product: { alignItems: 'center', gap: 8 },
  mark: { borderRadius: 28 },
  name: { fontSize: 34, lineHeight: 46 },
  maker: { position: 'absolute', start: 0, end: 0, alignItems: 'center' },
});
