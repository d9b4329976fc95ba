/*
 * Declares the stack of screens for signing in and for recovering a password. The navigator hides
 * headers by default, and the three password screens turn theirs back on through `titled`. The
 * phone screens are registered only while FEATURE_OTP_LOGIN is on, so without it the stack has no
 * route by their names.
 */
import { createStack } from '../../ui/navigators';

import { FEATURE_OTP_LOGIN } from '../../core/featureFlags';
import { strings } from '../../core/text/strings';
import { GradientHeader, stackScreenLayout, withChrome } from '../../ui/chrome';
import type { AuthRoutes } from './routes';
import { ForgotPasswordScreen } from './screens/ForgotPasswordScreen';
import { ForgotPasswordSentScreen } from './screens/ForgotPasswordSentScreen';
import { LoginScreen } from './screens/LoginScreen';
import { OtpVerifyScreen } from './screens/OtpVerifyScreen';
import { PhoneLoginScreen } from './screens/PhoneLoginScreen';
import { ResetPasswordScreen } from './screens/ResetPasswordScreen';

const Stack = createStack<AuthRoutes>();

/**
 * Options on a single screen win over the navigator's screenOptions, so this brings back the
 * header that is hidden there. A new screen that needs a title bar has to pass it.
 */
const titled = (title: string) => withChrome({ title, headerShown: true });

/**
 * Mounted while nobody is signed in or another account is being added. Its screens needn't close it after signing in.
 */
export function AuthNavigator() {
  // The phone screens sit in a fragment so that one flag adds or drops both together.
  return (
    <Stack.Navigator
      screenOptions={withChrome({ headerShown: false, header: GradientHeader })}
      screenLayout={stackScreenLayout}
    >
      <Stack.Screen name="Login" component={LoginScreen} />
      <Stack.Screen
        name="ForgotPassword"
        component={ForgotPasswordScreen}
        options={titled(strings.forgotPassword.title)}
      />
      <Stack.Screen
        name="ForgotPasswordSent"
        component={ForgotPasswordSentScreen}
        options={titled(strings.forgotPasswordSent.title)}
      />
      <Stack.Screen
        name="ResetPassword"
        component={ResetPasswordScreen}
        options={titled(strings.resetPassword.title)}
      />
      {FEATURE_OTP_LOGIN && (
        <>
          <Stack.Screen name="PhoneLogin" component={PhoneLoginScreen} />
          <Stack.Screen name="OtpVerify" component={OtpVerifyScreen} />
        </>
      )}
    </Stack.Navigator>
  );
}
