/*
 * Creates a user account from a name, a role, contact details and, where needed, a password. The
 * text fields live in the form, while the role and the active switch are separate state that is
 * added when the account is sent. One rule, asksForPassword, decides both whether the password
 * field is shown and whether its text is sent. Success closes the screen; a failure stays visible
 * above the submit button.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { getAuthErrorMessage } from '../../../core/http/errors';
import { closeScreen, useAppNavigation } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { FEATURE_OTP_LOGIN } from '../../../core/featureFlags';
import { strings } from '../../../core/text/strings';
import { Button, FailureLine, PhoneField, Screen, SectionCard, TextField } from '../../../ui';
import { SwitchField, useForm } from '../../../ui/formkit';
import { userCreateSchema } from '../formRules';
import { EmailField } from '../parts/EmailField';
import { Hint } from '../parts/Hint';
import { PasswordField } from '../parts/PasswordField';
import { RoleChooser } from '../parts/users/RoleChooser';
import { useCreateUser } from '../queries';
import type { UserRoutes } from '../routes';
import { assignableRoles } from '../rules';

const { userCreate } = strings;

/**
 * Whether the form asks for a password. Unless users can sign in with a one-time code, those with only a phone need one
 * too.
 */
const asksForPassword = ({ email, phone }: { email: string; phone: string }) =>
  email !== '' || (phone !== '' && !FEATURE_OTP_LOGIN);

export function UserCreateScreen() {
  const navigation = useAppNavigation();
  // The roles on offer depend on who is signed in. The user can be missing, in which case the rule
  // gets undefined as the role.
  const roles = assignableRoles(useAuth().user?.role);
  const initialRole = useRoute<RouteProp<UserRoutes, 'UserCreate'>>().params?.initialRole;
  // A role requested by the route is accepted only if it is among the assignable ones; otherwise
  // the form starts with TEACHER. If roles holds just TEACHER, any other requested role is
  // dropped. The value is used for the first render only, so it doesn't undo a later choice by the
  // user.
  const [role, setRole] = useState(initialRole && roles.includes(initialRole) ? initialRole : 'TEACHER');
  const [isActive, setActive] = useState(true);
  // mutateAsync is used because it returns a promise that rejects on failure. The form can then
  // wait for it and show the error, which the plain mutate wouldn't allow.
  const { mutateAsync: createUser } = useCreateUser();

  const form = useForm({
    rules: userCreateSchema,
    failureText: getAuthErrorMessage,
    send: async ({ fullName, email, password, phone }) => {
      // With the one-time code flag on, a phone alone gives false, so no password is sent. With
      // the flag off, the same input gives true. An email gives true in both cases, and no contact
      // at all gives false.
      const hasPassword = asksForPassword({ email, phone });
      // Empty strings become undefined, so a blank contact counts as not given and not as an empty
      // value. The same goes for a password that was asked for but left blank.
      const account = {
        fullName,
        role,
        email: email || undefined,
        // The field is hidden after its contact was cleared. Its text isn't sent, because nobody would know the
        // password.
        password: (hasPassword && password) || undefined,
        phone: phone || undefined,
        isActive,
      };
      await createUser(account);
      // Runs only after the account was created. A rejection skips it, so the form stays open for
      // another try.
      closeScreen(navigation);
    },
  });

  // The password field follows the current text of the contacts, so it appears or goes while the
  // user types, before anything is submitted. Its hint shows only until a password is typed. The
  // hint that a contact is required gives way as soon as the phone or the email has an error of
  // its own.
  return (
    <Screen scroll edges={['left', 'right', 'bottom']} isForm>
      <SectionCard style={styles.fields}>
        <TextField {...form.field('fullName')} label={userCreate.fullNameLabel} testID="user-create-fullname" />
        <RoleChooser
          label={userCreate.roleLabel}
          roles={roles}
          role={role}
          onChange={setRole}
          testID="user-create-role"
        />
        <Hint>{userCreate.studentUseDedicatedFlow}</Hint>
      </SectionCard>
      <SectionCard style={styles.fields}>
        <EmailField
          {...form.field('email')}
          label={userCreate.emailLabel}
          autoComplete="off"
          textContentType="none"
          testID="user-create-email"
        />
        <PhoneField {...form.field('phone')} label={userCreate.phoneLabel} testID="user-create-phone" />
        {asksForPassword(form.typed) && (
          <PasswordField
            {...form.field('password')}
            which="new"
            label={userCreate.passwordLabel}
            testID="user-create-password"
          />
        )}
        {asksForPassword(form.typed) && !form.typed.password && <Hint>{userCreate.noSignInWithoutPassword}</Hint>}
        <SwitchField label={userCreate.activeLabel} value={isActive} onValueChange={setActive} />
        {!form.errors.phone && !form.errors.email && <Hint>{userCreate.contactRequiredHint}</Hint>}
      </SectionCard>
      <FailureLine text={form.failure} />
      <Button label={userCreate.submit} loading={form.sending} onPress={form.submit} testID="user-create-submit" />
    </Screen>
  );
}

const styles = StyleSheet.create({ fields: { gap: 14 } });
