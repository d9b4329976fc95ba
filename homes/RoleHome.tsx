/*
 * Shows the signed-in user's avatar, name and role with a logout button below. The user and the
 * logout operation both come from useAuth, so the page follows the session and keeps no state.
 */
import { StyleSheet } from 'react-native';

import { useAuth } from '../core/session/operations';
import { roleLabels, strings } from '../core/text/strings';
import { Aurora, Button, confirmLogout, font, InitialsAvatar, Screen, SectionCard, Text, theme } from '../ui';

/** The home of a role that has no screens of its own yet: who is signed in, and the way out. */
export function RoleHome() {
  const { user, logout } = useAuth();
  // Without a user there is no name or role to show, so nothing is drawn. Hooks belong above this
  // line, since a render that returns here would skip them.
  if (!user) return null;
  const { ink, ink2 } = theme();
  // The button hands logout to confirmLogout as a callback instead of calling it directly.
  return (
    <Aurora>
      <Screen style={styles.page}>
        <SectionCard style={styles.card}>
          <InitialsAvatar name={user.fullName} size={72} />
          <Text role="heading" style={[styles.name, font(700, 'display'), { color: ink }]} testID="home-name">
            {user.fullName}
          </Text>
          <Text style={[styles.role, { color: ink2 }]} testID="home-role">
            {roleLabels[user.role]}
          </Text>
        </SectionCard>
        <Button
          variant="secondary"
          label={strings.security.logout}
          onPress={() => confirmLogout(() => void logout())}
          testID="home-logout"
        />
      </Screen>
    </Aurora>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center' },
  card: { alignItems: 'center', gap: 4 },
  name: { fontSize: 21, lineHeight: 32, textAlign: 'center' },
  role: { fontSize: 14 },
});
