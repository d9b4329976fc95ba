import { deleteItem, getItem, setItem } from '../storage/secureStorage';
import type { SavedAccount, SignedInUser, TokenPair } from './records';

const ACCOUNTS_KEY = 'dorvanta_accounts';
const ACTIVE_ACCOUNT_KEY = 'dorvanta_active_account';
const LAST_TENANT_CODE_KEY = 'dorvanta_last_tenant_code';

const accessKey = (userId: string) => `dorvanta_acct_${userId}_access`;
const refreshKey = (userId: string) => `dorvanta_acct_${userId}_refresh`;
/** What the account has sent without reading the outcome; see `core/writes/sentRequests.ts`. */
export const unreadKey = (userId: string) => `dorvanta_acct_${userId}_unanswered`;

/** Throws if storage fails: with an empty list instead, the next saved account would overwrite all others. */
export async function listAccounts(): Promise<SavedAccount[]> {
  const text = await getItem(ACCOUNTS_KEY);
  try {
    const saved: unknown = JSON.parse(text ?? '[]');
    return Array.isArray(saved) ? saved : [];
  } catch {
    return [];
  }
}

const writeIndex = (accounts: SavedAccount[]) => setItem(ACCOUNTS_KEY, JSON.stringify(accounts));

export const getActiveAccountId = async () => (await getItem(ACTIVE_ACCOUNT_KEY)) || null;

export const setActiveAccountId = (userId: string | null) =>
  userId ? setItem(ACTIVE_ACCOUNT_KEY, userId) : deleteItem(ACTIVE_ACCOUNT_KEY);

/** The tenant id is taken from the access token, because the server's user record lacks it. */
export const accountOf = (user: SignedInUser, tenantCode: string, accessToken: string): SavedAccount => ({
  userId: user.id,
  tenantId: String(decodeJwt(accessToken).tid ?? ''),
  tenantCode,
  ...profileOf(user),
});

type Profile = Pick<SignedInUser, 'fullName' | 'role' | 'phone' | 'email'>;

export const profileOf = ({ fullName, role, phone, email }: Profile) => ({ fullName, role, phone, email });

/** Adds or replaces an account; the most recently saved one is last in the list. */
export async function saveAccount(account: SavedAccount, pair: TokenPair) {
  const others = (await listAccounts()).filter(({ userId }) => userId !== account.userId);
  await writeIndex([...others, account]);
  await saveAccountTokens(account.userId, pair);
}

export async function updateAccountProfile(userId: string, profile: Profile) {
  const accounts = await listAccounts();
  if (!accounts.some((account) => account.userId === userId)) return;
  await writeIndex(accounts.map((account) => (account.userId === userId ? { ...account, ...profile } : account)));
}

export async function saveAccountTokens(userId: string, pair: TokenPair) {
  await setItem(refreshKey(userId), pair.refreshToken);
  await setItem(accessKey(userId), pair.accessToken);
}

export async function getAccountTokens(userId: string): Promise<TokenPair | null> {
  const [accessToken, refreshToken] = await Promise.all([getItem(accessKey(userId)), getItem(refreshKey(userId))]);
  return accessToken && refreshToken ? { accessToken, refreshToken } : null;
}

export async function removeAccount(userId: string) {
  await writeIndex((await listAccounts()).filter((account) => account.userId !== userId));
  await deleteItem(accessKey(userId));
  await deleteItem(refreshKey(userId));
  await deleteItem(unreadKey(userId));
  if ((await getActiveAccountId()) === userId) await setActiveAccountId(null);
}

export const getLastTenantCode = async () => (await getItem(LAST_TENANT_CODE_KEY)) ?? '';

export const setLastTenantCode = (code: string) => setItem(LAST_TENANT_CODE_KEY, code);

/** The claims of an access token, without checking its signature; none when it can't be read. */
export function decodeJwt(token: string): Record<string, unknown> {
  try {
    const payload = (token.split('.')[1] ?? '').replaceAll('-', '+').replaceAll('_', '/');
    return JSON.parse(atob(payload.padEnd(Math.ceil(payload.length / 4) * 4, '='))) ?? {};
  } catch {
    return {};
  }
}
