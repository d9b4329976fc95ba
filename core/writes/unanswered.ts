import { createQueue } from '../queue';
import { unansweredKey } from '../session/accounts';
import { getItem, setItem } from '../storage/secureStorage';

/** A request that was sent, without a definite answer so far. */
export interface Unanswered {
  input: unknown;
  /** The ids of the equal records that there were before. */
  before: readonly string[];
  sentAt: number;
  /** The opened form that sent it. No form outlives the app. */
  form?: unknown;
}

const DAY_MS = 24 * 60 * 60 * 1000;

/** The app may be closed before the answer comes, so requests are stored too. Cleared by tests that start anew. */
export const inMemory = new Map<string, Unanswered>();
const changes = createQueue();

const keyOf = (userId: string, kind: string) => `${userId} ${kind}`;

const isRecent = ({ sentAt }: Unanswered) => Date.now() - sentAt < DAY_MS;

/** Read anew each time, because another browser tab may have added some. */
async function readStored(userId: string): Promise<Record<string, Unanswered>> {
  const stored: Record<string, Unanswered> = JSON.parse((await getItem(unansweredKey(userId))) ?? '{}');
  return Object.fromEntries(Object.entries(stored).filter(([, request]) => isRecent(request)));
}

const store = (userId: string, requests: Record<string, Unanswered>) =>
  setItem(unansweredKey(userId), JSON.stringify(requests, withoutSecrets));

/** Fields without a value stay as null: left out, they would no longer tell one record from another. */
const withoutSecrets = (field: string, value: unknown) =>
  ['password', 'file', 'form'].includes(field) ? undefined : (value ?? null);

export async function unansweredOf(userId: string, kind: string): Promise<Unanswered | undefined> {
  const stored = () => changes.run(() => readStored(userId)).catch(() => ({}) as Record<string, Unanswered>);
  const request = inMemory.get(keyOf(userId, kind)) ?? (await stored())[kind];
  return request && isRecent(request) ? request : undefined;
}

/** Sending doesn't wait for the storage, nor fail with it. */
export function remember(userId: string, kind: string, request: Unanswered): void {
  inMemory.set(keyOf(userId, kind), request);
  changes.run(async () => store(userId, { ...(await readStored(userId)), [kind]: request })).catch(() => undefined);
}

export function forget(userId: string, kind: string, { sentAt }: Unanswered): void {
  inMemory.delete(keyOf(userId, kind));
  changes
    .run(async () => {
      const { [kind]: stored, ...others } = await readStored(userId);
      if (stored?.sentAt === sentAt) await store(userId, others);
    })
    .catch(() => undefined);
}
