/*
 * Fills the two sample institutes; the small one is written out here row by row, the large one is
 * generated elsewhere. A row's position decides its id, and phone numbers follow the order in
 * which students are added, so a row put in between shifts those that guardians and tests refer
 * to. Each person gets an account first, whose id then goes into the student or guardian record.
 */
import type { Gender } from '../../features/students/records';
import { addAccount } from '../accounts/accounts';
import type { Feature, Institute } from '../institute';
import { daysBefore } from '../sample/times';
import { fullNameOf } from '../../features/students/rules';
import { nextAcademicNumber } from './enrolment';
import { addToManara } from './manara';

const thisYear = 'alnoor-year-current';
/**
 * Also the mark of a closed year: addStudent and addGuardian compare with it to decide whether an
 * account is active.
 */
const lastYear = 'alnoor-year-last';

/** First, father's, last and mother's name, gender, birthday, grade, section. */
type StudentRow = [string, string, string, string, Gender, string, string, string | null];

/**
 * Becomes student-1 to student-9. The first two are brother and sister, and the last has a grade
 * but no section.
 */
const students: StudentRow[] = [
  ['كريم', 'وليد', 'الحموي', 'سعاد', 'MALE', '2011-03-14', 'grade-ninth', 'ninth-a'],
  ['جنى', 'وليد', 'الحموي', 'سعاد', 'FEMALE', '2011-12-02', 'grade-ninth', 'ninth-b'],
  ['آدم', 'ناصر', 'الزعبي', 'هند', 'MALE', '2011-06-21', 'grade-ninth', 'ninth-a'],
  ['تالا', 'عماد', 'الصالح', 'رولا', 'FEMALE', '2011-01-09', 'grade-ninth', 'ninth-a'],
  ['عمر', 'فراس', 'الملا', 'أمل', 'MALE', '2010-11-30', 'grade-ninth', 'ninth-b'],
  ['سارة', 'زياد', 'الحسن', 'منال', 'FEMALE', '2011-08-17', 'grade-ninth', 'ninth-b'],
  ['يزن', 'مروان', 'القاسم', 'لمى', 'MALE', '2008-05-05', 'grade-scientific', 'scientific-a'],
  ['ريم', 'جهاد', 'العلي', 'سوسن', 'FEMALE', '2008-09-26', 'grade-scientific', 'scientific-a'],
  ['حلا', 'أنس', 'الشيخ', 'ميساء', 'FEMALE', '2011-04-11', 'grade-ninth', null],
];

/**
 * Numbered on from the nine above: the first is the 10th student, with the phone +963994440010.
 */
const lastYearsStudents: StudentRow[] = [
  ['مجد', 'سليم', 'الطويل', 'غادة', 'MALE', '2010-02-19', 'grade-ninth', 'last-ninth-a'],
  ['لين', 'سليم', 'الطويل', 'غادة', 'FEMALE', '2010-12-28', 'grade-ninth', 'last-ninth-a'],
  ['نور', 'حازم', 'الأسعد', 'رباب', 'FEMALE', '2007-07-07', 'grade-scientific', 'last-scientific-a'],
  ['ورد', 'كمال', 'الديري', 'نجوى', 'MALE', '2007-10-15', 'grade-scientific', 'last-scientific-a'],
];

/** With two children, with one, and with none; the last one's children left with the archived year. */
const guardians = [
  { name: 'guardian', fullName: 'وليد الحموي', relation: 'الأب', children: ['student-1', 'student-2'] },
  { name: 'guardian2', fullName: 'هند الزعبي', relation: 'الأم', children: ['student-3'] },
  { name: 'guardian3', fullName: 'عماد الصالح', relation: 'الأب', children: ['student-4'] },
  { name: 'guardian4', fullName: 'فراس الملا', relation: null, children: [] },
  { name: 'guardian5', fullName: 'سليم الطويل', relation: 'الأب', children: ['last-student-1', 'last-student-2'] },
];

export const samples: Feature['samples'] = {
  // Students come before guardians, because addGuardian looks up the year its children are in.
  alnoor: (alnoor, passwordHash) => {
    students.forEach((row, index) => addStudent(alnoor, passwordHash, thisYear, `student-${index + 1}`, row));
    lastYearsStudents.forEach((row, index) =>
      addStudent(alnoor, passwordHash, lastYear, `last-student-${index + 1}`, row),
    );
    guardians.forEach((guardian, index) => addGuardian(alnoor, passwordHash, index + 1, guardian));
  },
  manara: addToManara,
};

function addStudent(alnoor: Institute, passwordHash: string, yearId: string, id: string, row: StudentRow): void {
  const [firstName, fatherName, lastName, motherName, gender, birthDate, gradeId, sectionId] = row;
  // A former student's account is switched off, with the year noted as the reason, and is dated
  // 400 days back instead of 50.
  const isArchived = yearId === lastYear;
  // Read before the student is added: 3 gives the phone +963994440003.
  const number = String(alnoor.students.everAdded + 1);
  const name = { firstName, fatherName, lastName, motherName };
  const account = addAccount(alnoor, {
    id: `alnoor-${id}`,
    fullName: fullNameOf(name),
    role: 'STUDENT',
    email: id === 'student-1' ? 'student@alnoor.test' : null,
    phone: `+9639944400${number.padStart(2, '0')}`,
    passwordHash,
    isActive: !isArchived,
    deactivatedByYearId: isArchived ? yearId : null,
    createdAt: daysBefore(alnoor.clock, isArchived ? 400 : 50),
  });
  // Takes user id and full name from the stored account, so that both records agree.
  alnoor.students.add({
    ...name,
    id,
    userId: account.id,
    fullName: account.fullName,
    academicNumber: nextAcademicNumber(alnoor, yearId),
    gender,
    birthDate,
    status: 'ACTIVE',
    academicYearId: yearId,
    gradeId,
    sectionId,
  });
}

/**
 * The phone has room for one digit, so numbers up to 9 keep its length.
 */
function addGuardian(alnoor: Institute, passwordHash: string, number: number, row: (typeof guardians)[number]): void {
  const { name, fullName, relation, children } = row;
  const phone = `+96399555000${number}`;
  // One child in last year is enough to switch the guardian's account off. Without children some()
  // gives false, so guardian4 stays active.
  const isArchived = children.some((studentId) => alnoor.students.get(studentId).academicYearId === lastYear);
  const account = addAccount(alnoor, {
    id: `alnoor-${name}`,
    fullName,
    role: 'GUARDIAN',
    email: `${name}@alnoor.test`,
    phone,
    passwordHash,
    isActive: !isArchived,
    deactivatedByYearId: isArchived ? lastYear : null,
    createdAt: daysBefore(alnoor.clock, isArchived ? 400 : 50),
  });
  const guardian = alnoor.guardians.add({ id: `guardian-${number}`, userId: account.id, fullName, phone, relation });
  // The id names both ends, as in link-guardian-1-student-2, so a student may have several
  // guardians.
  children.forEach((studentId) =>
    alnoor.guardianLinks.add({
      id: `link-${guardian.id}-${studentId}`,
      guardianId: guardian.id,
      studentId,
      isFirstChoice: false,
      notifyPreferences: {},
    }),
  );
}
