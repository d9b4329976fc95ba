/*
 * Sets a new password with the code that the user received. The tenant code and email may arrive
 * as route params and are filled in, but what counts is the content of the fields on submit.
 * Submitting runs in a fixed order: reset the password, call forgetAfterReset for the same
 * account, then go to the login screen with its success banner. A refusal with status 401 also
 * offers a way to request again.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { getAuthErrorMessage, getErrorStatus } from '../../../core/http/errors';
import { closeScreen, openRoute } from '../../../core/navigation';
import { resetPassword } from '../../../core/session/authCalls';
import { serverMessages, strings } from '../../../core/text/strings';
import { Button, FailureLine, spacing, Text, TextField, theme } from '../../../ui';
import { forgetAfterReset } from '../forgetAfterReset';
import { resetPasswordSchema } from '../formRules';
import { BadgePage } from '../parts/BadgePage';
import { EmailField } from '../parts/EmailField';
import { PasswordField } from '../parts/PasswordField';
import { TenantCodeField } from '../parts/TenantCodeField';
import { useForm } from '../../../ui/formkit/useForm';
import { usePrefillTenantCode } from '../parts/usePrefillTenantCode';
import type { AuthRoutes } from '../routes';

const resetFailure = (failure: unknown) =>
  getAuthErrorMessage(failure, {
    // One known message means that the code was mistyped; any other 401 message is reported as an
    // invalid or expired code.
    on401: (message) =>
      message === serverMessages.resetOtpIncorrect
        ? strings.resetPassword.codeIncorrect
        : strings.resetPassword.invalidOrExpired,
  });

export function ResetPasswordScreen({ navigation, route }: NativeStackScreenProps<AuthRoutes, 'ResetPassword'>) {
  // The screen can be opened without params, and destructuring undefined would throw, hence the
  // empty object.
  const { email, tenantCode } = route.params ?? {};
  const [codeRefused, setCodeRefused] = useState(false);

  const form = useForm({
    rules: resetPasswordSchema,
    failureText: (failure) => {
      // Any 401 counts here, whether the text says incorrect or expired. Other failures, such as a
      // 500, don't offer a new request, because they don't show that the code was refused.
      setCodeRefused(getErrorStatus(failure) === 401);
      return resetFailure(failure);
    },
    send: async (values) => {
      // Hides the button for a new request during the next attempt, until that attempt is refused
      // as well.
      setCodeRefused(false);
      // Built from the submitted values and not from the route params. If the user corrected the
      // email, the corrected account is used for both the reset and the clean-up.
      const account = { tenantCode: values.tenantCode, email: values.email };
      await resetPassword({ ...account, otp: values.otp, newPassword: values.newPassword });
      // Comes after the reset, so a refused code changes nothing for the account here. It is
      // awaited so that it has finished before the login screen opens.
      await forgetAfterReset(account);
      // The login screen shows its reset banner for this param and clears it on the next login
      // attempt.
      closeScreen(navigation, () => openRoute(navigation, 'Login', { resetSuccess: true }));
    },
  });
  usePrefillTenantCode(form, tenantCode);
  const { fill } = form;
  // Without an email in the params nothing is filled, so the field isn't overwritten with a blank.
  // The dependencies keep ordinary renders from replacing what the user has typed since, as long
  // as fill stays the same function.
  useEffect(() => {
    if (email) fill('email', email);
  }, [email, fill]);

  return (
    <BadgePage icon="key-outline" title={strings.resetPassword.title}>
      <TenantCodeField {...form.field('tenantCode')} testID="reset-password-tenant" />
      <EmailField {...form.field('email')} testID="reset-password-email" />
      <TextField
        {...form.field('otp')}
        label={strings.resetPassword.codeLabel}
        placeholder={strings.resetPassword.codePlaceholder}
        icon="grid"
        keyboardType="number-pad"
        autoComplete="one-time-code"
        maxLength={8}
        testID="reset-password-otp"
      />
      <Text style={[styles.hint, { color: theme().ink3 }]}>{strings.resetPassword.codeExpiryHint}</Text>
      <PasswordField
        {...form.field('newPassword')}
        which="new"
        label={strings.resetPassword.newPasswordLabel}
        testID="reset-password-new"
      />
      <PasswordField
        {...form.field('confirmPassword')}
        which="new"
        label={strings.resetPassword.confirmPasswordLabel}
        testID="reset-password-confirm"
      />
      <FailureLine text={form.failure} />
      <Button
        label={strings.resetPassword.submit}
        loading={form.sending}
        onPress={form.submit}
        testID="reset-password-submit"
      />
      {codeRefused && (
        <Button
          variant="secondary"
          label={strings.resetPassword.requestNewLink}
          onPress={() => openRoute(navigation, 'ForgotPassword')}
        />
      )}
    </BadgePage>
  );
}

/**
 * The negative margin pulls the expiry hint up towards the code field that it belongs to.
 */
const styles = StyleSheet.create({ hint: { fontSize: 12, marginTop: -spacing.sm } });
