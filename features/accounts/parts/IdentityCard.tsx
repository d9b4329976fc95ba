/*
 * Centres an avatar, a name and a role in a card. The role is printed as it is given, so the
 * caller must pass a readable label and not a role key.
 */
import { StyleSheet } from 'react-native';

import { Avatar, font, SectionCard, Text, theme } from '../../../ui';

export function IdentityCard({ name, role }: { name: string; role: string }) {
  const { ink, ink2 } = theme();
  return (
    <SectionCard style={styles.card}>
      <Avatar name={name} size={72} />
      <Text role="heading" style={[styles.name, font(700, 'display'), { color: ink }]}>
        {name}
      </Text>
      <Text style={[styles.role, { color: ink2 }]}>{role}</Text>
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 4 },
  name: { fontSize: 21, lineHeight: 32, textAlign: 'center' },
  role: { fontSize: 13.5 },
});
