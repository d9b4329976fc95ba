/** Marks and attendance as one figure, in percent to two decimals; null while either is missing. */
export const achievement = (marks: number | null, attendance: number | null): number | null =>
  marks === null || attendance === null ? null : Math.round(marks * 70 + attendance * 30) / 100;

/** A student below either of these needs looking after, as does a section. */
export const LOW_AVERAGE = 70;
export const LOW_ATTENDANCE = 80;
