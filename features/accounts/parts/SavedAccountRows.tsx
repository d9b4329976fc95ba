/*
 * Lists saved accounts from the session; pressing a row hands its userId to useAccountSwitch, and
 * the message of a failed switch appears under the rows.
 */
import { StyleSheet, View } from 'react-native';

import { useAuth } from '../../../core/session/operations';
import { strings } from '../../../core/text/strings';
import { FailureLine, GroupCard, InitialsAvatar, Row, Text, theme } from '../../../ui';
import { accountSubtitle } from '../accountSubtitle';
import { useAccountSwitch } from './useAccountSwitch';

/** The other accounts that are saved on this device. Pressing one switches to it. */
export function SavedAccountRows() {
  const { user, accounts } = useAuth();
  const { switchTo, failure } = useAccountSwitch();
  // Without a signed-in user, `user?.id` is undefined and matches no saved account, so all of them
  // are listed, as on the login screen.
  const others = accounts.filter((account) => account.userId !== user?.id);
  // With nothing to switch to, the heading is left out together with the empty card.
  if (others.length === 0) return null;
  return (
    <View style={styles.block}>
      <Text style={[styles.label, { color: theme().ink2 }]}>{strings.login.savedAccounts}</Text>
      <GroupCard bare>
        {others.map((account) => (
          <Row
            key={account.userId}
            leading={<InitialsAvatar name={account.fullName} />}
            title={account.fullName}
            subtitle={accountSubtitle(account)}
            onPress={() => void switchTo(account.userId)}
            testID={`login-saved-${account.userId}`}
          />
        ))}
      </GroupCard>
      <FailureLine text={failure} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 6 },
  label: { fontSize: 13, fontWeight: '600' },
});
