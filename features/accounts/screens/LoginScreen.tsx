/*
 * Signs a user in with a tenant code, an identifier and a password. When the store holds an
 * institute, its code is copied into the form and the code field is hidden; otherwise the user
 * types the code. The form sends its values through the session's login and turns a rejection into
 * text with loginFailure. The same screen serves for adding a further account, which changes the
 * title. Links lead to the password reset and, behind a feature flag, to sign-in by phone.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { getAuthErrorMessage } from '../../../core/http/errors';
import { useInstituteStore } from '../../../core/institute/store';
import { openRoute } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { FEATURE_OTP_LOGIN } from '../../../core/featureFlags';
import { serverMessages, strings } from '../../../core/text/strings';
import { DButton, FailureLine, Glass, spacing, Text, TextField, TextLink, theme } from '../../../ui';
import { loginSchema } from '../formRules';
import { CancelAddingButton } from '../parts/CancelAddingButton';
import { CardTitle } from '../parts/CardTitle';
import { CentredPage } from '../parts/CentredPage';
import { InstituteHeader } from '../parts/InstituteHeader';
import { PlatformHeader } from '../parts/PlatformHeader';
import { ResetBanner } from '../parts/ResetBanner';
import { SavedAccountRows } from '../parts/SavedAccountRows';
import { TenantCodeField } from '../parts/TenantCodeField';
import { useForm } from '../../../ui/formkit/useForm';
import { useRefreshInstitute } from '../parts/useRefreshInstitute';
import { usePrefillTenantCode } from '../parts/usePrefillTenantCode';
import type { AuthRoutes } from '../routes';

const loginFailure = (failure: unknown) =>
  getAuthErrorMessage(failure, {
    // The comparison is with the exact server text. Any other 401 message reads as invalid
    // credentials, so raw server wording isn't shown for a 401.
    on401: (message) =>
      message === serverMessages.accountDeactivated
        ? strings.login.accountDeactivated
        : strings.login.invalidCredentials,
  });

export function LoginScreen({ navigation, route }: NativeStackScreenProps<AuthRoutes, 'Login'>) {
  const { addingAccount, login } = useAuth();
  const institute = useInstituteStore((state) => state.institute);
  useRefreshInstitute();

  const form = useForm({
    rules: loginSchema,
    failureText: loginFailure,
    send: (values) => {
      // Takes down the reset banner when a new attempt is sent, so that its success message
      // doesn't stand beside a login failure. setParams merges, so other params of the route stay
      // as they are.
      navigation.setParams({ resetSuccess: false });
      // The promise is returned, not dropped, so that a rejected login reaches the form and its
      // failure text.
      return login(values);
    },
  });
  usePrefillTenantCode(form);
  // Taken out of the form so that the effect depends on this function alone and not on the form
  // object, which may be a new one on each render.
  const { fill } = form;
  // The hidden code field must still hold a value, because the code is sent with the login. The
  // effect runs again when the store gets another institute object, so a changed code reaches the
  // form too. When the institute goes away, the effect empties nothing.
  useEffect(() => {
    if (institute) fill('tenantCode', institute.code);
  }, [fill, institute]);

  const title = addingAccount ? strings.login.addAccountTitle : strings.login.title;
  // In the failure line, the failure of a request comes before the error of the tenant code, which
  // shows only while form.failure is null or undefined. The go key of the password field and the
  // button both call form.submit, so they behave alike.
  return (
    <CentredPage space={28}>
      {institute ? <InstituteHeader institute={institute} /> : <PlatformHeader />}
      <Glass padded style={styles.card}>
        <CardTitle>{title}</CardTitle>
        <SavedAccountRows />
        {route.params?.resetSuccess && <ResetBanner />}
        {!institute && <TenantCodeField {...form.field('tenantCode')} testID="login-tenant" />}
        <TextField
          {...form.field('identifier')}
          label={strings.login.identifierLabel}
          icon="user"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="username"
          textContentType="username"
          testID="login-identifier"
        />
        <TextField
          {...form.field('password')}
          label={strings.login.passwordLabel}
          icon="lock"
          secureTextEntry
          autoComplete="current-password"
          textContentType="password"
          returnKeyType="go"
          onSubmitEditing={form.submit}
          testID="login-password"
        />
        {/* With a selected institute there is no field for its code, so the error of the code is shown here. */}
        <FailureLine text={form.failure ?? (institute && form.errors.tenantCode)} />
        <TextLink label={strings.login.forgotPassword} onPress={() => openRoute(navigation, 'ForgotPassword')} />
        <DButton
          block
          label={strings.login.submit}
          loading={form.sending}
          onPress={form.submit}
          testID="login-submit"
        />
        {FEATURE_OTP_LOGIN && (
          <DButton
            block
            variant="ghost"
            icon="phone"
            small
            label={strings.login.usePhoneInstead}
            onPress={() => openRoute(navigation, 'PhoneLogin')}
          />
        )}
        <CancelAddingButton testID="login-cancel-add-account" />
      </Glass>
      {institute && <Text style={[styles.poweredBy, { color: theme().ink3 }]}>{strings.institute.poweredBy}</Text>}
    </CentredPage>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.md },
  poweredBy: { fontSize: 12, textAlign: 'center' },
});
