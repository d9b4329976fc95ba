import type { QueryKey } from '@tanstack/react-query';

import { formatMoney, type MoneyAmount } from '../money';
import { cachedRecord } from './cachedRecords';

/** Most records are known by one of these. */
interface Named {
  fullName?: string;
  student?: { fullName?: string };
  name?: string;
  title?: string;
  description?: string | null;
  amount?: MoneyAmount;
}

/** What tells a write from another one of the same screen. `about` is what the form knows of it. */
export function namesOf(input: unknown, keys: readonly QueryKey[], about?: string): string {
  const { body, ...fields } = Object(input);
  const known = cachedRecord(keys, typeof input === 'string' ? input : (fields.id ?? fields.studentId));
  const { fullName, student, name, title, description, amount }: Named = { ...known, ...fields, ...body };
  const names = [about, fullName ?? student?.fullName ?? name ?? title ?? description, amount && formatMoney(amount)];
  return [...new Set(names)].filter(Boolean).join(' — ');
}
