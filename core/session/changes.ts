import { createQueue } from '../queue';
import { getItem } from '../storage/secureStorage';
import { getActiveAccountId } from './accounts';
import { whileOthersWait } from './otherPages';
import { ACCESS_TOKEN_KEY } from './tokens';

const changes = createQueue();

/**
 * Runs a change of the accounts and tokens in storage; no other change comes in between. Requests wait for changes to
 * end, so a change must never wait for a request.
 */
export const changeSession = <T>(change: () => Promise<T>) => changes.run(() => whileOthersWait(change));

type Session = { accountId: string | null; accessToken: string | null };

let reading: Promise<Session> | undefined;

/**
 * Who is active, with the access token in use: never one person's id beside another's token. A screen's requests go out
 * together, so they share one look into storage.
 */
export const readSession = () => (reading ??= readUnchanged().finally(() => (reading = undefined)));

async function readUnchanged(): Promise<Session> {
  const newest = changes.newest();
  await newest;
  const [accountId, accessToken] = await whileOthersWait(() =>
    Promise.all([getActiveAccountId(), getItem(ACCESS_TOKEN_KEY)]),
  );
  return newest === changes.newest() ? { accountId, accessToken } : readUnchanged();
}
