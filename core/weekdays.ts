const daysWith = (monday: string) => ['الأحد', monday, 'الثلاثاء', 'الأربعاء', 'الخميس', 'الجمعة', 'السبت'] as const;

/** Sunday first, as a date's `getDay` counts. */
export const DAY_NAMES_AR = daysWith('الاثنين');

/** As a date written out in full spells them. */
export const WEEKDAYS = daysWith('الإثنين');
