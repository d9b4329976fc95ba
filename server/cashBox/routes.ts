/*
 * Serves the cash box to the treasurers: a filtered list, a summary, a PDF statement, single
 * entries, entry by hand and reversal. The schemas describe what a request may contain, while
 * `recordEntry` and `reverseEntry` apply the rules that depend on the clock or on the stored
 * entry. Both throw before `audit` is reached, so a refused write is not logged as done. Entries
 * leave through `entryShown`, which turns the amount into text.
 */
import { z } from 'zod';
import { MIME_TYPES } from '../../core/files/records';
import { CASH_METHODS } from '../../core/money';
import type { CashCategory, CashEntry, CashSource } from '../../features/cashBox/records';
import { CASH_CATEGORIES, SOURCE_META, sourceOf } from '../../features/cashBox/words';
import type { Api } from '../api';
import { audit } from '../audit';
import type { Institute } from '../institute';
import { newestFirst, pageOf, pageQuery } from '../paging';
import { dateText } from '../parse';
import { amount, decimal, reasonBody, treasurers } from './amounts';
import { cashSummary, isWithin, recordEntry, reversalBy, reverseEntry } from './entries';
import type { CashEntryRecord } from './records';

/**
 * Either end may be missing. With `from` after `to` no entry matches.
 */
export const rangeQuery = z.object({ from: dateText().optional(), to: dateText().optional() });
export const cashMethod = z.enum(CASH_METHODS);
const direction = z.enum(['IN', 'OUT']);

const categories = [...CASH_CATEGORIES.IN, ...CASH_CATEGORIES.OUT].map(({ code }) => code);
/**
 * `STUDENT_FEE` is added for this filter alone; `entryBody` takes just the codes in `categories`.
 */
const listQuery = pageQuery.extend({
  ...rangeQuery.shape,
  direction: direction.optional(),
  source: z.enum(Object.keys(SOURCE_META) as CashSource[]).optional(),
  category: z.enum<CashCategory[]>([...categories, 'STUDENT_FEE']).optional(),
  method: cashMethod.optional(),
});
const entryBody = z.object({
  direction,
  amount,
  category: z.enum(categories, 'اختر البند'),
  description: z.string().trim().min(1, 'الوصف مطلوب').max(300, 'الوصف أطول من 300 حرف'),
  occurredAt: dateText(),
  method: cashMethod,
  reference: z.string().trim().max(64, 'رقم الفاتورة أطول من 64 حرفاً').optional(),
});

const MODULE = 'الصندوق';

/** Cash entries can be reversed, but not deleted. */
export function cashRoutes(api: Api): void {
  api.get('/finance/cash-entries', { for: treasurers, query: listQuery }, ({ institute }, { query }) => {
    // A missing filter lets every entry pass. The source is compared through `sourceOf`, so
    // entries without a stored `source` are found too.
    const wanted = institute.cashEntries
      .all()
      .filter(
        (entry) =>
          isWithin(entry.occurredAt, query) &&
          (!query.direction || entry.direction === query.direction) &&
          (!query.source || sourceOf(entry) === query.source) &&
          (!query.category || entry.category === query.category) &&
          (!query.method || entry.method === query.method),
      );
    // Sorting is stable, so entries of the same day keep the order that `newestFirst` gave them.
    // The swapped arguments put the latest day first.
    const latestFirst = newestFirst(wanted).sort((a, b) => compareDays(b, a));
    return pageOf(latestFirst, query, entryShown);
  });

  api.get('/finance/cash-entries/summary', { for: treasurers, query: rangeQuery }, ({ institute }, { query }) =>
    cashSummary(institute, query),
  );

  api.get(
    '/finance/cash-entries/statement.pdf',
    { for: treasurers, query: rangeQuery },
    async ({ institute }, { query, reply }) => {
      // Imported on request, so the server starts without loading the module for the document.
      const { cashStatement } = await import('../documents/cashStatement');
      reply.type(MIME_TYPES.pdf);
      // These are the active entries of all time, not just those of the range, which is passed
      // beside them.
      return cashStatement(institute, activeEntries(institute), query);
    },
  );

  api.get('/finance/cash-entries/:id', { for: treasurers }, ({ institute }, { id }) =>
    entryShown(institute.cashEntries.get(id)),
  );

  api.post('/finance/cash-entries', { for: treasurers, body: entryBody }, (caller, { body, reply }) => {
    const { account, institute } = caller;
    // The name comes from the signed-in account and stands after the body, so the body can't set
    // it.
    const entry = recordEntry(institute, { ...body, recordedByName: account.fullName });
    audit(caller, MODULE, 'تسجيل قيد', { after: entry });
    reply.code(201);
    return entryShown(entry);
  });

  api.post('/finance/cash-entries/:id/reverse', { for: treasurers, body: reasonBody }, (caller, { id, body }) => {
    // Records are replaced and not modified, so `before` still shows the old state when the audit
    // log gets both.
    const before = caller.institute.cashEntries.get(id);
    const after = reverseEntry(caller.institute, before, reversalBy(caller, body));
    audit(caller, MODULE, 'إبطال قيد', { before, after });
    return entryShown(after);
  });
}

/**
 * Works on YYYY-MM-DD text, whose alphabetical order is chronological.
 */
const compareDays = (a: CashEntryRecord, b: CashEntryRecord) => a.occurredAt.localeCompare(b.occurredAt);

/** In chronological order. */
const activeEntries = ({ cashEntries }: Institute) =>
  cashEntries.where('status', 'ACTIVE').toSorted((a, b) => compareDays(a, b) || a.createdAt.localeCompare(b.createdAt));

/**
 * Makes a copy, so the stored amount stays a number: 1500 is shown as "1500.00".
 */
const entryShown = (entry: CashEntryRecord): CashEntry => ({ ...entry, amount: decimal(entry.amount) });
