import { getErrorStatus } from '../http/errors';
import { normalizeTenantCode } from '../institute/api';
import { toInternationalPhone } from '../phone';
import { unregisterPushForActiveAccount, withoutRegistrations } from '../push/registration';
import { emptyCache } from '../queryClient';
import { createQueue } from '../queue';
import {
  accountOf,
  getAccountTokens,
  getActiveAccountId,
  listAccounts,
  profileOf,
  removeAccount,
  saveAccount,
  setActiveAccountId,
  setLastTenantCode,
  updateAccountProfile,
} from './accounts';
import * as authCalls from './authCalls';
import { changeSession } from './changes';
import { getDeviceId } from './device';
import { getDeviceInfo } from './deviceInfo';
import type { SavedAccount, SignedInUser, TokenPair } from './records';
import { forgetSession, SessionLost, withAccountToken } from './refresh';
import { shownUserId, useAuthStore } from './store';
import { clearTokens, keepTokens, persistTokens, tokensOf } from './tokens';

const operations = createQueue();

/**
 * Runs sign-ins, sign-outs and account switches one at a time. Token refreshes must not be queued here, because an
 * operation that waits for one would be a deadlock.
 */
export const oneByOne =
  <Inputs extends unknown[], Result>(operation: (...inputs: Inputs) => Promise<Result>) =>
  (...inputs: Inputs) =>
    operations.run(() => operation(...inputs));

type Credentials = { tenantCode: string; identifier: string; password: string };

const login = oneByOne(async ({ tenantCode, identifier, password }: Credentials) => {
  const code = normalizeTenantCode(tenantCode);
  const name = identifier.trim();
  const owner = name.includes('@') ? { email: name.toLowerCase() } : { phone: toInternationalPhone(name) };
  return signIn(code, authCalls.login({ tenantCode: code, ...owner, password, ...(await describeDevice()) }));
});

const requestOtp = (tenantCode: string, phone: string) =>
  authCalls.requestOtp({ tenantCode: normalizeTenantCode(tenantCode), phone: toInternationalPhone(phone) });

const verifyOtp = oneByOne(async (tenantCode: string, phone: string, code: string) => {
  const owner = { tenantCode: normalizeTenantCode(tenantCode), phone: toInternationalPhone(phone) };
  return signIn(owner.tenantCode, authCalls.verifyOtp({ ...owner, code, ...(await describeDevice()) }));
});

const describeDevice = async () => ({ deviceId: await getDeviceId(), deviceInfo: getDeviceInfo() });

async function signIn(tenantCode: string, answer: Promise<TokenPair>): Promise<SignedInUser> {
  const pair = await unlessGoneBack(answer);
  const user = await unlessGoneBack(authCalls.me(pair.accessToken));
  await changeSession(async () => {
    await saveAccount(accountOf(user, tenantCode, pair.accessToken), pair);
    await setLastTenantCode(tenantCode);
    await takeOver(user);
  });
  return user;
}

let timesGoneBack = 0;

/** Fails if adding an account was cancelled in the meantime, so that a late answer doesn't switch accounts. */
async function unlessGoneBack<T>(answer: Promise<T>): Promise<T> {
  const before = timesGoneBack;
  const result = await answer;
  if (timesGoneBack !== before) throw new Error('The person has gone back');
  return result;
}

/** Gives false if the account needs a new sign-in. Fails if another try may succeed, for example without a connection. */
const switchAccount = oneByOne(async (userId: string) => {
  const { user, setAddingAccount } = useAuthStore.getState();
  if (user?.id === userId && (await getActiveAccountId()) === userId) {
    setAddingAccount(false);
    return true;
  }
  try {
    await activateAccount(userId);
    return true;
  } catch (failure) {
    const isLost = failure instanceof SessionLost;
    // The previous account stays in the list of saved accounts.
    if (isLost && failure.refreshToken) await showSignIn({ wantedSessionEnded: true });
    else if (!user) await showSignIn({ nextStartId: userId });
    if (isLost) return false;
    throw failure;
  }
});

/** The previous account stays active, in storage and on screen, until the server has confirmed the new one. */
async function activateAccount(userId: string): Promise<void> {
  try {
    const user = await unlessGoneBack(withAccountToken(userId, authCalls.me));
    await changeSession(async () => {
      await updateAccountProfile(userId, profileOf(user));
      await takeOver(user);
    });
  } catch (failure) {
    if (failure instanceof SessionLost) await forgetSession(failure);
    await syncAccountsToStore().catch(() => undefined);
    throw failure;
  }
}

/** Ignores errors of the server: signing out on this phone works offline too. */
const logout = () =>
  signOut(async (userId) => {
    const endSession = async (accessToken: string) =>
      authCalls.logout(accessToken, (await tokensOf(userId))?.refreshToken);
    await withAccountToken(userId, endSession).catch(() => undefined);
  });

const logoutAll = () => signOut((userId) => withAccountToken(userId, authCalls.logoutAll));

/** Signs out the account that is shown when this is called, never one that has become active while it was queued. */
function signOut(tellServer: (userId: string) => Promise<void>): Promise<void> {
  const leavingId = shownUserId();
  return operations.run(async () => {
    // After a double press the next account may already be shown.
    if (leavingId && isOnShow(leavingId)) await withoutRegistrations(() => leave(leavingId, tellServer));
  });
}

async function leave(userId: string, tellServer: (userId: string) => Promise<void>) {
  await unregisterPushForActiveAccount();
  try {
    await tellServer(userId);
  } finally {
    await orShowNobody(async () => {
      await dropAccount(userId);
      await continueWithRemainingAccount();
    });
  }
}

