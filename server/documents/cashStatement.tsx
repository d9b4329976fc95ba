/*
 * Prints the cash box as a running account: opening balance, entries of the period, closing
 * balance. One variable carries the balance through all three, so the order of the steps matters.
 * The caller passes the entries from before the period too, as the opening balance is summed from
 * them.
 */
import { formatDate } from '../../core/dates';
import { type CashRange, formatFigure, formatMoney } from '../../core/money';
import { cashCategoryMeta, DIRECTION_META, SOURCE_META, sourceOf } from '../../features/cashBox/words';
import { sumOf } from '../cashBox/amounts';
import { isWithin, signed } from '../cashBox/entries';
import type { CashEntryRecord } from '../cashBox/records';
import type { Institute } from '../institute';
import { Line, pdfOf, Table } from './frame';

/**
 * Shared with the finance report, so that both describe a period in the same words. A range of a
 * single day prints one date.
 */
export const periodText = ({ from, to }: CashRange) =>
  from && to ? (from === to ? formatDate(from) : `${formatDate(from)} – ${formatDate(to)}`) : 'منذ البداية';

/** Every cash entry with the balance after it. The entries must be in chronological order. */
export function cashStatement(institute: Institute, entries: CashEntryRecord[], range: CashRange): Promise<Buffer> {
  // Without a start date nothing counts as earlier, and the statement opens with the sum of no
  // entries.
  let balance = sumOf(entries.filter(({ occurredAt }) => range.from && occurredAt < range.from).map(signed));
  // Saved now, because the map below moves `balance` on to the closing figure.
  const opening = balance;
  const rows = entries
    .filter(({ occurredAt }) => isWithin(occurredAt, range))
    .map((entry) => {
      // With 70 at the opening, an income of 50 and then an expense of 20 print balances of 120
      // and 100; the last one is also the closing balance.
      balance = sumOf([balance, signed(entry)]);
      const figure = formatFigure(entry.amount);
      return [
        formatDate(entry.occurredAt),
        whatFor(entry),
        entry.direction === 'IN' ? figure : '',
        entry.direction === 'OUT' ? figure : '',
        formatFigure(balance),
      ];
    });
  return pdfOf(institute, { title: 'كشف الصندوق', about: periodText(range) }, [
    <>
      <Line kind="strong">{`رصيد أوّل المدّة: ${formatMoney(opening)}`}</Line>
      <Table
        columns={[
          { title: 'التاريخ', share: 3.5 },
          { title: 'البيان', share: 7 },
          { title: DIRECTION_META.IN.label, share: 2.5 },
          { title: DIRECTION_META.OUT.label, share: 2.5 },
          { title: 'الرصيد', share: 3 },
        ]}
        rows={rows}
      />
      <Line kind="heading">{`رصيد آخر المدّة: ${formatMoney(balance)}`}</Line>
    </>,
  ]);
}

function whatFor(entry: CashEntryRecord) {
  const source = sourceOf(entry);
  // A manual entry is named by its category, any other by its source.
  const kind = source === 'MANUAL' ? cashCategoryMeta(entry.category).label : SOURCE_META[source].label;
  return `${kind} — ${entry.description}`;
}
