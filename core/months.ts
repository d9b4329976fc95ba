/** The months as the Levant names them, January first. */
export const LEVANT_MONTHS = [
  'كانون الثاني',
  'شباط',
  'آذار',
  'نيسان',
  'أيار',
  'حزيران',
  'تموز',
  'آب',
  'أيلول',
  'تشرين الأول',
  'تشرين الثاني',
  'كانون الأول',
] as const;

/** Where a whole name has no room. */
export const LEVANT_MONTHS_SHORT = [
  'كانون2',
  'شباط',
  'آذار',
  'نيسان',
  'أيار',
  'حزيران',
  'تموز',
  'آب',
  'أيلول',
  'تشرين1',
  'تشرين2',
  'كانون1',
] as const;

/** The short name of the month in "2024-10". */
export function monthLabelFromPeriod(period: string): string {
  const month = Number(period.slice(5, 7)) || 1;
  return LEVANT_MONTHS_SHORT[month - 1] ?? period;
}

const SHORTEST_MONTHS = ['ك2', 'شباط', 'آذار', 'نيسان', 'أيار', 'حزيران', 'تموز', 'آب', 'أيلول', 'ت1', 'ت2', 'ك1'];

/** "7 آذار", for the axis of a chart. */
export function shortDate(text: string): string {
  const [, month, day] = text.slice(0, 10).split('-').map(Number);
  return `${day || 1} ${SHORTEST_MONTHS[(month || 1) - 1]}`;
}
