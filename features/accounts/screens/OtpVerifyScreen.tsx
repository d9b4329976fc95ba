/*
 * Checks the one-time code sent to a phone and can request another. The phone and tenant code come
 * from the route params, so only the code is typed here. Verifying runs through the form, while
 * resending runs beside it but writes to the same form failure, so both report in one line. A
 * cooldown holds back the resend button, and a separate flag adds a hint when the phone has no
 * account.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { getAuthErrorMessage, getErrorStatus, getServerMessage } from '../../../core/http/errors';
import { useAuth } from '../../../core/session/operations';
import { serverMessages, strings } from '../../../core/text/strings';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { Button, FailureLine, Text, TextField, theme } from '../../../ui';
import { otpVerifySchema } from '../formRules';
import { BadgePage } from '../parts/BadgePage';
import { useCooldown } from '../parts/useCooldown';
import { useForm } from '../../../ui/formkit/useForm';
import type { AuthRoutes } from '../routes';

/**
 * Status and text must both match. A 401 for a wrong or expired code therefore doesn't bring up
 * the hint about a missing account.
 */
const hasNoAccount = (failure: unknown) =>
  getErrorStatus(failure) === 401 && getServerMessage(failure) === serverMessages.otpNoAccount;

const verifyFailure = (failure: unknown) =>
  getAuthErrorMessage(failure, {
    on401: (message) => {
      // This server text is shown as it is, and the screen's own hint follows below it. The two
      // other outcomes are replaced by local strings.
      if (message === serverMessages.otpNoAccount) return message;
      if (message === serverMessages.accountDeactivated) return strings.login.accountDeactivated;
      return strings.otpVerify.invalidOrExpired;
    },
  });

export function OtpVerifyScreen({ route }: NativeStackScreenProps<AuthRoutes, 'OtpVerify'>) {
  const { tenantCode = '', phone } = route.params;
  const { requestOtp, verifyOtp } = useAuth();
  const [noAccount, setNoAccount] = useState(false);
  const cooldown = useCooldown(60);

  const form = useForm({
    rules: otpVerifySchema,
    // Besides giving the text, this records whether the failure was a missing account, so the
    // message and the hint come from the same failure.
    failureText: (failure) => {
      setNoAccount(hasNoAccount(failure));
      return verifyFailure(failure);
    },
    send: ({ code }) => {
      // Removes the hint of the previous attempt, which would otherwise stay visible while the new
      // code is being checked.
      setNoAccount(false);
      return verifyOtp(tenantCode, phone, code);
    },
  });
  const { setFailure } = form;
  const [resend] = useOneAtATime(async () => {
    setFailure(null);
    try {
      await requestOtp(tenantCode, phone);
      // Reached only when the request succeeded. After a failed resend the cooldown isn't
      // restarted, so the user can press again without waiting.
      cooldown.restart();
    } catch (failure) {
      // No on401 handler is given, because the texts of verifyFailure are about a code that was
      // entered and not about asking for a new one.
      setFailure(getAuthErrorMessage(failure));
    }
  });

  return (
    <BadgePage icon="shield-checkmark-outline" title={strings.otpVerify.title}>
      <TextField
        {...form.field('code')}
        label={strings.otpVerify.codeLabel}
        placeholder={strings.otpVerify.codeHint}
        icon="grid"
        keyboardType="number-pad"
        autoComplete="one-time-code"
        testID="otp-verify-code"
      />
      <FailureLine text={form.failure} />
      {noAccount && <Text style={[styles.hint, { color: theme().ink3 }]}>{strings.otpVerify.noAccountHint}</Text>}
      <Button
        label={strings.otpVerify.submit}
        loading={form.sending}
        onPress={form.submit}
        testID="otp-verify-submit"
      />
      <Button
        variant="secondary"
        label={cooldown.seconds > 0 ? strings.otpVerify.resendCooldown(cooldown.seconds) : strings.otpVerify.resend}
        disabled={cooldown.seconds > 0}
        onPress={resend}
      />
    </BadgePage>
  );
}

const styles = StyleSheet.create({ hint: { fontSize: 13, lineHeight: 21, textAlign: 'center' } });
