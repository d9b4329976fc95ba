/*
 * Lists the saved accounts in a card, where one can switch to another account, remove it or start
 * adding a new one. The accounts and the active id come from useAuth, and switching runs through
 * useAccountSwitch, whose `switching` flag locks the other rows and whose `failure` is shown under
 * the list. The rows hold no state of their own and only report presses.
 */
import { StyleSheet, View } from 'react-native';

import { useAuth } from '../../../core/session/operations';
import type { SavedAccount } from '../../../core/session/records';
import { strings } from '../../../core/text/strings';
import { Button, FailureLine, font, Row, SectionCard, spacing, Text, TextLink, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { accountSubtitle } from '../accountSubtitle';
import { useAccountSwitch } from './useAccountSwitch';

/** The accounts that are saved on this device. */
export function AccountsSection() {
  // While `activeAccountId` is null no row matches it, so each account is drawn as one that can be
  // switched to.
  const { accounts, activeAccountId, startAddAccount, removeSavedAccount } = useAuth();
  // One hook serves the whole list, so a switch started in one row locks the actions in the others
  // as well.
  const { switchTo, switching, failure } = useAccountSwitch();
  // Handlers discard their promises with `void`. Removal also catches a rejection, which would
  // otherwise go unhandled. The text of a failed switch reaches the user through FailureLine.
  return (
    <SectionCard style={styles.card}>
      <Text role="heading" style={[styles.title, font(600, 'display'), { color: theme().ink }]}>
        {strings.accounts.title}
      </Text>
      <View>
        {accounts.map((account) =>
          account.userId === activeAccountId ? (
            <ActiveAccountRow key={account.userId} account={account} />
          ) : (
            <OtherAccountRow
              key={account.userId}
              account={account}
              locked={switching}
              onSwitch={() => void switchTo(account.userId)}
              onRemove={() => void removeSavedAccount(account.userId).catch(() => undefined)}
            />
          ),
        )}
      </View>
      <FailureLine text={failure} />
      <Button variant="secondary" label={strings.accounts.add} onPress={startAddAccount} testID="account-add" />
    </SectionCard>
  );
}

/**
 * Offers no actions, so the account in use can be neither switched to nor removed from this list.
 * The subtitle is extended with the word for active, after the role and institute.
 */
function ActiveAccountRow({ account }: { account: SavedAccount }) {
  return (
    <Row
      leading={<Ionicon name="checkmark-circle" size={24} color={theme().success} />}
      title={account.fullName}
      subtitle={`${accountSubtitle(account)} · ${strings.accounts.active}`}
      style={styles.row}
      testID={`account-row-${account.userId}`}
    />
  );
}

/**
 * The callbacks take no arguments because the list has already bound them to the account's id.
 */
type OtherAccountProps = { account: SavedAccount; locked: boolean; onSwitch: () => void; onRemove: () => void };

/**
 * `locked` disables both actions, so an account cannot be removed here while a switch is under
 * way. The bin has no visible text and needs its aria-label for screen readers, and hitSlop widens
 * its touch area by 10 points on each side.
 */
function OtherAccountRow({ account, locked, onSwitch, onRemove }: OtherAccountProps) {
  const { danger, ink3 } = theme();
  return (
    <Row
      leading={<Ionicon name="person-circle-outline" size={24} color={ink3} />}
      title={account.fullName}
      subtitle={accountSubtitle(account)}
      style={styles.row}
      testID={`account-row-${account.userId}`}
      trailing={
        <View style={styles.actions}>
          <TextLink
            label={strings.accounts.switch}
            disabled={locked}
            onPress={onSwitch}
            testID={`account-switch-${account.userId}`}
          />
          <Press
            hitSlop={10}
            disabled={locked}
            onPress={onRemove}
            aria-label={strings.accounts.remove}
            testID={`account-remove-${account.userId}`}
          >
            <Ionicon name="trash-outline" size={20} color={danger} />
          </Press>
        </View>
      }
    />
  );
}

/**
 * Colours are missing here on purpose of the theme: this object is built once at import, while
 * theme() is read on each render.
 */
const styles = StyleSheet.create({
  card: { gap: spacing.sm },
  title: { fontSize: 16 },
  row: { paddingHorizontal: 0 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
});
