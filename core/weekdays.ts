const daysWith = (monday: string) => ['الأحد', monday, 'الثلاثاء', 'الأربعاء', 'الخميس', 'الجمعة', 'السبت'] as const;

/** The days of a week as a school counts them, by the numbers of `getDay`. */
export const DAYS_FROM_SATURDAY = [6, 0, 1, 2, 3, 4, 5] as const;

/** Sunday first, as a date's `getDay` counts. */
export const DAY_NAMES_AR = daysWith('الاثنين');

/** As a date written out in full spells them. */
export const WEEKDAYS = daysWith('الإثنين');
