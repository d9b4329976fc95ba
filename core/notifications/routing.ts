import { useEffect } from 'react';

import { registerForPushNotifications } from '../push/registration';
import { loadNotifications, type TappedNotification } from '../push/service';
import { useAuth } from '../session/operations';
import { useAuthStore } from '../session/store';

/** Registers the phone for push each time somebody else, or anybody again, is signed in. */
export function useRegisterPushToken() {
  const userId = useAuth().user?.id;
  useEffect(() => {
    if (userId) void registerForPushNotifications();
  }, [userId]);
}

/**
 * The platform names the notification that opened the app for as long as the app runs. It is kept here rather than in the
 * hook, which starts afresh with the tree under a new brand colour and would lead back to that account for ever.
 */
let lastHandledId: string | undefined;

/** A tapped notification brings up the saved account that it was sent to. */
export function useNotificationAccountRouting() {
  const { isLoading, switchAccount } = useAuth();
  useEffect(() => {
    if (isLoading) return;
    const followed = followTapped(async (tapped) => {
      const userId = accountUserIdOf(tapped);
      if (!userId || tapped.id === lastHandledId) return;
      lastHandledId = tapped.id;
      const { accounts, activeAccountId } = useAuthStore.getState();
      const isSaved = accounts.some((account) => account.userId === userId);
      if (isSaved && userId !== activeAccountId) await switchAccount(userId).catch(() => undefined);
    });
    return () => void followed.then((stop) => stop?.());
  }, [isLoading, switchAccount]);
}

async function followTapped(route: (tapped: TappedNotification) => Promise<void>) {
  const service = await loadNotifications().catch(() => null);
  service
    ?.readOpening()
    .then((opening) => opening && route(opening))
    .catch(() => undefined);
  return service?.onTapped(route);
}

export function accountUserIdOf({ data }: TappedNotification): string | undefined {
  const userId = data?.accountUserId;
  return typeof userId === 'string' && userId ? userId : undefined;
}
