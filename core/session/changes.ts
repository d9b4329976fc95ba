import { createQueue } from '../queue';
import { getItem } from '../storage/secureStorage';
import { getActiveAccountId } from './accounts';
import { withSessionLock } from './otherPages';
import { ACCESS_TOKEN_KEY } from './tokens';

const changes = createQueue();

/**
 * A mutex for changes to the accounts and tokens in storage, across browser tabs too. Requests wait for it, so a change
 * that waited for a request would be a deadlock.
 */
export const changeSession = <T>(change: () => Promise<T>) => changes.run(() => withSessionLock(change));

type Session = { accountId: string | null; accessToken: string | null };

let reading: Promise<Session> | undefined;

/**
 * The active account and its access token, read consistently: never one account's id with another's token.
 * Single-flight, because a screen sends several requests at once.
 */
export const readSession = () => (reading ??= readUnchanged().finally(() => (reading = undefined)));

async function readUnchanged(): Promise<Session> {
  const newest = changes.newest();
  await newest;
  const [accountId, accessToken] = await withSessionLock(() =>
    Promise.all([getActiveAccountId(), getItem(ACCESS_TOKEN_KEY)]),
  );
  return newest === changes.newest() ? { accountId, accessToken } : readUnchanged();
}
