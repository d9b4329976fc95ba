import { NavigationContainer, useNavigationContainerRef } from '@react-navigation/native';
import { useEffect } from 'react';

import { useAuthStore } from '../core/session/store';
import { strings } from '../core/text/strings';
import { AuthNavigator } from '../features/accounts/AuthNavigator';
import { ForceChangePasswordScreen } from '../features/accounts/screens/ForceChangePasswordScreen';
import { forNextPerson } from './forNextPerson';
import { linking } from './linking';
import { navigationTheme } from './navigationTheme';
import { roleNavigators } from './roleNavigators';

export function Navigation({ signsIn }: { signsIn: boolean }) {
  const role = useAuthStore((state) => state.user?.role);
  const container = useNavigationContainerRef();
  useEffect(
    () =>
      useAuthStore.subscribe(({ user }, { user: former }) => {
        const state = container.current?.getRootState();
        if (state && user && user.id !== former?.id && user.role === former?.role) {
          container.resetRoot(forNextPerson(state));
        }
      }),
    [container],
  );
  return (
    <NavigationContainer
      ref={container}
      // Roles have screens of the same name: an open one would stay for the next person, without a way back to the tabs.
      key={signsIn ? 'signIn' : role}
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
  if (user.mustChangePassword) return <ForceChangePasswordScreen key={user.id} />;
  const RoleNavigator = roleNavigators[user.role];
  return <RoleNavigator />;
}

const pageTitle = (screen?: { title?: string }) =>
  [screen?.title, strings.institute.platformName].filter(Boolean).join(' · ');
