import { useEffect } from 'react';

import { registerForPushNotifications } from '../push/registration';
import { loadNotifications, type TappedNotification } from '../push/service';
import { useAuth } from '../session/operations';
import { useAuthStore } from '../session/store';
import { getItem, setItem } from '../storage/secureStorage';

/** Registers the phone for push at every start with a saved session, sign-in and account switch. */
export function useRegisterPushToken() {
  const userId = useAuth().user?.id;
  useEffect(() => {
    if (userId) void registerForPushNotifications();
  }, [userId]);
}

/**
 * The system reports the notification that opened the app for as long as the app runs, and Android does so again when
 * the app is reopened from the recent apps days later. The handled id is stored, or an old tap would switch accounts
 * again.
 */
const HANDLED_KEY = 'dorvanta_handled_notification';
let lastHandledId: string | undefined;

/** Tapping a notification switches to the saved account that it was sent to. */
export function useNotificationAccountRouting() {
  const { isLoading, switchAccount } = useAuth();
  useEffect(() => {
    if (isLoading) return;
    const service = loadNotifications();
    const route = async (tapped: TappedNotification | null) => {
      const userId = tapped && accountUserIdOf(tapped);
      if (!userId || tapped.id === lastHandledId) return;
      lastHandledId = tapped.id;
      if ((await getItem(HANDLED_KEY).catch(() => null)) === tapped.id) return;
      await setItem(HANDLED_KEY, tapped.id).catch(() => undefined);
      // Compare with `user`: after an offline start `activeAccountId` is set although nobody is signed in.
      const { accounts, user } = useAuthStore.getState();
      const isSaved = accounts.some((account) => account.userId === userId);
      if (isSaved && userId !== user?.id) await switchAccount(userId).catch(() => undefined);
    };
    service
      ?.readOpening()
      .then(route)
      .catch(() => undefined);
    return service?.onTapped(route);
  }, [isLoading, switchAccount]);
}

export function accountUserIdOf({ data }: TappedNotification): string | undefined {
  const userId = data.accountUserId;
  return typeof userId === 'string' && userId ? userId : undefined;
}
