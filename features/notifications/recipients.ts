import type { UserAccount } from '../accounts/records';

/** The server's limit per announcement. */
export const MAX_RECIPIENTS = 200;

/** Full names by user id, in the order in which they were picked. */
export type Recipients = ReadonlyMap<string, string>;

type Person = Pick<UserAccount, 'id' | 'fullName'>;

export function addRecipients(picked: Recipients, people: Person[]): Recipients {
  const more = new Map(picked);
  for (const { id, fullName } of people) if (more.size < MAX_RECIPIENTS) more.set(id, fullName);
  return more;
}

export function removeRecipient(picked: Recipients, userId: string): Recipients {
  const rest = new Map(picked);
  rest.delete(userId);
  return rest;
}
