/*
 * Shows the logo, a welcome line and the name of the institute that the caller passes in. The
 * store is used only by the change button, which sets a flag there through setBrowsingCode. The
 * button itself neither clears the selected institute nor navigates.
 */
import { StyleSheet, View } from 'react-native';

import { instituteLogoUrl } from '../../../core/institute/brand';
import type { Institute } from '../../../core/institute/records';
import { useInstituteStore } from '../../../core/institute/store';
import { strings } from '../../../core/text/strings';
import { font, Icon, LogoBubble, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';

/** The selected institute above the login form, with a button that changes it. */
export function InstituteHeader({ institute }: { institute: Institute }) {
  // Picks only the setter, so other changes in the store don't render the header again.
  const setBrowsingCode = useInstituteStore((state) => state.setBrowsingCode);
  const { ink, ink2, glassLine, primaryText } = theme();
  return (
    <View style={styles.head} testID="login-institute">
      <LogoBubble uri={instituteLogoUrl(institute.logoPath)} name={institute.name} size={96} />
      <View style={styles.greeting}>
        <Text style={[styles.welcome, { color: ink2 }]}>{strings.institute.welcome}</Text>
        <Text role="heading" numberOfLines={2} style={[styles.name, font(700, 'display'), { color: ink }]}>
          {institute.name}
        </Text>
      </View>
      <Press
        hitSlop={8}
        onPress={() => setBrowsingCode(true)}
        testID="login-change-institute"
        style={[styles.change, { borderColor: glassLine }]}
      >
        <Icon name="swap" size={14} color={primaryText} />
        <Text style={[styles.changeLabel, { color: primaryText }]}>{strings.institute.change}</Text>
      </Press>
    </View>
  );
}

/**
 * The change button is a pill, because its radius of 16 is half its height of 32. The hitSlop of 8
 * on each side makes the touch area 48 high, so a lower height needs a larger hitSlop.
 */
const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 12 },
  greeting: { alignItems: 'center' },
  welcome: { fontSize: 14 },
  name: { fontSize: 28, lineHeight: 40, textAlign: 'center' },
  change: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 32,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 16,
  },
  changeLabel: { fontSize: 12.5, fontWeight: '600' },
});
