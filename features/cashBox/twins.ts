import { everyPage } from '../../core/http/calls';
import { money } from '../../core/money';
import { fetchCashEntries } from './api';
import type { CashEntryBody } from './records';

/** Whether the server has one just like what is about to be sent. Reads anew. */
export async function hasSameEntry({ amount, description, direction, category, occurredAt }: CashEntryBody) {
  const day = { from: occurredAt, to: occurredAt };
  const entries = await everyPage((paging) => fetchCashEntries({ ...day, direction, category, ...paging }));
  return entries.some(
    (entry) => entry.status === 'ACTIVE' && money(entry.amount) === amount && entry.description === description,
  );
}
