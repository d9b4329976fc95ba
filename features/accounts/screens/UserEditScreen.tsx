/*
 * Edits the account that the route hands over. The text fields live in the form, the role and the
 * active switch in state of their own, and submitting joins the two and reduces them to the
 * changes. Changes that need a confirmation are asked about first, the others go straight to the
 * save, and both ways use the same one-at-a-time function. A success closes the form towards the
 * account's details, and a failure keeps it open with its text, unless the account no longer
 * exists.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { getAuthErrorMessage, getErrorStatus } from '../../../core/http/errors';
import { closeScreen, openRoute, useAppNavigation } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { strings } from '../../../core/text/strings';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { showFailure, takeBack } from '../../../core/writes/news';
import { changesSince } from '../../../core/writes/recordWrites';
import {
  Button,
  FailureLine,
  ltr,
  PhoneField,
  Screen,
  SectionCard,
  SectionLabel,
  showAppAlert,
  TextField,
} from '../../../ui';
import { SwitchField, useForm } from '../../../ui/formkit';
import { makeUserEditSchema } from '../formRules';
import { CardTitle } from '../parts/CardTitle';
import { EmailField } from '../parts/EmailField';
import { Hint } from '../parts/Hint';
import { PasswordField } from '../parts/PasswordField';
import { RoleChooser } from '../parts/users/RoleChooser';
import { useUpdateUser } from '../queries';
import type { UserAccount, UserChanges } from '../records';
import type { UserRoutes } from '../routes';
import { assignableRoles, buildPayload } from '../rules';

const { common, userEdit } = strings;

export function UserEditScreen() {
  const navigation = useAppNavigation();
  const actor = useAuth().user;
  const account = useRoute<RouteProp<UserRoutes, 'UserEdit'>>().params.user;
  // The role and the switch aren't form fields. They reach the payload only because send adds them
  // to the form's values.
  const [role, setRole] = useState(account.role);
  const [isActive, setActive] = useState(account.isActive);
  // Besides the last error, the hook gives the earlier updates whose outcome is unknown. send
  // needs them to work out what may differ on the server.
  const { mutateAsync: updateUser, error, allInDoubt } = useUpdateUser(account.fullName);
  // The lock on one's own account goes before the one that comes with the role. Without a text the
  // role can be changed. With one, the chooser gets only the current role and no onChange.
  // lockedRoles stands further down, which works because it is read only when the screen renders.
  const roleLock = account.id === actor?.id ? userEdit.roleLockedSelf : lockedRoles[account.role];

  const form = useForm({
    rules: makeUserEditSchema(account.phone ?? ''),
    initial: { fullName: account.fullName, email: account.email ?? '', phone: account.phone ?? '' },
    failureText: getAuthErrorMessage,
    // Ends as soon as the question is on the screen, not when it is answered. The save that
    // follows is therefore outside form.sending, and the button also looks at isSaving.
    send: async (values): Promise<void> => {
      const edited = { ...values, role, isActive };
      // The server may hold the account as loaded or with a doubtful update applied, so the
      // payload is also worked out against the latter. Say the e-mail was A and a save of B got no
      // answer: typing A again is no change to the loaded account, but it is one to the account
      // with B, so A is sent.
      const changes = changesSince(
        allInDoubt.map((sent) => sent.changes),
        (sent) => buildPayload({ ...account, ...sent }, edited),
      );
      const question = confirmationFor(changes);
      // Nothing is sent for an empty set of changes. The question is undefined in that case, so
      // working it out first does no harm.
      if (Object.keys(changes).length === 0) return form.setFailure(userEdit.noChanges);
      if (!question) return save(changes);
      // Cancelling has no handler: the form stays as it was filled in, and nothing is sent.
      showAppAlert(question.title, question.message, [
        { text: common.cancel, style: 'cancel' },
        { text: common.save, style: 'destructive', onPress: () => void save(changes) },
      ]);
    },
  });

  // Declared after the form whose send calls it. That works because send runs only on submit, when
  // both exist. In turn, this function uses the form to show its failures.
  const [save, isSaving] = useOneAtATime(async (changes: UserChanges) => {
    // The text of the previous attempt goes away before the new one starts, so a message on the
    // screen belongs to the latest save.
    form.setFailure(null);
    takeBack(error);
    try {
      const user = await updateUser({ id: account.id, changes });
      // The details open with the account that the update returned, not with the one from this
      // form's route, which is outdated by now.
      closeScreen(navigation, () => openRoute(navigation, 'UserDetail', { user }));
    } catch (failure) {
      const text = getAuthErrorMessage(failure);
      form.setFailure(text);
      // After other failures the form stays open with everything typed, for another try. After a
      // 404 its failure line would vanish with the screen, so the failure is also reported outside
      // the form.
      if (getErrorStatus(failure) !== 404) return;
      // The account was deleted, so the form closes.
      showFailure('تعذّر الحفظ', failure, getAuthErrorMessage);
      closeScreen(navigation);
    }
  });

  // On one's own account the active switch is left out, so isActive keeps its loaded value and
  // nobody can turn off their own account here.
  return (
    <Screen scroll edges={['left', 'right', 'bottom']} isForm>
      <CardTitle>{userEdit.title}</CardTitle>
      <SectionCard style={styles.fields}>
        <TextField {...form.field('fullName')} label={userEdit.fullNameLabel} testID="user-edit-fullname" />
        <RoleChooser
          label={userEdit.roleLabel}
          roles={roleLock ? [account.role] : assignableRoles(actor?.role)}
          role={role}
          onChange={roleLock ? undefined : setRole}
          testID="user-edit-role"
        />
        {roleLock && <Hint>{roleLock}</Hint>}
      </SectionCard>
      <SectionCard style={styles.fields}>
        <SectionLabel>{userEdit.contactLabel}</SectionLabel>
        <EmailField {...form.field('email')} label={userEdit.emailLabel} testID="user-edit-email" />
        <PhoneField {...form.field('phone')} label={userEdit.phoneLabel} testID="user-edit-phone" />
        <Hint>{userEdit.contactHint}</Hint>
        <Hint>{userEdit.phoneHint.replace(/\+\w+/, ltr)}</Hint>
      </SectionCard>
      <SectionCard style={styles.fields}>
        <PasswordField
          {...form.field('password')}
          which="new"
          autoCapitalize="none"
          label={userEdit.passwordLabel}
          testID="user-edit-password"
        />
        <Hint>{userEdit.passwordHint}</Hint>
        {account.id !== actor?.id && (
          <SwitchField
            label={userEdit.activeLabel}
            value={isActive}
            onValueChange={setActive}
            testID="user-edit-active"
          />
        )}
      </SectionCard>
      <FailureLine text={form.failure} />
      <Button
        label={userEdit.submit}
        loading={form.sending || isSaving}
        onPress={form.submit}
        testID="user-edit-submit"
      />
    </Screen>
  );
}

/** Roles that can't be changed, because the account belongs to a student's or a guardian's record. */
const lockedRoles: Partial<Record<UserAccount['role'], string>> = {
  STUDENT: userEdit.roleLockedStudent,
  GUARDIAN: userEdit.roleLockedGuardian,
};

/** The confirmation for changes that sign the user out everywhere. */
function confirmationFor({ isActive, role }: UserChanges) {
  // Deactivation goes first. With { isActive: false, role: 'ADMIN' } only this question is asked,
  // though the save sends both changes. Turning an account on needs no question.
  if (isActive === false) {
    return { title: userEdit.deactivateConfirmTitle, message: userEdit.deactivateConfirmMessage };
  }
  // Gives undefined when the role isn't among the changes, which tells send to save without
  // asking.
  return role && { title: userEdit.roleChangeConfirmTitle, message: userEdit.roleChangeConfirmMessage };
}

const styles = StyleSheet.create({ fields: { gap: 14 } });
