/*
 * Draws one account of the user list in one of two modes. Normally a press opens the account, a
 * long press selects it, and the controls delete it or turn it on and off. While accounts are
 * being selected, a checkbox replaces the avatar, the controls disappear and a press calls
 * onSelect. The parent owns the selection, while deletion and activation run in the small
 * components below, each with its own hook.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import type { Role } from '../../../../core/session/records';
import { getAuthErrorMessage } from '../../../../core/http/errors';
import { roleLabels, strings } from '../../../../core/text/strings';
import { showFailure } from '../../../../core/writes/news';
import {
  Avatar,
  IconButton,
  type KitTone,
  ltr,
  Row,
  SelectionCheckbox,
  Tag,
  Text,
  theme,
  Toggle,
} from '../../../../ui';
import { useHardDeleteUsers } from '../../queries';
import type { UserAccount } from '../../records';
import { userStatusLabel } from '../../rules';
import { useHardDeletion } from '../../useHardDeletion';
import { STATUS_NOT_CHANGED, useActivation } from './useActivation';

interface Props {
  account: UserAccount;
  /** Undefined unless accounts are being selected. */
  selected?: boolean;
  /**
   * If false, the toggle is disabled but still shows whether the account is active.
   */
  canSwitch: boolean;
  onOpen: () => void;
  /** Left out for an account that can't be deleted. */
  onSelect?: () => void;
}

/**
 * Roles without an entry get the tone 'pri' where the avatar is drawn.
 */
const tones: Partial<Record<Role, KitTone>> = { GUARDIAN: 'sec', STUDENT: 'acc' };

export function UserRow({ account, selected, canSwitch, onOpen, onSelect }: Props) {
  const { id, fullName, role, email, phone, isActive } = account;
  // Compares with undefined because false has a meaning of its own: accounts are being selected,
  // but this one isn't ticked.
  const isSelecting = selected !== undefined;
  // The second tag belongs to inactive accounts. At a width of 400, an inactive account's controls
  // are stacked, since 400 is below 480, while an active one's stay side by side, since 400 isn't
  // below 360.
  const { width } = useWindowDimensions();
  // On a phone, the text needs the width: on a narrow one always, on others with a second tag.
  const isStacked = width < (isActive ? 360 : 480);
  // Without onSelect, the row has no long press and no checked state, and during a selection it is
  // dimmed and a press does nothing.
  return (
    <Row
      leading={
        isSelecting ? <SelectionCheckbox checked={selected} /> : <Avatar name={fullName} tone={tones[role] ?? 'pri'} />
      }
      titleNode={<NameAndTags {...account} />}
      subtitle={ltr(email || phone || '—')}
      controls={
        !isSelecting && (
          <View style={[styles.controls, isStacked && styles.stacked]}>
            {onSelect && <DeleteButton {...account} />}
            <ActiveToggle account={account} canSwitch={canSwitch} />
          </View>
        )
      }
      chevron={false}
      checked={onSelect && selected}
      onPress={isSelecting ? onSelect : onOpen}
      onLongPress={onSelect}
      style={isSelecting && !onSelect && styles.notSelectable}
      testID={`user-${id}`}
    />
  );
}

/**
 * Takes the whole account because userStatusLabel needs it to word the tag of an inactive one. The
 * tags wrap onto the next line if a long name leaves them no space.
 */
function NameAndTags(account: UserAccount) {
  const { fullName, role, isActive } = account;
  return (
    <View style={styles.title}>
      <Text style={[styles.name, { color: theme().ink }]} numberOfLines={1}>
        {fullName}
      </Text>
      <Tag label={roleLabels[role]} />
      {!isActive && <Tag label={userStatusLabel(account)} tone="warn" />}
    </View>
  );
}

/** Each row has its own pending state, so that several accounts can be deleted at the same time. */
function DeleteButton({ id, fullName }: UserAccount) {
  // The deletion hook is given the mutation to run and asks about a list of ids, so a single row
  // passes a list of one.
  const { askToDelete, isDeleting } = useHardDeletion(useHardDeleteUsers().mutateAsync);
  return (
    <IconButton
      icon="trash"
      size={32}
      color={theme().danger}
      disabled={isDeleting}
      accessibilityLabel={`حذف ${fullName}`}
      testID={`user-delete-${id}`}
      onPress={() => askToDelete({ ids: [id], subject: `${fullName} وكل ما يتعلّق به` })}
    />
  );
}

/**
 * The value is the account's own isActive and not a local copy, so the toggle follows the account
 * that the parent passes in. That value also picks the handler: an active account goes through
 * askToTurnOff, an inactive one through turnOn.
 */
function ActiveToggle({ account, canSwitch }: Pick<Props, 'account' | 'canSwitch'>) {
  const { id, isActive } = account;
  // The row has no failure line of its own, so failures are reported through showFailure.
  const { turnOn, askToTurnOff, isChanging } = useActivation(id, (failure) =>
    showFailure(STATUS_NOT_CHANGED, failure, getAuthErrorMessage),
  );
  return (
    <Toggle
      value={isActive}
      disabled={!canSwitch || isChanging}
      accessibilityLabel={isActive ? strings.common.active : strings.common.inactive}
      testID={`user-toggle-${id}`}
      onChange={isActive ? askToTurnOff : turnOn}
    />
  );
}

/**
 * `stacked` is applied after `controls` and replaces its direction and its gap of 12.
 */
const styles = StyleSheet.create({
  title: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
  name: { maxWidth: '100%', fontSize: 15, fontWeight: '600' },
  controls: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  stacked: { flexDirection: 'column', gap: 8, paddingVertical: 8 },
  notSelectable: { opacity: 0.5 },
});
