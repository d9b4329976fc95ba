/*
 * Fills an institute with a sample school: grades, sections, subjects, lessons, students,
 * guardians and attendance, for a current and an archived year. The tables at the top hold the
 * data, and `addSchool` turns them into records in an order where later steps can look up what
 * earlier ones added. The tables refer to each other by fixed ids, some of which are made from a
 * row's position. Both years must already be in `alnoor.years`, because `addStudent` reads their
 * start dates. Everyone added here gets the same password hash.
 */
import { ymdOf } from '../../core/dates';
import type { DayOfWeek } from '../../core/weekdays';
import { addAccount } from '../accounts';
import { studentName } from '../families';
import type { Institute, StudentRecord } from './records';
import { daysBefore } from './times';

/**
 * The id of a year decides more than the date: students of `lastYear`, and guardians with a child
 * in it, get deactivated accounts.
 */
const thisYear = 'alnoor-year-current';
const lastYear = 'alnoor-year-last';

const grades = [
  { id: 'grade-ninth', name: 'الصف التاسع', order: 1 },
  { id: 'grade-scientific', name: 'بكالوريا علمي', order: 2 },
  { id: 'grade-literary', name: 'بكالوريا أدبي', order: 3 },
];

/**
 * Together with the students below, `scientific-a` is full with two of two places, while `ninth-a`
 * has three of five.
 */
const sections = [
  { id: 'ninth-b', name: 'ب', gradeId: 'grade-ninth', academicYearId: thisYear, capacity: null },
  { id: 'ninth-a', name: 'أ', gradeId: 'grade-ninth', academicYearId: thisYear, capacity: 5 },
  { id: 'scientific-a', name: 'أ', gradeId: 'grade-scientific', academicYearId: thisYear, capacity: 2 },
  { id: 'last-ninth-a', name: 'أ', gradeId: 'grade-ninth', academicYearId: lastYear, capacity: null },
  { id: 'last-scientific-a', name: 'أ', gradeId: 'grade-scientific', academicYearId: lastYear, capacity: null },
];

/**
 * `subject-study` needs no teacher, which is why its lesson below can have null in place of one.
 */
const subjects = [
  { id: 'subject-math', name: 'الرياضيات', code: 'MATH', color: '#2563eb', requiresTeacher: true },
  { id: 'subject-arabic', name: 'اللغة العربية', code: 'ARAB', requiresTeacher: true },
  { id: 'subject-study', name: 'مذاكرة', code: 'MDHAKRH', requiresTeacher: false },
];

/**
 * Every lesson below that has a teacher matches one of these rows in teacher, subject and section.
 * Keep the two tables in step.
 */
const assignments = [
  { id: 'assignment-1', teacherId: 'alnoor-teacher', subjectId: 'subject-math', sectionId: 'ninth-a' },
  { id: 'assignment-2', teacherId: 'alnoor-teacher-02', subjectId: 'subject-math', sectionId: 'ninth-a' },
  { id: 'assignment-3', teacherId: 'alnoor-teacher-03', subjectId: 'subject-arabic', sectionId: 'ninth-a' },
  { id: 'assignment-4', teacherId: 'alnoor-teacher', subjectId: 'subject-math', sectionId: 'ninth-b' },
  { id: 'assignment-5', teacherId: 'alnoor-teacher', subjectId: 'subject-math', sectionId: 'scientific-a' },
];

/** Teacher, subject, section, weekdays from Sunday (0), start, end. */
type LessonRow = [string | null, string, string, DayOfWeek[], string, string];

/** The teacher who signs in by e-mail teaches at ten on every school day. */
const lessons: LessonRow[] = [
  ['alnoor-teacher', 'subject-math', 'ninth-a', [0, 1, 2, 3, 4], '09:45', '10:30'],
  ['alnoor-teacher', 'subject-math', 'ninth-b', [0, 2, 4], '08:00', '08:45'],
  ['alnoor-teacher', 'subject-math', 'scientific-a', [1, 3], '11:30', '12:15'],
  ['alnoor-teacher-02', 'subject-math', 'ninth-a', [1], '10:40', '11:25'],
  ['alnoor-teacher-03', 'subject-arabic', 'ninth-a', [0, 1, 2, 3], '08:50', '09:35'],
  [null, 'subject-study', 'ninth-a', [4], '11:30', '12:15'],
];

/** First, father's, last and mother's name, gender, birthday, grade, section. */
type StudentRow = [string, string, string, string, StudentRecord['gender'], string, string, string | null];

/**
 * The position of a row gives the id, starting from `student-1`, and guardians refer to these ids.
 * Add new rows at the end: one in the middle would shift the ids after it and give guardians other
 * children. The last student has a grade but no section.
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
 * Their ids are counted separately, from `last-student-1`, and their sections are those of the
 * archived year.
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

/**
 * Students come before guardians, who look up their children by id, and before attendance, which
 * picks from the students already added.
 */
