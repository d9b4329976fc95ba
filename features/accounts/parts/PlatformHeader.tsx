/*
 * Shows the platform's logo and name, centred, with a tagline below them if the caller passes one.
 */
import { StyleSheet, View } from 'react-native';

import { font } from '../../../core/text/fonts';
import { strings } from '../../../core/text/strings';
import { Text } from '../../../core/text/Text';
import { theme } from '../../../core/theme/engine';
import { LogoBubble } from '../../../ui/chrome/LogoBubble';

export function PlatformHeader({ tagline }: { tagline?: string }) {
  const { ink, ink2 } = theme();
  // One string serves as the logo's name and as the visible title, so the two can't differ.
  const name = strings.institute.platformName;
  return (
    <View style={styles.head}>
      <LogoBubble brand name={name} size={84} />
      <Text style={[styles.name, font(700, 'display'), { color: ink }]}>{name}</Text>
      {tagline && <Text style={[styles.tagline, { color: ink2 }]}>{tagline}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 6 },
  name: { fontSize: 32, lineHeight: 46 },
  tagline: { fontSize: 14 },
});
