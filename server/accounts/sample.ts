/*
 * Fills the sample institutes with the people who sign in there. Each sample gets an institute and
 * a password hash from its caller and passes its list of people to one helper, which derives ids
 * and e-mail addresses from the institute's code and a short name. The people of an institute
 * share that one hash. Names and phone numbers of the many teachers are computed from their index,
 * not drawn at random.
 */
import type { Feature, Institute } from '../institute';
import { families, men, women } from '../sample/names';
import { daysBefore } from '../sample/times';
import { addAccount } from './accounts';
import type { AccountRecord } from './records';

/**
 * `name` isn't stored; it is the part from which the id and the e-mail address are made.
 */
type Person = Pick<AccountRecord, 'fullName' | 'role'> & Partial<AccountRecord> & { name: string };

/** Sign-in names end in "@alnoor.test", ids begin with "alnoor-": "admin" is admin@alnoor.test and alnoor-admin. */
const people: Person[] = [
  { name: 'admin', fullName: 'سامر الحلبي', role: 'ADMIN' },
  { name: 'admin2', fullName: 'ليلى الأتاسي', role: 'ADMIN' },
  { name: 'secretary', fullName: 'رنا القدسي', role: 'SECRETARY' },
  { name: 'secretary2', fullName: 'سلمى العطار', role: 'SECRETARY', permissions: [] },
  { name: 'accountant', fullName: 'ماهر النجار', role: 'ACCOUNTANT' },
  { name: 'archivist', fullName: 'وفاء الكيالي', role: 'ARCHIVIST' },
  { name: 'teacher', fullName: 'خالد الدمشقي', role: 'TEACHER', phone: '+963991234567' },
  { name: 'newcomer', fullName: 'باسل الرفاعي', role: 'ACCOUNTANT', mustChangePassword: true },
  { name: 'disabled', fullName: 'فادي السباعي', role: 'ACCOUNTANT', isActive: false },
];

/**
 * Eleven first names times four last names give 44 teachers, in blocks of eleven that share a last
 * name.
 */
const teacherFirstNames = ['أيمن', 'بشرى', 'حسان', 'دينا', 'رائد', 'زينب', 'طارق', 'عبير', 'غسان', 'منى', 'يوسف'];
const teacherLastNames = ['الأحمد', 'البيطار', 'الجابري', 'الخوري'];

/** Together with the teacher above these are 45. They sign in by phone. */
const otherTeachers = teacherLastNames.flatMap((lastName) =>
  teacherFirstNames.map((firstName) => `${firstName} ${lastName}`),
);

const manaraPeople: Person[] = [
  { name: 'admin', fullName: 'عدنان القباني', role: 'ADMIN' },
  { name: 'secretary', fullName: 'سحر النابلسي', role: 'SECRETARY' },
  { name: 'accountant', fullName: 'منير الحداد', role: 'ACCOUNTANT' },
  { name: 'archivist', fullName: 'هناء الخطيب', role: 'ARCHIVIST' },
  ...Array.from({ length: 40 }, (_, index): Person => {
    // Odd indexes take women's names, even ones men's. Index 2, for example, gives first name 18
    // and family name 22, each modulo its list's length, and the phone number +963930000003.
    const firstNames = index % 2 ? women : men;
    return {
      name: `teacher-${index + 1}`,
      email: index === 0 ? 'teacher@manara.test' : null,
      fullName: `${firstNames[(index * 7 + 4) % firstNames.length]} ${families[(index * 11) % families.length]}`,
      role: 'TEACHER',
      phone: `+96393${String(index + 1).padStart(7, '0')}`,
    };
  }),
];

function addPeople(institute: Institute, passwordHash: string, people: Person[]): void {
  const { code } = institute.profile;
  const createdAt = daysBefore(institute.clock, 60);
  for (const { name, ...person } of people) {
    const signIn = { id: `${code}-${name}`, email: `${name}@${code}.test`, passwordHash };
    // The person's own fields come last and win: `email: null` removes the derived address, which
    // leaves the phone number for signing in, and `permissions: []` overrides a secretary's
    // starting ones.
    addAccount(institute, { ...signIn, createdAt, updatedAt: createdAt, ...person });
  }
}

export const samples: Feature['samples'] = {
  alnoor: (alnoor, passwordHash) =>
    addPeople(alnoor, passwordHash, [
      ...people,
      ...otherTeachers.map((fullName, index): Person => {
        // Numbers run from 02 to 45, so the first of these is alnoor-teacher-02 with the phone
        // number +963993330002. Padding to two digits keeps the phone numbers equally long.
        const number = String(index + 2).padStart(2, '0');
        return { name: `teacher-${number}`, fullName, role: 'TEACHER', email: null, phone: `+9639933300${number}` };
      }),
    ]),
  amal: (amal, passwordHash) =>
    addPeople(amal, passwordHash, [
      { name: 'admin', fullName: 'هالة المصري', role: 'ADMIN' },
      { name: 'teacher', fullName: 'رامي الشامي', role: 'TEACHER' },
    ]),
  manara: (manara, passwordHash) => addPeople(manara, passwordHash, manaraPeople),
  bidaya: (bidaya, passwordHash) =>
    addPeople(bidaya, passwordHash, [{ name: 'admin', fullName: 'ريم الصالح', role: 'ADMIN' }]),
  safa: (safa, passwordHash) =>
    addPeople(safa, passwordHash, [{ name: 'admin', fullName: 'نبيل الصباغ', role: 'ADMIN' }]),
};
