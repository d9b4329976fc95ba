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
    const service = loadNotifications();
    const route = async (tapped: TappedNotification | null) => {
      const userId = tapped && accountUserIdOf(tapped);
      if (!userId || tapped.id === lastHandledId) return;
      lastHandledId = tapped.id;
      // After a start without a connection the active account is not on show.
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
  const userId = data?.accountUserId;
  return typeof userId === 'string' && userId ? userId : undefined;
}
