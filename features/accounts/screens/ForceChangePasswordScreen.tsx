/*
 * Asks for the current password and a new one typed twice, then sends the change through the
 * session's changePassword. useForm holds the fields, checks them against the schema and supplies
 * the failure text and the sending state. Nothing here navigates after a success, so leaving this
 * screen depends on the session. Logging out is the other way off it.
 */
import { StyleSheet } from 'react-native';

import { getAuthErrorMessage } from '../../../core/http/errors';
import { useAuth } from '../../../core/session/operations';
import { strings } from '../../../core/text/strings';
import { Aurora, Button, FailureLine, Text, theme } from '../../../ui';
import { changePasswordSchema } from '../formRules';
import { BadgePage } from '../parts/BadgePage';
import { PasswordField } from '../parts/PasswordField';
import { useForm } from '../../../ui/formkit/useForm';

/**
 * Gives a 401 the text for a wrong current password, as that is the likely mistake on this form.
 */
const changeFailure = (failure: unknown) =>
  getAuthErrorMessage(failure, { on401: strings.changePassword.wrongCurrent });

/** The only screen that users see until they have replaced a password set by an administrator. */
export function ForceChangePasswordScreen() {
  const { changePassword, logout } = useAuth();
  const form = useForm({
    rules: changePasswordSchema,
    failureText: changeFailure,
    // The confirmation is a field of the form but isn't passed on to the call.
    send: ({ currentPassword, newPassword }) => changePassword(currentPassword, newPassword),
  });
  // Both new fields use the same kind of password field, while the current one is marked apart.
  return (
    <Aurora>
      <BadgePage icon="key-outline" title={strings.changePassword.title}>
        <Text style={[styles.hint, { color: theme().ink2 }]}>{strings.changePassword.forcedHint}</Text>
        <PasswordField
          {...form.field('currentPassword')}
          which="current"
          label={strings.changePassword.currentLabel}
          testID="change-password-current"
        />
        <PasswordField
          {...form.field('newPassword')}
          which="new"
          label={strings.changePassword.newLabel}
          testID="change-password-new"
        />
        <PasswordField
          {...form.field('confirmPassword')}
          which="new"
          label={strings.changePassword.confirmLabel}
          testID="change-password-confirm"
        />
        <FailureLine text={form.failure} />
        <Button
          label={strings.changePassword.submit}
          loading={form.sending}
          onPress={form.submit}
          testID="change-password-submit"
        />
        <Button variant="secondary" label={strings.changePassword.logout} onPress={() => void logout()} />
      </BadgePage>
    </Aurora>
  );
}

/**
 * The colour is set in the component instead, because theme() is read there on each render,
 * whereas this object is created once when the module loads.
 */
const styles = StyleSheet.create({ hint: { fontSize: 13.5, lineHeight: 22, textAlign: 'center' } });
