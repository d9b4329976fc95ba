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

const nameIn = ({ fullName, student, name, title, description }: Named) =>
  fullName ?? student?.fullName ?? name ?? title ?? description;

/** What tells a write from another one of the same screen. `about` is what the form knows of it. */
export function namesOf(input: unknown, keys: readonly QueryKey[], about?: string): string {
  const { body, ...fields } = Object(input);
  const sent: Named = { ...fields, ...body };
  const known: Named = cachedRecord(keys, typeof input === 'string' ? input : (fields.id ?? fields.studentId)) ?? {};
  const amount = sent.amount ?? known.amount;
  const names = new Set([about, nameIn(sent) ?? nameIn(known), amount && formatMoney(amount)]);
  return [...names].filter(Boolean).join(' — ');
}
