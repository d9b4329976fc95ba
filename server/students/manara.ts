/*
 * Fills the larger sample institute. Families are made first, each with a guardian who has a
 * login, then every seat of every section gets a child of one of them, and students in unusual
 * states come last. A family object carries its guardian's id and the first names already given,
 * which enrolling and linking rely on. Sections, grades and years must already be there, since
 * they are only read.
 */
import { toYMD } from '../../core/dates';
import type { StudentNameParts } from '../../features/students/records';
import { fullNameOf } from '../../features/students/rules';
import type { SectionRecord } from '../academic/records';
import { addAccount } from '../accounts/accounts';
import type { Institute } from '../institute';
import { seededRandom } from '../sample/seededRandom';
import { boys, families, girls, men, women } from '../sample/names';
import { daysBefore } from '../sample/times';
import { nextAcademicNumber } from './enrolment';
import type { StudentRecord } from './records';

const SEATS = 25;
/**
 * With 600 seats, 150 families take two each and 300 take one: 150 + 300 = 450. Another number of
 * seats or sections needs another number here.
 */
const FAMILIES = 450;

type Family = { father: string; mother: string; lastName: string; children: string[]; guardianId: string };

/** 600 students in the 24 sections and their guardians, of whom 150 have two children; then six special cases. */
export function addToManara(manara: Institute, passwordHash: string): void {
  const signIn = { passwordHash, createdAt: daysBefore(manara.clock, 50) };
  const homes = Array.from({ length: FAMILIES }, (_, index) => addFamily(manara, signIn, index));
  const { happens, below, oneOf } = seededRandom('students');
  const sections = manara.sections.all();
  const startYear = manara.years.get('manara-year-current').startDate.slice(0, 4);

  /** A child of the family, of the age of its grade, with a login account unless the fields say otherwise. */
  const enrol = (family: Family, section: SectionRecord, fields: Partial<StudentRecord> = {}) => {
    // Taken before the student is added; 12 gives the phone +963940000012. Guardians' phones start
    // with +96395, so the two never meet.
    const number = manara.students.everAdded + 1;
    const isBoy = happens(0.5);
    // Brothers and sisters share all other name parts, so a first name already used in the family
    // is left out.
    const choices = (isBoy ? boys : girls).filter((name) => !family.children.includes(name));
    const name: StudentNameParts = {
      firstName: oneOf(choices),
      fatherName: family.father,
      lastName: family.lastName,
      motherName: family.mother,
    };
    family.children.push(name.firstName);
    // A grade of order 2 makes 13, so a school year that starts in 2025 gives a birth in 2012.
    const age = 11 + manara.grades.get(section.gradeId).order;
    const student = manara.students.add({
      ...name,
      id: `manara-student-${number}`,
      userId: `manara-student-${number}-user`,
      fullName: fullNameOf(name),
      academicNumber: nextAcademicNumber(manara, section.academicYearId),
      gender: isBoy ? 'MALE' : 'FEMALE',
      birthDate: toYMD(Number(startYear) - age, below(12), 1 + below(28)),
      status: 'ACTIVE',
      academicYearId: section.academicYearId,
      gradeId: section.gradeId,
      sectionId: section.id,
      ...fields,
    });
    // Read from the stored student, so that a userId of null among the fields leaves out the
    // account.
    if (student.userId) {
      addAccount(manara, {
        ...signIn,
        id: student.userId,
        fullName: student.fullName,
        role: 'STUDENT',
        email: number === 1 ? 'student@manara.test' : null,
        phone: `+96394${String(number).padStart(7, '0')}`,
        isActive: student.status !== 'INACTIVE',
      });
    }
    return student;
  };

  const link = ({ guardianId }: Family, { id: studentId }: StudentRecord) =>
    manara.guardianLinks.add({
      id: `manara-link-${studentId}`,
      guardianId,
      studentId,
      isFirstChoice: false,
      notifyPreferences: {},
    });

  for (let seat = 0; seat < sections.length * SEATS; seat += 1) {
    const family = homes[familyOf(seat, (sections.length * SEATS) / 2)]!;
    link(family, enrol(family, sections[Math.floor(seat / SEATS)]!));
  }

  const last = sections.at(-1)!;
  const withoutParts = { firstName: null, fatherName: null, lastName: null, motherName: null };
  // These are further children of families that already have two; the first five go into the last
  // section.
  link(homes[1]!, enrol(homes[1]!, last, { status: 'INACTIVE' }));
  link(homes[2]!, enrol(homes[2]!, last, { status: 'GRADUATED' }));
  link(homes[3]!, enrol(homes[3]!, last, { userId: null }));
  // Not linked: a student without a guardian.
  enrol(homes[4]!, last);
  // fullName is made before the fields are applied, so it stays whole here.
  link(homes[5]!, enrol(homes[5]!, last, { ...withoutParts, birthDate: null, gender: null }));
  link(homes[6]!, enrol(homes[6]!, sections[0]!, { sectionId: null }));
}

/** Every second child has a brother or sister in the same position of the other half of the school. */
function familyOf(seat: number, half: number): number {
  // With half = 300, seats 4 and 304 both give family 2, while seats 5 and 305 give 152 and 302.
  const place = seat % half;
  if (place % 2 === 0) return place / 2;
  return half / 2 + (seat < half ? 0 : half / 2) + (place - 1) / 2;
}

function addFamily(manara: Institute, signIn: { passwordHash: string; createdAt: string }, index: number): Family {
  // Makes each combination of father and family name unique.
  const pair = (index * 1009 + 617) % (men.length * families.length);
  // pair works like a two-digit number: 617 with 40 men's names would give man 17 and family 15.
  const father = men[pair % men.length]!;
  const mother = women[(index * 7) % women.length]!;
  const lastName = families[Math.floor(pair / men.length)]!;
  const isMother = index % 5 === 3;
  const fullName = `${isMother ? mother : father} ${lastName}`;
  const phone = `+96395${String(index + 1).padStart(7, '0')}`;
  const account = addAccount(manara, {
    ...signIn,
    id: `manara-guardian-${index + 1}-user`,
    fullName,
    role: 'GUARDIAN',
    email: index === 0 ? 'guardian@manara.test' : null,
    phone,
  });
  const guardian = manara.guardians.add({
    id: `manara-guardian-${index + 1}`,
    userId: account.id,
    fullName,
    phone,
    relation: isMother ? 'الأم' : 'الأب',
  });
  return { father, mother, lastName, children: [], guardianId: guardian.id };
}
