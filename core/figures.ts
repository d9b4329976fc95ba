import { toTenths } from './rounding';

const LOCALE = 'ar-SY-u-nu-latn';

// Created once, on first use: a formatter takes long to create, and a list formats hundreds of figures.
let wholes: Intl.NumberFormat | undefined;
let tenths: Intl.NumberFormat | undefined;

type Figure = number | null | undefined;

const isFigure = (value: Figure): value is number => typeof value === 'number' && !Number.isNaN(value);

/** "87.5" or "90", for a figure whose unit stands apart. */
export const figureText = (value: Figure) => (isFigure(value) ? `${toTenths(value)}` : '—');

/** "87.3%", and a dash where there is nothing to say. */
export function pct(value: Figure): string {
  if (!isFigure(value)) return '—';
  tenths ??= new Intl.NumberFormat(LOCALE, { maximumFractionDigits: 1 });
  return `${tenths.format(toTenths(value))}%`;
}

export function num(value: number): string {
  wholes ??= new Intl.NumberFormat(LOCALE);
  return wholes.format(value);
}

/** Grades an attendance rate, in per cent. */
export function rateStatus(value: Figure) {
  if (!isFigure(value)) return 'none';
  if (value >= 90) return 'good';
  return value >= 75 ? 'warn' : 'bad';
}

/** Grades a subject's average, in per cent. */
export function subjectBand(value: number | null) {
  const average = value ?? 0;
  if (average < 50) return 'bad';
  if (average < 65) return 'warn';
  return average < 80 ? 'mid' : 'good';
}
