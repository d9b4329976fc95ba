import type { DateRange, QuickRangeKey } from '../../../core/dateRanges';
import { useAuth } from '../../../core/session/operations';
import { usePersistedState } from '../../../core/storage/usePersistedState';
import { EMPTY_RANGE, parseStoredRange, type StoredRange } from '../filters';

/** Each person finds their own choices again, also on a phone that several share. */
export function useRemembered<Value>(name: string, initial: Value, parse: (stored: unknown) => Value | null) {
  const userId = useAuth().user?.id;
  return usePersistedState(userId ? `m10.${name}.${userId}` : null, initial, parse);
}

const parseRange = (stored: unknown) => parseStoredRange(stored);

/** The period of a report. */
export function useReportRange(report: 'academic' | 'attendance') {
  const [{ fromDate, toDate }, setRange] = useRemembered<StoredRange>(`${report}.range`, EMPTY_RANGE, parseRange);
  const change = (range: DateRange, quick: QuickRangeKey | null) => setRange({ ...range, quick });
  return [{ fromDate, toDate }, change] as const;
}
