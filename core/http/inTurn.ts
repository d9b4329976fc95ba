import { shownUserId } from '../session/store';
import { AccountChanged } from './client';
import { readFirst } from './errors';

const latestTurns = new Map<string, Promise<unknown>>();

/**
 * Sends the writes of one key one after the other. On a poor line, what was saved in a form that is closed by now could
 * otherwise arrive after its correction, and replace it. The `scope` of a mutation would hold back all that `useWrite`
 * does, which has to know where the person was when they saved.
 *
 * `update` brings what is sent up to date when its turn has come.
 */
export function inTurn<Result, Latest>(
  key: string,
  send: (latest?: Latest) => Promise<Result>,
  update?: () => Promise<Latest>,
): Promise<Result> {
  const writerId = shownUserId();
  const former = latestTurns.get(key);
  const turn = (async () => {
    await former?.catch(() => undefined);
    const latest = update && (await readFirst(update()));
    // Another person may have signed in meanwhile, and it would be sent in their name.
    if (shownUserId() !== writerId) throw new AccountChanged();
    return send(latest);
  })().finally(() => latestTurns.get(key) === turn && latestTurns.delete(key));
  latestTurns.set(key, turn);
  return turn;
}
