import { minutesOf } from '../../core/dates';
import type { DayOfWeek } from '../../core/weekdays';
import { minutesToTime } from '../../features/timetabling/time';
import type { Institute } from '../institute';

const year = 'manara-year-current';
const grades = ['السابع', 'الثامن', 'التاسع', 'العاشر', 'الحادي عشر', 'الثاني عشر'];
const sectionNames = ['أ', 'ب', 'ج', 'د'];

/** Name, code, colour, and how many neighbouring sections share a teacher, so that each teaches 18 lessons a week. */
const subjects: [string, string, string, number][] = [
  ['اللغة العربية', 'ARAB', '#b45309', 3],
  ['اللغة الإنكليزية', 'ENGL', '#2563eb', 6],
  ['العلوم', 'SCI', '#16a34a', 6],
  ['الرياضيات', 'MATH', '#dc2626', 3],
  ['الفيزياء والكيمياء', 'PHYS', '#7c3aed', 6],
  ['الدراسات الاجتماعية', 'SOC', '#0891b2', 6],
  ['التربية الدينية', 'RELG', '#4d7c0f', 6],
  ['المعلوماتية', 'INFO', '#475569', 6],
];

/** The sequence of subjects. Each section starts one step later, so that no teacher gets two lessons at once. */
const order = [0, 1, 2, 3, 4, 0, 5, 6, 3, 7];
const times = [
  ['08:00', '08:45'],
  ['08:50', '09:35'],
  ['09:40', '10:25'],
  ['10:45', '11:30'],
  ['11:35', '12:20'],
  ['12:25', '13:10'],
] as const;

/** The last two sections come in the afternoon. */
export const AFTERNOON_FROM = 22;
const AFTERNOON_LATER = 330;
const later = (time: string) => minutesToTime(minutesOf(time) + AFTERNOON_LATER);

/** 24 sections with a full week each, and 40 teachers. */
export function addToManara(manara: Institute): void {
  grades.forEach((name, index) =>
    manara.grades.add({ id: `manara-grade-${index + 7}`, name: `الصف ${name}`, order: index + 1 }),
  );
  subjects.forEach(([name, code, color], index) =>
    manara.subjects.add({ id: `manara-subject-${index}`, name, code, color, requiresTeacher: true }),
  );
  grades.forEach((_, gradeIndex) =>
    sectionNames.forEach((name, nameIndex) => {
      const gradeId = `manara-grade-${gradeIndex + 7}`;
      const id = `manara-section-${gradeIndex + 7}-${nameIndex + 1}`;
      manara.sections.add({ id, name, gradeId, academicYearId: year, capacity: 30 });
      addTeaching(manara, id, gradeIndex * sectionNames.length + nameIndex);
    }),
  );
}

function addTeaching({ assignments, lessons }: Institute, sectionId: string, section: number): void {
  const teacherIds = subjects.map(([, , , sections], subject) => {
    const before = subjects.slice(0, subject).reduce((sum, [, , , others]) => sum + 24 / others, 0);
    return `manara-teacher-${before + Math.floor(section / sections) + 1}`;
  });
  // One of them teaches two subjects there, at other hours.
  if (section === 3) teacherIds[6] = teacherIds[0]!;
  teacherIds.forEach((teacherId, subject) =>
    assignments.add({
      id: `manara-assignment-${section}-${subject}`,
      teacherId,
      subjectId: `manara-subject-${subject}`,
      sectionId,
    }),
  );
  for (let lesson = 0; lesson < 30; lesson += 1) {
    const subject = order[(lesson + section) % order.length]!;
    const [startTime, endTime] = times[lesson % times.length]!;
    lessons.add({
      id: `manara-lesson-${section}-${lesson}`,
      teacherId: teacherIds[subject]!,
      subjectId: `manara-subject-${subject}`,
      sectionId,
      dayOfWeek: Math.floor(lesson / times.length) as DayOfWeek,
      startTime: section < AFTERNOON_FROM ? startTime : later(startTime),
      endTime: section < AFTERNOON_FROM ? endTime : later(endTime),
    });
  }
}
