import { type Mutation, useIsMutating } from '@tanstack/react-query';
import { useEffect } from 'react';

import { useInstituteStore } from '../core/institute/store';
import { useNotificationAccountRouting, useRegisterPushToken } from '../core/notifications/routing';
import { useClosingGuard } from '../core/platform/useClosingGuard';
import { queryClient } from '../core/queryClient';
import { useAuth } from '../core/session/operations';
import { roleLabels } from '../core/text/strings';
import { useHasUnsavedForm } from '../core/unsavedForms';
import { useToday } from '../core/useToday';
import { TenantCodeScreen } from '../features/accounts/screens/TenantCodeScreen';
import { lazyComponent } from '../ui/navigators/lazyComponent';
import { Aurora } from '../ui/frames';
import { roleNavigators } from './roleNavigators';
import { SplashScreen } from './SplashScreen';
import { Waiting } from './Waiting';

const Navigation = lazyComponent(async () => (await import('./Navigation')).Navigation, Waiting);

/**
 * Switches between signing in and the role's navigator by the sign-in state alone; no screen navigates between them. On
 * a new device only the small screen for the institute's code is needed at first. The rest of the app is preloaded
 * while the code is typed.
 */
export function RootNavigator() {
  const { isLoading, user, addingAccount, accounts, activeAccountId } = useAuth();
  const choosesInstitute = useInstituteStore(({ institute, browsingCode }) => !institute || browsingCode);
  useRegisterPushToken();
  useNotificationAccountRouting();
  useRefetchEachDay();

  const beginsWithCode = isLoading && choosesInstitute;
  useEffect(() => {
    if (!beginsWithCode) void Navigation.preload();
  }, [beginsWithCode]);

  // Preloads the screens of the last known role, which rarely changes, while the server confirms who is signed in.
  const savedRole = accounts.find(({ userId }) => userId === activeAccountId)?.role;
  useEffect(() => {
    if (isLoading && savedRole) void roleNavigators[savedRole]?.preload();
  }, [isLoading, savedRole]);

  // A newer server may send a role that this version doesn't know.
  const signsIn = !user || addingAccount || !(user.role in roleLabels);

  if (isLoading) return <SplashScreen />;
  if (!signsIn || !choosesInstitute) {
    return (
      <>
        <Navigation signsIn={signsIn} />
        {!signsIn && <UnsavedFormGuard />}
      </>
    );
  }
  return (
    <Aurora>
      <TenantCodeScreen />
    </Aurora>
  );
}

/**
 * Refetches what is shown when a new day begins, as when the app comes to the front: on a screen that stays open and
 * awake, yesterday's attendance would pass for today's.
 */
function useRefetchEachDay() {
  const today = useToday();
  useEffect(() => queryClient.getQueryCache().onFocus(), [today]);
}

const isAsked = { predicate: ({ meta }: Mutation) => !meta?.isUnasked };

/** A component of its own, so that the first change in a form doesn't re-render every mounted screen. */
function UnsavedFormGuard() {
  const hasUnsavedForm = useHasUnsavedForm();
  const isSending = useIsMutating(isAsked) > 0;
  useClosingGuard(hasUnsavedForm || isSending);
  return null;
}
