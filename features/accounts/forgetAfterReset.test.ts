/*
 * Tests which accounts forgetAfterReset drops from the phone and whom it signs out. Each test
 * starts with two saved accounts of different institutes, then inspects the saved list, the auth
 * store and, in one case, the raw storage.
 */
import { serveInstitutes } from '../../server/testing/institute';
import { listAccounts, removeAccount, saveAccount } from '../../core/session/accounts';
import { authOperations } from '../../core/session/operations';
import { useAuthStore } from '../../core/session/store';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { phone } from '../../core/storage/testing';
import { forgetAfterReset } from './forgetAfterReset';

serveInstitutes();
startWithNewPhone();

const savedIds = async () => (await listAccounts()).map(({ userId }) => userId);
const signedInId = () => useAuthStore.getState().user?.id ?? null;

// The order matters: the last sign-in becomes the active account, so the administrator is active
// and the teacher is merely saved.
beforeEach(async () => {
  await signInAs('teacher@amal.test');
  await signInAs('admin@alnoor.test');
});

it('forgets the active account and signs it out, and keeps the others', async () => {
  authOperations.startAddAccount();
  await forgetAfterReset({ tenantCode: 'alnoor', email: 'admin@alnoor.test' });

  expect(await savedIds()).toEqual(['amal-teacher']);
  expect(useAuthStore.getState()).toMatchObject({ user: null, activeAccountId: null, addingAccount: true });
  // Looks at the storage keys themselves, so a leftover entry is found even if the account list no
  // longer mentions it.
  expect([...phone.values.keys()].filter((key) => /token|admin/.test(key))).toEqual([]);
});

it('forgets a saved account, however its address is written, and leaves the signed-in person alone', async () => {
  const [teacher] = await listAccounts();
  // Saves the same account again with capitals in its address. The reset below uses small letters
  // and must still find it.
  await saveAccount({ ...teacher!, email: 'Teacher@Amal.test' }, { accessToken: 'a', refreshToken: 'r' });
  await forgetAfterReset({ tenantCode: 'amal', email: 'teacher@amal.test' });

  expect(await savedIds()).toEqual(['alnoor-admin']);
  expect(signedInId()).toBe('alnoor-admin');
});

// The address matches a saved account but the institute does not. Both have to agree before
// anything is removed.
it('forgets nothing when the address belongs to another institute', async () => {
  await forgetAfterReset({ tenantCode: 'safa', email: 'admin@alnoor.test' });

  expect(await savedIds()).toEqual(['amal-teacher', 'alnoor-admin']);
  expect(signedInId()).toBe('alnoor-admin');
});

// With an empty list no account can match, so this covers the branch that signs out on
// `accounts.length === 0`.
it('signs out whoever is signed in on a phone without saved accounts', async () => {
  for (const userId of await savedIds()) await removeAccount(userId);
  await forgetAfterReset({ tenantCode: 'alnoor', email: 'admin@alnoor.test' });

  expect(signedInId()).toBeNull();
});
