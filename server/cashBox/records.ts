/*
 * Stores cash entries with numeric amounts, where `CashEntry` has text, and adds their collection
 * to the `Institute` type.
 */
import type { CashEntry } from '../../features/cashBox/records';
import { Collection } from '../collection';

export type CashEntryRecord = Omit<CashEntry, 'amount'> & { amount: number };

export const cashRecords = () => ({
  cashEntries: new Collection<CashEntryRecord>('cash-entry', 'القيد غير موجود'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof cashRecords> {}
}
