/*
 * Keeps the filters of the reports between visits, under a key made of the filter's name and the
 * user's id.
 */
import type { DateRange, QuickRangeKey } from '../../../core/dateRanges';
import { dateOf } from '../../../core/dates';
import { useAuth } from '../../../core/session/operations';
import { usePersistedState } from '../../../core/storage/usePersistedState';
import { useToday } from '../../../core/useToday';
import { EMPTY_RANGE, parseStoredRange, type StoredRange } from '../filters';

/** Stored for each user, because several people may share a device. */
export function useStoredFilter<Value>(name: string, initial: Value, parse: (stored: unknown) => Value | null) {
  // Without a user the key is null, so no choice is filed under another person's id.
  const userId = useAuth().user?.id;
  return usePersistedState(userId ? `m10.${name}.${userId}` : null, initial, parse);
}

/**
 * Passes one argument only, so nothing else can land in the parser's second parameter, the day.
 */
const parseRange = (stored: unknown) => parseStoredRange(stored);

export function useReportRange(report: 'academic' | 'attendance') {
  const [stored, setRange] = useStoredFilter<StoredRange>(`${report}.range`, EMPTY_RANGE, parseRange);
  // Parsed again with the current day on each render; if that gives null, the stored dates stand.
  const { fromDate, toDate } = parseStoredRange(stored, dateOf(useToday())) ?? stored;
  const change = (range: DateRange, quick: QuickRangeKey | null) => setRange({ ...range, quick });
  return [{ fromDate, toDate }, change] as const;
}
