import type { QueryKey } from '@tanstack/react-query';

import { formatMoney, type MoneyAmount } from '../money';
import { useAuthStore } from '../session/store';
import { cachedRecord } from './cachedRecords';
import { cacheRoots } from './cacheRoots';

// What is known of all kinds of records by the names of their fields. A new kind may bring others.

/** What tells a write from others: the names that the form knows, those of the record, and the amount. */
export function namesOf(input: unknown, keys: readonly QueryKey[], given: readonly (string | undefined)[]): string {
  const { body, ...fields } = Object(input);
  // A student is chosen from the lists of the sections.
  const lists = [...keys, cacheRoots.academicStudents];
  const known = cachedRecord(lists, typeof input === 'string' ? input : (fields.id ?? fields.studentId));
  // Whatever it is a record of, it is known by some of these.
  const { student, teacher, subject, section, grade = section?.grade, ...record } = { ...known, ...fields, ...body };
  const lesson = [teacher?.fullName, subject?.name, grade?.name, section?.name].filter(Boolean).join(' · ');
  const name =
    record.fullName ??
    student?.fullName ??
    record.name ??
    record.title ??
    (record.description || record.reason || lesson);
  const amount: MoneyAmount | undefined = record.amount ?? record.monthlyAmount ?? record.sessionRate;
  return [...new Set([...given, name, amount && formatMoney(amount)])].filter(Boolean).join(' — ');
}

interface Made {
  createdBy?: string;
  uploadedBy?: { fullName: string };
  recordedByName?: string;
  paidByName?: string;
  decidedByName?: string;
}

/** Whether a record names nobody else as the one who made it. Not every record says who did. */
export function isOwn(record: object): boolean {
  const { createdBy, uploadedBy, recordedByName, paidByName, decidedByName }: Made = record;
  const { user } = useAuthStore.getState();
  const name = uploadedBy?.fullName ?? recordedByName ?? paidByName ?? decidedByName ?? user?.fullName;
  return name === user?.fullName && (createdBy ?? user?.id) === user?.id;
}

/** Fields without a value stay as null: left out, they would no longer tell one record from another. */
export const withoutSecrets = (field: string, value: unknown) =>
  ['password', 'file'].includes(field) ? undefined : (value ?? null);
