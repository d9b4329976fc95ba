/*
 * Asks for a tenant code and a phone number, has a one-time code sent and moves on to the screen
 * where it is entered. Both values travel as route params, so that the next screen can verify and
 * resend without asking for them again.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { getAuthErrorMessage } from '../../../core/http/errors';
import { closeScreen, openRoute } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { strings } from '../../../core/text/strings';
import { Button, FailureLine, PhoneField } from '../../../ui';
import { phoneLoginSchema } from '../formRules';
import { BadgePage } from '../parts/BadgePage';
import { TenantCodeField } from '../parts/TenantCodeField';
import { useForm } from '../../../ui/formkit/useForm';
import { usePrefillTenantCode } from '../parts/usePrefillTenantCode';
import type { AuthRoutes } from '../routes';

export function PhoneLoginScreen({ navigation }: NativeStackScreenProps<AuthRoutes, 'PhoneLogin'>) {
  const { requestOtp } = useAuth();
  const form = useForm({
    rules: phoneLoginSchema,
    failureText: getAuthErrorMessage,
    send: async ({ tenantCode, phone }) => {
      // Awaited before navigating: a rejection skips the next line, so the user stays here and
      // sees the failure instead of being asked for a code that wasn't sent.
      await requestOtp(tenantCode, phone);
      // The params are the values that the request was made with, not the current text of the
      // fields, so an edit during the request can't pair the code with another phone.
      closeScreen(navigation, () => openRoute(navigation, 'OtpVerify', { tenantCode, phone }));
    },
  });
  usePrefillTenantCode(form);

  return (
    <BadgePage icon="call-outline" title={strings.phoneLogin.title}>
      <TenantCodeField {...form.field('tenantCode')} testID="phone-login-tenant" />
      <PhoneField {...form.field('phone')} label={strings.phoneLogin.phoneLabel} testID="phone-login-phone" />
      <FailureLine text={form.failure} />
      <Button
        label={strings.phoneLogin.submit}
        loading={form.sending}
        onPress={form.submit}
        testID="phone-login-submit"
      />
      <Button
        variant="secondary"
        label={strings.phoneLogin.backToLogin}
        onPress={() => openRoute(navigation, 'Login')}
      />
    </BadgePage>
  );
}
