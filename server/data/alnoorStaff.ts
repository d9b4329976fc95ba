/*
 * Fills one institute with its staff: first the hand-written people, then the teachers generated
 * from two name lists. Both groups share one password hash and one creation time, 60 days before
 * the institute's clock, so the institute must already have its clock when this runs.
 */
import { addAccount } from '../accounts';
import { everyPermission } from '../caller';
import type { AccountRecord, Institute } from './records';
import { daysBefore } from './times';

/** Sign-in names end in "@alnoor.test", ids begin with "alnoor-": "admin" is admin@alnoor.test and alnoor-admin. */
const people: (Pick<AccountRecord, 'fullName' | 'role'> & Partial<AccountRecord> & { name: string })[] = [
  { name: 'admin', fullName: 'سامر الحلبي', role: 'ADMIN' },
  { name: 'admin2', fullName: 'ليلى الأتاسي', role: 'ADMIN' },
  { name: 'secretary', fullName: 'رنا القدسي', role: 'SECRETARY', permissions: everyPermission },
  { name: 'secretary2', fullName: 'سلمى العطار', role: 'SECRETARY' },
  { name: 'accountant', fullName: 'ماهر النجار', role: 'ACCOUNTANT' },
  { name: 'archivist', fullName: 'وفاء الكيالي', role: 'ARCHIVIST' },
  { name: 'teacher', fullName: 'خالد الدمشقي', role: 'TEACHER', phone: '+963991234567' },
  { name: 'newcomer', fullName: 'باسل الرفاعي', role: 'ACCOUNTANT', mustChangePassword: true },
  { name: 'disabled', fullName: 'فادي السباعي', role: 'ACCOUNTANT', isActive: false },
];

/**
 * The 11 first names and 4 last names give 44 teachers, grouped by last name. Their order decides
 * which id and phone each one gets, so a name inserted here shifts those after it.
 */
const teacherFirstNames = ['أيمن', 'بشرى', 'حسان', 'دينا', 'رائد', 'زينب', 'طارق', 'عبير', 'غسان', 'منى', 'يوسف'];
const teacherLastNames = ['الأحمد', 'البيطار', 'الجابري', 'الخوري'];

/** With the teacher above 45 teachers, who sign in by phone. */
const otherTeachers = teacherLastNames.flatMap((lastName) =>
  teacherFirstNames.map((firstName) => `${firstName} ${lastName}`),
);

export function addStaff(alnoor: Institute, passwordHash: string): void {
  const createdAt = daysBefore(alnoor.clock, 60);
  const since = { passwordHash, createdAt, updatedAt: createdAt };
  for (const { name, ...person } of people) {
    // Spread last, a person's own fields win over the shared ones and over the id and email built
    // from the name.
    addAccount(alnoor, { id: `alnoor-${name}`, email: `${name}@alnoor.test`, ...since, ...person });
  }
  otherTeachers.forEach((fullName, index) => {
    // Index 0 gives "02" and index 43 gives "45"; the padding keeps all ids and phones the same
    // length.
    const number = String(index + 2).padStart(2, '0');
    addAccount(alnoor, {
      id: `alnoor-teacher-${number}`,
      fullName,
      role: 'TEACHER',
      phone: `+9639933300${number}`,
      ...since,
    });
  });
}
