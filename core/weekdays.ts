/** Sunday is 0, as a date's `getDay` counts. */
export const DAYS = [0, 1, 2, 3, 4, 5, 6] as const;
export type DayOfWeek = (typeof DAYS)[number];

const daysWith = (monday: string) => ['الأحد', monday, 'الثلاثاء', 'الأربعاء', 'الخميس', 'الجمعة', 'السبت'] as const;

/** The days of a week as a school counts them. */
export const DAYS_FROM_SATURDAY = [6, 0, 1, 2, 3, 4, 5] as const;

export const DAY_NAMES_AR = daysWith('الاثنين');

/** In the spelling of dates that are written out in full. */
export const WEEKDAYS = daysWith('الإثنين');

export const dayName = (day: number): string => DAY_NAMES_AR[day] ?? `يوم ${day}`;

export const todayDayIndex = () => new Date().getDay() as DayOfWeek;
