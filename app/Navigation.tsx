import { NavigationContainer } from '@react-navigation/native';

import { useAuthStore } from '../core/session/store';
import { strings } from '../core/text/strings';
import { AuthNavigator } from '../features/accounts/AuthNavigator';
import { ForceChangePasswordScreen } from '../features/accounts/screens/ForceChangePasswordScreen';
import { linking } from './linking';
import { navigationTheme } from './navigationTheme';
import { roleNavigators } from './roleNavigators';

export function Navigation({ signsIn }: { signsIn: boolean }) {
  return (
    <NavigationContainer
      direction="rtl"
      linking={linking}
      theme={navigationTheme()}
      documentTitle={{ formatter: pageTitle }}
    >
      {signsIn ? <AuthNavigator /> : <SignedIn />}
    </NavigationContainer>
  );
}

function SignedIn() {
  const user = useAuthStore((state) => state.user);
  if (!user) return null;
  if (user.mustChangePassword) return <ForceChangePasswordScreen />;
  const RoleNavigator = roleNavigators[user.role];
  return <RoleNavigator />;
}

const pageTitle = (screen?: { title?: string }) =>
  [screen?.title, strings.institute.platformName].filter(Boolean).join(' · ');
