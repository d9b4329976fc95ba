/*
 * Supplies the fixed sample school: settings, three grades with four sections each, ten subjects
 * and fifteen teachers. The ids are derived from positions in the lists, and other tables refer to
 * them, so reordering or inserting items changes what those references mean. The curriculum and
 * the availability come from functions that build new records on each call, while the rest are
 * shared constants.
 */
import type { AvailabilityWindow, CurriculumEntry, TimetableSettings } from '../records';
import type { SchoolSection, StoredAvailability } from '../school';
import { withPeriods } from '../time';

/**
 * afterPeriod counts from zero. The first two periods end at 09:30, the long break lasts until
 * 10:15, and the seventh period ends at 14:15. The sample windows below use these same times.
 */
const settings: TimetableSettings = {
  workingDays: [0, 1, 2, 3, 4],
  dayStartTime: '08:00',
  periodDurationMinutes: 45,
  periodsPerDay: 7,
  defaultMaxSubjectPerDay: 1,
  breaks: [
    { afterPeriod: 1, minutes: 45 },
    { afterPeriod: 4, minutes: 15 },
  ],
};

export const MOCK_SETTINGS = withPeriods(settings);

export const MOCK_GRADES = [
  { id: 'g7', name: 'الصف السابع' },
  { id: 'g8', name: 'الصف الثامن' },
  { id: 'g9', name: 'الصف التاسع' },
];

/**
 * The ids run from sec-0-0 to sec-2-3, with the grade's position first.
 */
export const MOCK_SECTIONS = MOCK_GRADES.flatMap((grade, gradeIndex) =>
  ['أ', 'ب', 'ج', 'د'].map((name, index): SchoolSection => ({
    id: `sec-${gradeIndex}-${index}`,
    name,
    gradeId: grade.id,
    gradeName: grade.name,
  })),
);

/**
 * The weekly numbers follow the order of MOCK_GRADES, so a new grade needs another number in every
 * row.
 */
type SubjectRow = [id: string, name: string, color: string, maxPerDay: number, doubles: boolean, weekly: number[]];

/** Each subject with its weekly lessons per grade. */
const subjectRows: SubjectRow[] = [
  ['sub-ar', 'اللغة العربية', '#2b7cd3', 2, false, [6, 6, 5]],
  ['sub-math', 'الرياضيات', '#d9534f', 2, true, [6, 6, 7]],
  ['sub-sci', 'العلوم', '#4a9d5f', 2, true, [4, 4, 5]],
  ['sub-en', 'اللغة الإنكليزية', '#6b5b95', 2, false, [4, 5, 5]],
  ['sub-isl', 'التربية الإسلامية', '#2e8b7d', 1, false, [2, 2, 2]],
  ['sub-soc', 'الاجتماعيات', '#e8b23e', 1, false, [3, 3, 3]],
  ['sub-fr', 'اللغة الفرنسية', '#c2618a', 1, false, [2, 2, 2]],
  ['sub-it', 'المعلوماتية', '#1f5d54', 1, true, [2, 2, 2]],
  ['sub-art', 'التربية الفنية', '#d98e2b', 1, true, [2, 1, 1]],
  ['sub-pe', 'التربية الرياضية', '#3aa0a0', 1, false, [2, 2, 1]],
];

export const MOCK_SUBJECTS = subjectRows.map(([id, name, color]) => ({ id, name, color }));

const teacherNames = [
  'سامر الحموي',
  'رنا القاسم',
  'وائل الشامي',
  'هدى المصري',
  'باسل العلي',
  'منى الصالح',
  'عمار النجار',
  'لمى الخطيب',
  'فادي العطار',
  'سحر الأحمد',
  'نبيل الحداد',
  'ريم السيد',
  'طارق البيطار',
  'غادة الكيالي',
  'مازن الرفاعي',
];

/**
 * Ids are padded to two digits, from t01 to t15. The keys of the sample windows must match them.
 */
export const MOCK_TEACHERS = teacherNames.map((name, index) => ({
  id: `t${String(index + 1).padStart(2, '0')}`,
  name,
}));

/**
 * Gives 30 rows, and each grade adds up to 33 weekly periods, 2 fewer than the 35 slots of the
 * week.
 */
export const buildCurriculum = (): CurriculumEntry[] =>
  MOCK_GRADES.flatMap((grade, gradeIndex) =>
    subjectRows.map(([subjectId, subjectName, subjectColor, maxPerDay, allowDoubleSessions, weekly], index) => {
      const weeklyPeriods = weekly[gradeIndex]!;
      return {
        gradeId: grade.id,
        gradeName: grade.name,
        subjectId,
        subjectName,
        subjectColor,
        weeklyPeriods,
        maxPerDay,
        allowDoubleSessions,
        suggestedWeeklyPeriods: index % 3 === 0 ? weeklyPeriods - 1 : null,
      };
    }),
  );

const openOn = (days: AvailabilityWindow['dayOfWeek'][], fromTime: string, toTime: string) =>
  days.map((dayOfWeek): AvailabilityWindow => ({ dayOfWeek, fromTime, toTime }));

/**
 * t01 is open for three full days, or 21 periods, which is too few for the load that the whole
 * school gives him. On day 0, t02 can teach the first two and the last three periods.
 */
const sampleWindows: Record<string, AvailabilityWindow[]> = {
  t01: openOn([0, 1, 2], '08:00', '14:15'),
  t02: [
    ...openOn([0], '08:00', '09:30'),
    ...openOn([0], '11:45', '14:15'),
    ...openOn([1, 2, 4], '08:00', '14:15'),
    ...openOn([3], '10:15', '14:15'),
  ],
  t03: openOn([0, 1, 2, 3, 4], '08:00', '14:15'),
};

/**
 * Teachers who aren't in the table above get an empty list of windows.
 */
export const buildInitialAvailability = (): StoredAvailability[] =>
  MOCK_TEACHERS.map(({ id, name }) => ({
    teacherId: id,
    teacherName: name,
    windows: sampleWindows[id] ?? [],
    maxPeriodsPerDay: id === 't03' || id === 't07' ? 6 : null,
    maxWorkingDays: null,
  }));