const dropAccount = (userId: string) =>
  changeSession(async () => {
    // Another browser tab may have switched accounts: then the active tokens are not this account's.
    if (((await getActiveAccountId()) ?? userId) === userId) await clearTokens();
    await removeAccount(userId);
    useAuthStore.setState({ isLeaving: true });
  });

async function continueWithRemainingAccount() {
  const { accounts, activeAccountId } = await readAccounts();
  const rank = ({ userId }: SavedAccount) => (userId === activeAccountId ? 0 : 1);
  for (const { userId } of accounts.sort((one, other) => rank(one) - rank(other))) {
    try {
      return await activateAccount(userId);
    } catch {
      // The next one may work.
    }
  }
  const unanswered = (await listAccounts()).at(-1);
  await showSignIn({ nextStartId: unanswered?.userId });
}

const removeSavedAccount = oneByOne(async (userId: string) => {
  await changeSession(async () => {
    if ((await getActiveAccountId()) !== userId) await removeAccount(userId);
  });
  await syncAccountsToStore();
});

/** Fails if the account has changed while this was queued: the password belongs to the user who typed it. */
function changePassword(currentPassword: string, newPassword: string): Promise<void> {
  const owner = useAuthStore.getState().user;
  return operations.run(async () => {
    if (!owner || !isOnShow(owner.id)) throw new Error('Somebody else has taken over');
    const pair = await authCalls
      .changePassword({ currentPassword, newPassword })
      .catch((failure: unknown) => signInAfterUnheardChange(owner, newPassword, failure));
    await changeSession(() => keepTokens(owner.id, pair));
    // The password is changed by now, so a failure to read the user must not be reported as an error.
    const user = await authCalls.me(pair.accessToken).catch(() => ({ ...owner, mustChangePassword: false }));
    if (isOnShow(owner.id)) useAuthStore.getState().setUser(user);
  });
}

/**
 * Makes a retry after a lost response succeed: the server refuses the temporary password then, because the new one is
 * already set. If signing in with the new password works, the change was made.
 */
async function signInAfterUnheardChange(owner: SignedInUser, password: string, failure: unknown): Promise<TokenPair> {
  const isTemporary = async () => (await authCalls.me().catch(() => owner)).mustChangePassword;
  if (getErrorStatus(failure) !== 401 || !owner.mustChangePassword || (await isTemporary())) throw failure;
  const account = (await listAccounts()).find(({ userId }) => userId === owner.id);
  if (!account) throw failure;
  const { tenantCode, email, phone } = account;
  const name = email ? { email } : { phone: phone ?? '' };
  return authCalls.login({ tenantCode, ...name, password, ...(await describeDevice()) }).catch(() => {
    throw failure;
  });
}

const isOnShow = (userId: string) => shownUserId() === userId;

/** Makes a saved account the active one, in storage and on screen. Call it inside `changeSession`. */
const takeOver = (user: SignedInUser) =>
  orShowNobody(async () => {
    await putInUse(user.id);
    await show(user);
  });

/**
 * If storage fails halfway, it may hold any account's tokens. Showing the sign-in screen then keeps requests from being
 * sent as the wrong account, and every saved account can still be chosen there.
 */
async function orShowNobody(change: () => Promise<void>) {
  try {
    await change();
  } catch (failure) {
    useAuthStore.getState().clear();
    throw failure;
  }
}

type SignedOut = {
  /** A saved account that couldn't be opened, for example offline: the next start tries it again. */
  nextStartId?: string;
  wantedSessionEnded?: boolean;
};

const showSignIn = ({ nextStartId, wantedSessionEnded = false }: SignedOut) =>
  changeSession(() =>
    orShowNobody(async () => {
      await putInUse(nextStartId);
      await show(null, wantedSessionEnded);
    }),
  );

async function show(user: SignedInUser | null, wantedSessionEnded = false) {
  useAuthStore.setState({
    ...(await readAccounts()),
    user,
    addingAccount: false,
    isLeaving: false,
    wantedSessionEnded,
  });
  emptyCache();
}

/** Clears the old tokens first: if the app is killed halfway, no account's id may be left with another's tokens. */
async function putInUse(userId?: string) {
  const pair = userId ? await getAccountTokens(userId) : null;
  await clearTokens();
  await setActiveAccountId(pair && userId ? userId : null);
  if (pair) await persistTokens(pair);
}

export const syncAccountsToStore = () => changeSession(async () => useAuthStore.setState(await readAccounts()));

/** Administrators can edit their own account in the list of users; the home screens show its name and e-mail. */
export async function showOwnChange(account: Omit<SignedInUser, 'mustChangePassword'>) {
  const { user, setUser } = useAuthStore.getState();
  if (user?.id !== account.id) return;
  const profile = profileOf(account);
  setUser({ ...user, ...profile });
  await changeSession(() => updateAccountProfile(account.id, profile));
  await syncAccountsToStore();
}

async function readAccounts() {
  const [accounts, activeAccountId] = await Promise.all([listAccounts(), getActiveAccountId()]);
  return { accounts, activeAccountId };
}

const startAddAccount = () => useAuthStore.getState().setAddingAccount(true);

function cancelAddAccount() {
  timesGoneBack += 1;
  useAuthStore.getState().setAddingAccount(false);
}

export const authOperations = {
  login,
  requestOtp,
  verifyOtp,
  switchAccount,
  logout,
  logoutAll,
  removeSavedAccount,
  changePassword,
  startAddAccount,
  cancelAddAccount,
};

/** Who is signed in, and every way to change that. */
export function useAuth() {
  const { user, isLoading, accounts, activeAccountId, addingAccount } = useAuthStore();
  return { user, isLoading, accounts, activeAccountId, addingAccount, ...authOperations };
}
