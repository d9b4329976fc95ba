import { useEffect } from 'react';

import { useInstituteStore } from '../core/institute/store';
import { useNotificationAccountRouting, useRegisterPushToken } from '../core/notifications/routing';
import { useClosingGuard } from '../core/platform/useClosingGuard';
import { useAuth } from '../core/session/operations';
import { roleLabels } from '../core/text/strings';
import { useHasDraft } from '../core/theme/unsavedForms';
import { TenantCodeScreen } from '../features/accounts/screens/TenantCodeScreen';
import { whenNeeded } from '../ui/navigators/whenNeeded';
import { Aurora } from '../ui/frames';
import { roleNavigators } from './roleNavigators';
import { SplashScreen } from './SplashScreen';
import { Waiting } from './Waiting';

const Navigation = whenNeeded(async () => (await import('./Navigation')).Navigation, Waiting);

/**
 * Whose app it is follows from the sign-in state alone: nothing navigates into or out of signing in. A new phone begins
 * with the institute's code, for which a browser needs a small part of the app; the rest comes while it is being typed.
 */
export function RootNavigator() {
  const { isLoading, user, addingAccount, accounts, activeAccountId } = useAuth();
  const choosesInstitute = useInstituteStore(({ institute, browsingCode }) => !institute || browsingCode);
  useRegisterPushToken();
  useNotificationAccountRouting();

  const beginsWithCode = isLoading && choosesInstitute;
  useEffect(() => {
    if (!beginsWithCode) void Navigation.preload();
  }, [beginsWithCode]);

  // The role seldom changes: its screens come while the server is asked who the person is.
  const savedRole = accounts.find(({ userId }) => userId === activeAccountId)?.role;
  useEffect(() => {
    if (isLoading && savedRole) void roleNavigators[savedRole]?.preload();
  }, [isLoading, savedRole]);

  // The server may name a role that this version of the app doesn't know.
  const signsIn = !user || addingAccount || !(user.role in roleLabels);
  useClosingGuard(useHasDraft() && !signsIn);

  if (isLoading) return <SplashScreen />;
  if (!signsIn || !choosesInstitute) return <Navigation signsIn={signsIn} />;
  return (
    <Aurora>
      <TenantCodeScreen />
    </Aurora>
  );
}