export function addSchool(alnoor: Institute, passwordHash: string): void {
  grades.forEach((grade) => alnoor.grades.add(grade));
  sections.forEach((section) => alnoor.sections.add(section));
  subjects.forEach((subject) => alnoor.subjects.add(subject));
  assignments.forEach((assignment) => alnoor.assignments.add(assignment));
  addLessons(alnoor);
  students.forEach((row, index) => addStudent(alnoor, passwordHash, thisYear, `student-${index + 1}`, row));
  lastYearsStudents.forEach((row, index) =>
    addStudent(alnoor, passwordHash, lastYear, `last-student-${index + 1}`, row),
  );
  guardians.forEach((guardian, index) => addGuardian(alnoor, passwordHash, index + 1, guardian));
  addAttendance(alnoor);
}

/**
 * Makes one record for each weekday of a row, with the day in its id: the first row becomes
 * `lesson-1-0` to `lesson-1-4`. The six rows give 16 lessons.
 */
function addLessons(alnoor: Institute): void {
  lessons.forEach(([teacherId, subjectId, sectionId, days, startTime, endTime], index) =>
    days.forEach((dayOfWeek) =>
      alnoor.lessons.add({
        id: `lesson-${index + 1}-${dayOfWeek}`,
        teacherId,
        subjectId,
        sectionId,
        dayOfWeek,
        startTime,
        endTime,
      }),
    ),
  );
}

function addStudent(alnoor: Institute, passwordHash: string, yearId: string, id: string, row: StudentRow): void {
  const [firstName, fatherName, lastName, motherName, gender, birthDate, gradeId, sectionId] = row;
  const isArchived = yearId === lastYear;
  // Counts on across both years: after nine current students, the first archived one is number 10.
  // If that year starts in 2024, the academic number is 20240010. The phone number uses the same
  // count with two digits, so both are unique as long as no student is removed in between and
  // there are fewer than 100.
  const number = alnoor.students.all().length + 1;
  const student = alnoor.students.add({
    id,
    userId: `alnoor-${id}`,
    academicNumber: `${alnoor.years.get(yearId).startDate.slice(0, 4)}${String(number).padStart(4, '0')}`,
    firstName,
    fatherName,
    lastName,
    motherName,
    gender,
    birthDate,
    status: 'ACTIVE',
    academicYearId: yearId,
    gradeId,
    sectionId,
  });
  // The account's id must equal the `userId` set above, which is what joins the two records. Only
  // `student-1` has an e-mail address. An archived student's account is inactive and names the
  // year that caused it, and its creation lies further back, 400 days instead of 50.
  addAccount(alnoor, {
    id: `alnoor-${id}`,
    fullName: studentName(student),
    role: 'STUDENT',
    email: id === 'student-1' ? 'student@alnoor.test' : null,
    phone: `+9639944400${String(number).padStart(2, '0')}`,
    passwordHash,
    isActive: !isArchived,
    deactivatedByYearId: isArchived ? yearId : null,
    createdAt: daysBefore(alnoor.clock, isArchived ? 400 : 50),
  });
}

function addGuardian(alnoor: Institute, passwordHash: string, number: number, row: (typeof guardians)[number]): void {
  const { name, fullName, relation, children } = row;
  const phone = `+96399555000${number}`;
  // One child in the archived year is enough. For a guardian without children `some` gives false,
  // so that account stays active. An unknown child id throws here, before anything is added for
  // the guardian.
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
  // Added after the account, whose id it stores, and before the links, which need the guardian's
  // id.
  const guardian = alnoor.guardians.add({ id: `guardian-${number}`, userId: account.id, fullName, phone, relation });
  children.forEach((studentId) =>
    alnoor.guardianLinks.add({
      id: `link-${guardian.id}-${studentId}`,
      guardianId: guardian.id,
      studentId,
      isPrimary: true,
      notifyPreferences: {},
    }),
  );
}

/** The six students of the ninth grade's sections, on the last two school days before today. */
function addAttendance(alnoor: Institute): void {
  // Sunday is 0, so this keeps Sunday to Thursday and leaves out Friday and Saturday.
  const isSchoolDay = (moment: string) => new Date(moment).getDay() <= 4;
  // Four days back always hold at least two school days, since just two in a row are free. On a
  // Sunday the candidates are Saturday, Friday, Thursday and Wednesday, of which Thursday and
  // Wednesday remain.
  const days = [1, 2, 3, 4]
    .map((days) => daysBefore(alnoor.clock, days))
    .filter(isSchoolDay)
    .slice(0, 2);
  // Compares whole ids, so the archived `last-ninth-a` is not included.
  const present = alnoor.students.all().filter(({ sectionId }) => sectionId === 'ninth-a' || sectionId === 'ninth-b');
  for (const day of days) {
    const date = ymdOf(new Date(day));
    // The index counts within these six, in the order of the table. On both days `student-3` is
    // therefore absent and `student-5` late, and the other four are present.
    present.forEach(({ id, sectionId }, index) =>
      alnoor.attendance.add({
        id: `attendance-${date}-${id}`,
        studentId: id,
        sectionId: sectionId!,
        date,
        status: index === 2 ? 'ABSENT' : index === 4 ? 'LATE' : 'PRESENT',
      }),
    );
  }
}
