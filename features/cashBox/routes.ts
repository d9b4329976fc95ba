import type { CashDirection } from './records';

export type CashRoutes = {
  CashJournal: undefined;
  /** The direction is "OUT" by default. */
  CashEntryForm: { direction?: CashDirection } | undefined;
  CashEntryDetail: { id: string };
};

declare module '../../core/navigation' {
  interface AllRoutes extends CashRoutes {}
}
