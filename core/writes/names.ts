import type { QueryKey } from '@tanstack/react-query';

import { formatMoney, type MoneyAmount } from '../money';
import { cachedRecord } from './cachedRecords';

/** Most records are known by one of these. */
interface Named {
  fullName?: string;
  student?: { fullName?: string };
  teacher?: { fullName?: string } | null;
  subject?: { name?: string } | null;
  section?: { name?: string; grade?: { name?: string } } | null;
  name?: string;
  title?: string;
  description?: string | null;
  amount?: MoneyAmount;
  monthlyAmount?: MoneyAmount;
  sessionRate?: MoneyAmount;
}

/** What tells a write from others: the names that the form knows, those of the record, and the amount. */
export function namesOf(input: unknown, keys: readonly QueryKey[], ...given: (string | undefined)[]): string {
  const { body, ...fields } = Object(input);
  const known = cachedRecord(keys, typeof input === 'string' ? input : (fields.id ?? fields.studentId));
  const { fullName, student, name, title, description, teacher, subject, section, ...sums }: Named = {
    ...known,
    ...fields,
    ...body,
  };
  const lesson = [teacher?.fullName, subject?.name, section?.grade?.name, section?.name].filter(Boolean).join(' · ');
  const own = fullName ?? student?.fullName ?? name ?? title ?? (description || lesson);
  const amount = sums.amount ?? sums.monthlyAmount ?? sums.sessionRate;
  return [...new Set([...given, own, amount && formatMoney(amount)])].filter(Boolean).join(' — ');
}
