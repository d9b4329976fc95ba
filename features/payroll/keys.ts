/*
 * Builds cache keys from the general to the specific part, so teachers is the beginning of each
 * teacher key and can stand for the whole group.
 */
import type { YearMonth } from '../../core/money';
import { keyOf } from '../cashBox/keys';

export const payrollKeys = {
  all: keyOf('payroll'),
  overview: (month: YearMonth) => keyOf('payroll', 'overview', month),
  teachers: keyOf('payroll', 'teacher'),
  teacher: (teacherId: string | undefined, month: YearMonth) => keyOf('payroll', 'teacher', teacherId, month),
  mine: (month: YearMonth) => keyOf('payroll', 'me', month),
};

/**
 * Starts with a different first part than payrollKeys, so neither group's all key is the beginning
 * of a key in the other.
 */
export const staffPayrollKeys = {
  all: keyOf('staff-payroll'),
  overview: (month: YearMonth) => keyOf('staff-payroll', 'overview', month),
  detail: (userId?: string) => keyOf('staff-payroll', 'user', userId),
  mine: keyOf('staff-payroll', 'me'),
};
