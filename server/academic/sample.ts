/*
 * Fills the sample institutes with academic records. All four get an archived and an active year.
 * On top of that, alnoor gets the small hand-written set below, which the tests refer to by id,
 * and manara gets a generated full timetable. The ids tie the records together, so a changed id
 * must be changed wherever it is used.
 */
import type { DayOfWeek } from '../../core/weekdays';
import type { Feature, Institute } from '../institute';
import { schoolYears } from '../sample/times';
import { addToManara } from './manara';

/**
 * The literary grade has no sections, which makes it the one that can be deleted.
 */
const grades = [
  { id: 'grade-ninth', name: 'الصف التاسع', order: 1 },
  { id: 'grade-scientific', name: 'بكالوريا علمي', order: 2 },
  { id: 'grade-literary', name: 'بكالوريا أدبي', order: 3 },
];

/**
 * The year ids must match those built in addYears from the code "alnoor". Two sections belong to
 * last year, so that there is something to see after switching to it. The capacities cover a limit
 * as well as none.
 */
const sections = [
  { id: 'ninth-b', name: 'ب', gradeId: 'grade-ninth', academicYearId: 'alnoor-year-current', capacity: null },
  { id: 'ninth-a', name: 'أ', gradeId: 'grade-ninth', academicYearId: 'alnoor-year-current', capacity: 5 },
  { id: 'scientific-a', name: 'أ', gradeId: 'grade-scientific', academicYearId: 'alnoor-year-current', capacity: 2 },
  { id: 'last-ninth-a', name: 'أ', gradeId: 'grade-ninth', academicYearId: 'alnoor-year-last', capacity: null },
  {
    id: 'last-scientific-a',
    name: 'أ',
    gradeId: 'grade-scientific',
    academicYearId: 'alnoor-year-last',
    capacity: null,
  },
];

/**
 * Covers a subject without a colour and one that needs no teacher, which is the only kind a lesson
 * without a teacher may have.
 */
const subjects = [
  { id: 'subject-math', name: 'الرياضيات', code: 'MATH', color: '#2563eb', requiresTeacher: true },
  { id: 'subject-arabic', name: 'اللغة العربية', code: 'ARAB', requiresTeacher: true },
  { id: 'subject-study', name: 'مذاكرة', code: 'MDHAKRH', requiresTeacher: false },
];

/**
 * One teacher has maths in three sections, and ninth-a has two maths teachers, so neither a
 * teacher nor a section with its subject identifies an assignment.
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

/** Last year is archived, the present one active. */
function addYears({ clock, profile, years }: Institute): void {
  // The years follow the institute's clock, but their ids do not: they come from its code, as in
  // "manara-year-current", which the generated sections use.
  const { last, current } = schoolYears(clock);
  years.add({ ...last, id: `${profile.code}-year-last`, isActive: false, isArchived: true });
  years.add({ ...current, id: `${profile.code}-year-current`, isActive: true, isArchived: false });
}

/**
 * The keys are the codes of the institutes. amal and safa get years alone, so they have no grades,
 * sections or lessons from here.
 */
export const samples: Feature['samples'] = {
  alnoor: (alnoor) => {
    addYears(alnoor);
    grades.forEach((grade) => alnoor.grades.add(grade));
    sections.forEach((section) => alnoor.sections.add(section));
    subjects.forEach((subject) => alnoor.subjects.add(subject));
    assignments.forEach((assignment) => alnoor.assignments.add(assignment));
    addLessons(alnoor);
  },
  amal: addYears,
  safa: addYears,
  // The years come first, as the sections added next belong to the current one.
  manara: (manara) => {
    addYears(manara);
    addToManara(manara);
  },
};

function addLessons(alnoor: Institute): void {
  // A row becomes one lesson per weekday, 16 in all. The id joins the row's place, from 1, and the
  // day: the second row gives lesson-2-0, lesson-2-2 and lesson-2-4. Moving a row therefore
  // changes ids.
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
