/*
 * Requests a password reset for an e-mail address within an institute, then moves on to the
 * confirmation screen. useForm runs the rules and calls send, whose outcome decides between
 * navigating and showing a failure. A second button leads straight to the reset screen for users
 * who already have a token.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { isRequestError } from '../../../core/http/client';
import { getErrorMessage } from '../../../core/http/errors';
import { closeScreen, openRoute } from '../../../core/navigation';
import { forgotPassword } from '../../../core/session/authCalls';
import { strings } from '../../../core/text/strings';
import { Button, FailureLine } from '../../../ui';
import { forgotPasswordSchema } from '../formRules';
import { BadgePage } from '../parts/BadgePage';
import { EmailField } from '../parts/EmailField';
import { TenantCodeField } from '../parts/TenantCodeField';
import { useForm } from '../../../ui/formkit/useForm';
import { usePrefillTenantCode } from '../parts/usePrefillTenantCode';
import type { AuthRoutes } from '../routes';

export function ForgotPasswordScreen({ navigation }: NativeStackScreenProps<AuthRoutes, 'ForgotPassword'>) {
  const form = useForm({
    rules: forgotPasswordSchema,
    failureText: getErrorMessage,
    send: async ({ tenantCode, email }) => {
      try {
        // A request without any response, as when offline, is thrown again below, so the form
        // stays open with its failure text and can be sent once more.
        await forgotPassword({ tenantCode, email });
      } catch (failure) {
        // A refusal is treated like a success, so that nobody can find out which addresses have an account.
        if (isRequestError(failure) && !failure.response) throw failure;
      }
      // Reached after a refusal as well, with the same parameters as after a success.
      closeScreen(navigation, () => openRoute(navigation, 'ForgotPasswordSent', { email, tenantCode }));
    },
  });
  // Takes the form made above, so it has to follow useForm.
  usePrefillTenantCode(form);

  // The secondary button passes on whatever has been typed so far, so the reset screen can reuse
  // it.
  return (
    <BadgePage icon="mail-outline" title={strings.forgotPassword.title}>
      <TenantCodeField {...form.field('tenantCode')} testID="forgot-password-tenant" />
      <EmailField {...form.field('email')} testID="forgot-password-email" />
      <FailureLine text={form.failure} />
      <Button
        label={strings.forgotPassword.submit}
        loading={form.sending}
        onPress={form.submit}
        testID="forgot-password-submit"
      />
      <Button
        variant="secondary"
        label={strings.forgotPassword.haveTokenAlready}
        onPress={() => openRoute(navigation, 'ResetPassword', form.typed)}
      />
    </BadgePage>
  );
}
