import { apiClient } from '../http/client';
import { createQueue } from '../queue';
import { listAccounts } from '../session/accounts';
import { withAccountToken } from '../session/refresh';
import { within } from '../within';
import { loadNotifications, type PushToken } from './service';

const registrations = createQueue();

/** Runs a sign-out when no registration is on its way, and lets none begin: it would undo the withdrawal. */
export const withoutRegistrations = registrations.run;

/** Sent as the account whose access token is given, else as the active one. */
async function registerDeviceToken(registration: PushToken, accessToken?: string): Promise<void> {
  const headers = accessToken ? { Authorization: `Bearer ${accessToken}` } : undefined;
  await apiClient.post('/notifications/device-tokens', registration, { headers });
}

async function unregisterDeviceToken(token: string): Promise<void> {
  await apiClient.post('/notifications/device-tokens/unregister', { token });
}

/** Has push messages sent here for every account saved on the phone. What fails is left for the next change of user. */
export async function registerForPushNotifications(): Promise<void> {
  try {
    const service = loadNotifications();
    if (!service || !((await service.isAllowed()) || (await service.askPermission()))) return;
    await service.openChannel();
    const registration = await service.readToken();
    const accounts = await listAccounts();
    if (accounts.length === 0) await registrations.run(() => registerDeviceToken(registration));
    for (const { userId } of accounts) {
      const register = (accessToken: string) => registerDeviceToken(registration, accessToken);
      await registrations.run(() => withAccountToken(userId, register)).catch(() => undefined);
    }
  } catch {
    // Without push the app still shows every notification in its list.
  }
}

/** Ends push messages for the active account alone; signing out goes on whatever becomes of this. */
export async function unregisterPushForActiveAccount(): Promise<void> {
  try {
    const service = loadNotifications();
    if (!service || !(await service.isAllowed())) return;
    // It never comes where the network blocks the push service.
    const { token } = await within(3000, service.readToken());
    await unregisterDeviceToken(token);
  } catch {
    // The person leaves all the same.
  }
}
