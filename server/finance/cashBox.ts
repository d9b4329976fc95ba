/*
 * Sums up the cash box for display. The entries are narrowed twice, first to the active ones for
 * the balance and then to the range for the other figures. Those are grouped by day, by source and
 * by category with the same helper.
 */
import type { CashDay, CashSummary, DateRange } from '../../features/finance/cashRecords';
import type { Institute } from '../institute';
import { sumOf } from './amounts';
import type { CashEntryRecord } from './records';

/** Above 0 for what came in. */
const signed = ({ direction, amount }: CashEntryRecord) => (direction === 'IN' ? amount : -amount);

/**
 * Adds plain amounts without a sign; without a direction it takes all the entries given.
 */
const totalOf = (entries: CashEntryRecord[], direction?: CashEntryRecord['direction']) =>
  sumOf(entries.filter((entry) => !direction || entry.direction === direction).map(({ amount }) => amount));

/** The box of all time, and what moved in it within the range; reversed entries count nowhere. */
export function cashSummary({ cashEntries }: Institute, { from, to }: DateRange): CashSummary {
  const active = cashEntries.where('status', 'ACTIVE');
  // Both ends belong to the range, and a missing end leaves that side open.
  const ranged = active.filter(({ occurredAt }) => (!from || occurredAt >= from) && (!to || occurredAt <= to));
  return {
    balance: sumOf(active.map(signed)),
    totalIn: totalOf(ranged, 'IN'),
    totalOut: totalOf(ranged, 'OUT'),
    net: sumOf(ranged.map(signed)),
    days: groups(ranged, ({ occurredAt }) => occurredAt)
      .map(([date, entries]): CashDay => {
        // With 500 and 200 in and 100 out, the day shows 700 in, 100 out, a net of 600 and a count
        // of 3.
        const [moneyIn, moneyOut] = [totalOf(entries, 'IN'), totalOf(entries, 'OUT')];
        return { date, in: moneyIn, out: moneyOut, net: sumOf(entries.map(signed)), count: entries.length };
      })
      .sort((a, b) => a.date.localeCompare(b.date)),
    bySource: groups(ranged, ({ source = 'MANUAL', direction }) => `${source} ${direction}`).map(([, entries]) => {
      // The direction is part of the key, so the first entry speaks for its whole group and the
      // unsigned total never mixes in and out. A group has at least one entry. Entries without a
      // source count as MANUAL in the key and here alike.
      const { source = 'MANUAL', direction } = entries[0]!;
      return { source, direction, amount: totalOf(entries), count: entries.length };
    }),
    byCategory: groups(ranged, ({ category, direction }) => `${category} ${direction}`)
      .map(([, entries]) => {
        const { category, direction } = entries[0]!;
        return { category, direction, amount: totalOf(entries), count: entries.length };
      })
      .sort((a, b) => b.amount - a.amount),
  };
}

/**
 * A Map keeps the order in which keys first appear, so groups that are not sorted afterwards
 * follow the order of the entries.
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
