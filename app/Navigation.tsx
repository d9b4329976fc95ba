/*
 * Shows either the sign-in screens or those of the person's role in one navigation container,
 * which remounts when the person changes. Before that happens, a reduced copy of the navigation
 * state is put in a ref. Once the new container is in place, the copy is applied and the ref
 * emptied.
 */
import { NavigationContainer, type NavigationState, type PartialState } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { navigationContainer as container } from '../core/inFront';
import { useAuthStore } from '../core/session/store';
import { strings } from '../core/text/strings';
import { AuthNavigator } from '../features/accounts/AuthNavigator';
import { ForceChangePasswordScreen } from '../features/accounts/screens/ForceChangePasswordScreen';
import { forNextPerson } from './forNextPerson';
import { linking } from './linking';
import { navigationTheme } from './navigationTheme';
import { roleNavigators } from './roleNavigators';

export function Navigation({ signsIn }: { signsIn: boolean }) {
  const person = useAuthStore(({ user }) => `${user?.role} ${user?.id}`);
  /** The navigation state to restore when another person with the same role signs in. */
  const restoredState = useRef<PartialState<NavigationState>>(undefined);
  // Zustand calls listeners during the change itself, before React has rendered the new container,
  // so the ref still leads to the former person's state.
  useEffect(
    () =>
      useAuthStore.subscribe(({ user }, former) => {
        if (user?.id === former.user?.id) return;
        // Signing out keeps nothing, as an undefined role equals no real one; nor does a switch
        // from TEACHER to GUARDIAN, whose screens differ.
        const state = user?.role === former.user?.role && !former.addingAccount && container.current?.getRootState();
        restoredState.current = state ? forNextPerson(state) : undefined;
      }),
    [],
  );
  useEffect(() => {
    // Effects run after refs are attached, so this is the new container. One without a root state
    // can't be reset, and the copy is dropped.
    if (restoredState.current && container.current?.getRootState()) container.current.resetRoot(restoredState.current);
    restoredState.current = undefined;
  }, [person]);
  return (
    <NavigationContainer
      ref={container}
      // In browsers the container remembers its history. Remounting it keeps the back button from opening the former
      // person's records.
      key={signsIn ? 'signIn' : person}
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

/**
 * A screen without a title leaves the platform's name alone, without a separator.
 */
const pageTitle = (screen?: { title?: string }) =>
  [screen?.title, strings.institute.platformName].filter(Boolean).join(' · ');
