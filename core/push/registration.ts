import { apiClient } from '../http/client';
import { createQueue } from '../queue';
import { listAccounts } from '../session/accounts';
import { withAccountToken } from '../session/refresh';
import { withTimeout } from '../withTimeout';
import { loadNotifications, type PushToken } from './service';

const registrations = createQueue();

/** Runs a sign-out while no registration is in flight: a late one would undo the unregistration. */
export const withoutRegistrations = registrations.run;

/** Registers for the account of the given access token, by default the active one. */
async function registerDeviceToken(registration: PushToken, accessToken?: string): Promise<void> {
  const headers = accessToken ? { Authorization: `Bearer ${accessToken}` } : undefined;
  await apiClient.post('/notifications/device-tokens', registration, { headers });
}

async function unregisterDeviceToken(token: string): Promise<void> {
  await apiClient.post('/notifications/device-tokens/unregister', { token });
}

/** Registers this phone for every saved account. Failures are ignored: the next sign-in or start tries again. */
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

/** Ends push messages for the active account only. Never fails, so that it can't block signing out. */
export async function unregisterPushForActiveAccount(): Promise<void> {
  try {
    const service = loadNotifications();
    if (!service || !(await service.isAllowed())) return;
    // The token never arrives where the network blocks the push service.
    const { token } = await withTimeout(3000, service.readToken());
    await unregisterDeviceToken(token);
  } catch {
    // Signing out goes on.
  }
}
