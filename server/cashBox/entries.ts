/*
 * Writes and reverses the entries of the cash box and adds them up. `addCashEntry` writes what a
 * fee, salary or advance causes, and `reverseCashOf` undoes it by its source; `recordEntry` and
 * `reverseEntry` do the same for entries made by hand, with checks. A reversal changes the status
 * and keeps the record, so `cashSummary` counts ACTIVE entries alone. An amount carries no sign of
 * its own: `signed` takes it from `direction`.
 */
import { ymdOf } from '../../core/dates';
import type { CashRange } from '../../core/money';
import type { CashDay, CashSummary } from '../../features/cashBox/records';
import { CASH_CATEGORIES, DIRECTION_META, sourceOf } from '../../features/cashBox/words';
import type { Caller } from '../caller';
import type { Institute } from '../institute';
import { conflict, invalid } from '../refusal';
import { sumOf } from './amounts';
import type { CashEntryRecord } from './records';

/**
 * Days are YYYY-MM-DD text, so comparing strings compares dates. Both ends belong to the range and
 * a missing end leaves it open: from 2024-03-01 without `to` admits that day and all later ones.
 */
export const isWithin = (day: string, { from, to }: CashRange) => (!from || day >= from) && (!to || day <= to);

type AutomaticEntry = Pick<
  CashEntryRecord,
  'direction' | 'amount' | 'category' | 'source' | 'sourceId' | 'origin' | 'description' | 'method' | 'reference'
> & { at: string; recordedByName?: string };

/** Adds the cash entry of a fee, salary or advance. It can be reversed only where it was paid. */
export const addCashEntry = ({ cashEntries }: Institute, { at, ...entry }: AutomaticEntry) =>
  cashEntries.add({
    ...entry,
    id: `cash-${entry.sourceId}`,
    status: 'ACTIVE',
    occurredAt: ymdOf(new Date(at)),
    createdAt: at,
  });

/** Who reversed something, when and why. */
export type Reversal = { reversedAt: string; reversedByName: string; reversalReason: string };

export const reversalBy = ({ account, institute }: Caller, { reason }: { reason: string }): Reversal => ({
  reversedAt: institute.clock.now().toISOString(),
  reversedByName: account.fullName,
  reversalReason: reason,
});

export function reverseCashOf({ cashEntries }: Institute, sourceId: string, reversal: Reversal): void {
  // `change` puts new lists into the index, so the list in this loop stays as it was. A source
  // without cash entries changes nothing.
  for (const { id } of cashEntries.where('sourceId', sourceId)) {
    cashEntries.change(id, { status: 'REVERSED', ...reversal });
  }
}

type EntryByHand = Pick<
  CashEntryRecord,
  'direction' | 'amount' | 'category' | 'description' | 'occurredAt' | 'method' | 'reference' | 'recordedByName'
> & { id?: string; createdAt?: string };

/**
 * `createdAt` stands before the spread so that a caller may set its own, as the samples do.
 * `source` and `status` stand after it, so no caller can override them.
 */
export function recordEntry({ cashEntries, clock }: Institute, entry: EntryByHand): CashEntryRecord {
  const { direction, category, occurredAt } = entry;
  // The request schema accepts the categories of both directions, so whether category and
  // direction fit together is checked here.
  if (!CASH_CATEGORIES[direction].some(({ code }) => code === category)) {
    throw invalid(`هذا البند ليس من بنود «${DIRECTION_META[direction].label}»`);
  }
  // Today itself is still allowed.
  if (occurredAt > clock.today()) throw invalid('لا يُسجَّل قيد بتاريخ مستقبلي');
  return cashEntries.add({ createdAt: clock.now().toISOString(), ...entry, source: 'MANUAL', status: 'ACTIVE' });
}

export function reverseEntry({ cashEntries }: Institute, entry: CashEntryRecord, reversal: Reversal): CashEntryRecord {
  // `sourceOf` is asked instead of the field, because `source` may be undefined in a record.
  if (sourceOf(entry) !== 'MANUAL') throw conflict('هذا القيد كتبه النظام — يُعكَس من مصدره');
  // A second reversal would overwrite who made the first one, when and why.
  if (entry.status === 'REVERSED') throw conflict('هذا القيد ملغى من قبل');
  return cashEntries.change(entry.id, { status: 'REVERSED', ...reversal });
}

/** Positive for income, negative for expenses. */
export const signed = ({ direction, amount }: CashEntryRecord) => (direction === 'IN' ? amount : -amount);

/**
 * Adds amounts without a sign, so without `direction` the result makes sense only for entries that
 * share one.
 */
const totalOf = (entries: CashEntryRecord[], direction?: CashEntryRecord['direction']) =>
  sumOf(entries.filter((entry) => !direction || entry.direction === direction).map(({ amount }) => amount));

/** The balance of all time, and the totals of the range. Reversed entries don't count. */
export function cashSummary({ cashEntries }: Institute, range: CashRange): CashSummary {
  // The balance ignores the range. With 500 in last year and 200 out this month, a summary of this
  // month has balance 300, totalIn 0, totalOut 200 and net -200.
  const active = cashEntries.where('status', 'ACTIVE');
  const ranged = active.filter(({ occurredAt }) => isWithin(occurredAt, range));
  return {
    balance: sumOf(active.map(signed)),
    totalIn: totalOf(ranged, 'IN'),
    totalOut: totalOf(ranged, 'OUT'),
    net: sumOf(ranged.map(signed)),
    days: groups(ranged, ({ occurredAt }) => occurredAt)
      .map(([date, entries]): CashDay => {
        const [moneyIn, moneyOut] = [totalOf(entries, 'IN'), totalOf(entries, 'OUT')];
        return { date, in: moneyIn, out: moneyOut, net: sumOf(entries.map(signed)), count: entries.length };
      })
      .sort((a, b) => a.date.localeCompare(b.date)),
    bySource: groups(ranged, (entry) => `${sourceOf(entry)} ${entry.direction}`).map(([, entries]) => ({
      source: sourceOf(entries[0]!),
      direction: entries[0]!.direction,
      amount: totalOf(entries),
      count: entries.length,
    })),
    byCategory: groups(ranged, ({ category, direction }) => `${category} ${direction}`)
      .map(([, entries]) => {
        // The direction is part of the key, so the first entry speaks for its whole group.
        // `groups` makes no empty group, hence the `!`.
        const { category, direction } = entries[0]!;
        return { category, direction, amount: totalOf(entries), count: entries.length };
      })
      .sort((a, b) => b.amount - a.amount),
  };
}

/**
 * Groups come in the order in which their keys first appear, and entries keep their order within a
 * group.
 */
function groups(entries: CashEntryRecord[], keyOf: (entry: CashEntryRecord) => string) {
  const byKey = new Map<string, CashEntryRecord[]>();
  for (const entry of entries) {
    const alike = byKey.get(keyOf(entry));
    if (alike) alike.push(entry);
    else byKey.set(keyOf(entry), [entry]);
  }
  return [...byKey];
}
