/*
 * Shows a guardian's name, phone number, relation and account state in one card. The account badge
 * has three outcomes: an active account, a disabled one (`user` exists but `isActive` is false)
 * and no account at all.
 */
import { StyleSheet, View } from 'react-native';

import { ltr } from '../../../../core/text/arabic';
import { Avatar, Text, theme } from '../../../../ui';
import { Badge, Surface } from '../../../../ui/student';
import type { Guardian } from '../../records';

export function GuardianCard({ guardian: { fullName, phone, relation, user } }: { guardian: Guardian }) {
  const { ink, ink2 } = theme();
  return (
    <Surface style={styles.card}>
      <Avatar name={fullName} size={56} />
      <View style={styles.texts}>
        <Text role="heading" numberOfLines={2} style={[styles.name, { color: ink }]}>
          {fullName}
        </Text>
        <Text style={{ color: ink2 }}>{ltr(phone)}</Text>
        <View style={styles.badges}>
          {!!relation && <Badge label={relation} />}
          {user?.isActive ? (
            <Badge label="حساب مفعّل" tone="success" />
          ) : (
            <Badge label={user ? 'حساب معطّل' : 'بلا حساب دخول'} />
          )}
        </View>
      </View>
    </Surface>
  );
}

/**
 * `flex: 1` with `minWidth: 0` lets the text column shrink beside the avatar, so a long name
 * breaks into two lines instead of pushing past the card's edge.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, minWidth: 0, gap: 4 },
  name: { fontSize: 18, fontWeight: '700' },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
});
