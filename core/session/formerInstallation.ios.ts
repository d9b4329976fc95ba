import { File, Paths } from 'expo-file-system';

import { useInstituteStore } from '../institute/store';
import { listAccounts, removeAccount, setActiveAccountId, setLastTenantCode } from './accounts';
import { changeSession } from './changes';
import { clearTokens } from './tokens';

/**
 * An iPhone's keychain outlives a deleted app, so an app that is installed again would open signed in to every saved
 * account. Its files are deleted: the first start is the one that finds no marker among them.
 */
export async function forgetFormerInstallation() {
  const marker = new File(Paths.document, 'installed');
  if (marker.exists) return;
  marker.create();
  // A full phone writes none, without an error. Its owner shouldn't have to sign in at every start.
  if (!marker.exists) return;
  await changeSession(async () => {
    await clearTokens();
    await setActiveAccountId(null);
    for (const { userId } of await listAccounts()) await removeAccount(userId);
    await setLastTenantCode('');
  });
  await useInstituteStore.getState().clear();
}
