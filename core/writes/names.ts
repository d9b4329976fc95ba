import type { QueryKey } from '@tanstack/react-query';

import { formatMoney, type MoneyAmount } from '../money';
import { cachedRecord } from './cachedRecords';

/** Most records are known by one of these, and by an amount. */
interface Named {
  fullName?: string;
  name?: string;
  title?: string;
  description?: string | null;
  student?: { fullName?: string };
  amount?: MoneyAmount;
}

const nameIn = ({ fullName, student, name, title, description }: Named) =>
  fullName ?? student?.fullName ?? name ?? title ?? description;

/** What tells this write from another one of the same screen. */
export function namesOf<Input>(
  input: Input,
  keys: readonly QueryKey[],
  about?: string | ((input: Input) => string | undefined),
) {
  const { body, ...fields } = Object(input);
  const sent: Named = { ...fields, ...body };
  const id = typeof input === 'string' ? input : (fields.id ?? fields.studentId);
  const given = typeof about === 'function' ? about(input) : about;
  const { amount } = sent;
  return [given || nameIn(sent) || nameIn(cachedRecord(keys, id) ?? {}), amount && formatMoney(amount)];
}
