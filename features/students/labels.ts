/*
 * Holds the Arabic labels of student statuses and genders, both as lookups by key and as ordered
 * option lists.
 */
import type { StatusTone } from '../../ui';
import type { Gender, StudentStatus } from './records';

/**
 * The Record type demands an entry for every StudentStatus, so a new status fails to compile until
 * it has a label and a tone here.
 */
export const STATUS_META: Record<StudentStatus, { label: string; tone: StatusTone }> = {
  ACTIVE: { label: 'نشط', tone: 'success' },
  INACTIVE: { label: 'غير نشط', tone: 'warning' },
  GRADUATED: { label: 'متخرّج', tone: 'primary' },
};

/** The statuses that the office can set. */
export const STATUSES = [
  { key: 'ACTIVE', label: 'نشط' },
  { key: 'INACTIVE', label: 'غير نشط' },
] as const;

export const GENDER_LABEL: Record<Gender, string> = { MALE: 'ذكر', FEMALE: 'أنثى' };

/**
 * Repeats the labels of GENDER_LABEL, so a changed wording belongs in both.
 */
export const GENDERS = [
  { key: 'MALE', label: 'ذكر' },
  { key: 'FEMALE', label: 'أنثى' },
] as const;

/** Shown for a missing value. */
export const MISSING = 'غير محدد';
