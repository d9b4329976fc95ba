import { useAuth } from '../core/session/operations';
import { useNotificationAccountRouting, useRegisterPushToken } from '../core/notifications/routing';
import { AuthNavigator } from '../features/accounts/AuthNavigator';
import { ForceChangePasswordScreen } from '../features/accounts/screens/ForceChangePasswordScreen';
import { RoleNavigator } from './RoleNavigator';
import { SplashScreen } from './SplashScreen';

/** Whose app it is follows from the sign-in state alone: nothing navigates into or out of the sign-in screens. */
export function RootNavigator() {
  const { isLoading, user, addingAccount } = useAuth();
  useRegisterPushToken();
  useNotificationAccountRouting();

  if (isLoading) return <SplashScreen />;
  if (!user || addingAccount) return <AuthNavigator />;
  if (user.mustChangePassword) return <ForceChangePasswordScreen />;
  return <RoleNavigator role={user.role} />;
}
