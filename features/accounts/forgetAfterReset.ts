import { getActiveAccountId, listAccounts, removeAccount } from '../../core/session/accounts';
import { changeSession } from '../../core/session/changes';
import { syncAccountsToStore } from '../../core/session/operations';
import { useAuthStore } from '../../core/session/store';
import { clearTokens } from '../../core/session/tokens';

type Reset = { tenantCode: string; email: string };

/**
 * Removes an account from this device after its password was reset. The server has ended its sessions, so the stored
 * tokens are invalid.
 */
export async function forgetAfterReset(reset: Reset) {
  await changeSession(async () => {
    const accounts = await listAccounts();
    const account = accounts.find(
      ({ tenantCode, email }) => tenantCode === reset.tenantCode && email?.toLowerCase() === reset.email.toLowerCase(),
    );
    const isActive = account !== undefined && account.userId === (await getActiveAccountId());
    if (accounts.length === 0 || isActive) {
      await clearTokens();
      useAuthStore.getState().setUser(null);
    }
    if (account) await removeAccount(account.userId);
  });
  await syncAccountsToStore();
}
