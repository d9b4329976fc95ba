import type { CashDirection } from './records';

export type CashRoutes = {
  CashJournal: undefined;
  /** For money going out, unless it says otherwise. */
  CashEntryForm: { direction?: CashDirection } | undefined;
  CashEntryDetail: { id: string };
};
