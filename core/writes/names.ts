import type { QueryKey } from '@tanstack/react-query';

import { formatMoney, type MoneyAmount } from '../money';
import { cachedRecord } from './cachedRecords';

/** What tells a write from others: the names that the form knows, those of the record, and the amount. */
export function namesOf(input: unknown, keys: readonly QueryKey[], given: readonly (string | undefined)[]): string {
  const { body, ...fields } = Object(input);
  const known = cachedRecord(keys, typeof input === 'string' ? input : (fields.id ?? fields.studentId));
  // Whatever it is a record of, it is known by some of these.
  const { student, teacher, subject, section, ...record } = { ...known, ...fields, ...body };
  const lesson = [teacher?.fullName, subject?.name, section?.grade?.name, section?.name].filter(Boolean).join(' · ');
  const name = record.fullName ?? student?.fullName ?? record.name ?? record.title ?? (record.description || lesson);
  const amount: MoneyAmount | undefined = record.amount ?? record.monthlyAmount ?? record.sessionRate;
  return [...new Set([...given, name, amount && formatMoney(amount)])].filter(Boolean).join(' — ');
}
