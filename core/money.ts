import type { YmdDate } from './dates';
import { toHundredths } from './rounding';

/** A decimal string or a number; convert it with `money` before calculating. */
export type MoneyAmount = string | number;
/** In display order. */
export const CASH_METHODS = ['CASH', 'BANK_TRANSFER', 'CARD', 'CHEQUE', 'OTHER'] as const;
/** The ones for students' fees. */
export const PAYMENT_METHODS = CASH_METHODS.filter((method) => method !== 'CHEQUE');
export type PaymentMethod = (typeof PAYMENT_METHODS)[number];
/** "2026-03" */
export type YearMonth = string;
/** A missing end is open. */
export type CashRange = { from?: YmdDate; to?: YmdDate };

type Amount = MoneyAmount | null | undefined;

/** Missing or unreadable is 0. */
export function money(amount: Amount): number {
  const figure = Number(amount ?? 0);
  return Number.isFinite(figure) ? figure : 0;
}

export const remainingOf = (due: Amount, paid: Amount) => Math.max(0, toHundredths(money(due) - money(paid)));

const numbers = (options: Intl.NumberFormatOptions) => new Intl.NumberFormat('ar-SY-u-nu-latn', options);
const whole = numbers({ maximumFractionDigits: 0 });
const withCents = numbers({ minimumFractionDigits: 2, maximumFractionDigits: 2 });
const scaled = numbers({ maximumFractionDigits: 2 });

export const CURRENCY = 'ل.س';

/** Signs of amounts. The left-to-right mark keeps them in front of the number in an Arabic line. */
export const SIGNS = { in: '\u200e+', out: '\u200e\u2212' } as const;

/** "1,500 ل.س", with cents only where there are some. No line breaks between a figure and its words. */
export const formatMoney = (amount: Amount) => `${formatFigure(amount)}\u00a0${CURRENCY}`;

/** The same without the currency, which then stands beside it in a smaller type. */
export function formatFigure(amount: Amount) {
  const value = toHundredths(money(amount)) || 0;
  return (Number.isInteger(value) ? whole : withCents).format(value);
}

/** "1.5 مليون": for the large figures of a page. */
export const formatMoneyCompact = (amount: Amount) =>
  inUnits(amount, [
    [1e9, '\u00a0مليار'],
    [1e6, '\u00a0مليون'],
  ]);

/** "1.5م": for the labels of charts. */
export const formatMoneyMicro = (amount: Amount) =>
  inUnits(amount, [
    [1e9, 'مل'],
    [1e6, 'م'],
    [1e3, 'ألف'],
  ]);

function inUnits(amount: Amount, units: [size: number, name: string][]) {
  const value = Math.round(money(amount)) || 0;
  const size = Math.abs(value);
  const unit = units.find(([least]) => size >= least);
  return unit ? `${value < 0 ? SIGNS.out : ''}${scaled.format(size / unit[0])}${unit[1]}` : whole.format(value);
}

/** What was typed into an amount field; NaN when that is no number. */
export function parseAmount(text: string): number {
  const figure = text.replace(/[^0-9.]/g, '');
  return figure ? Number(figure) : NaN;
}

export const isAmount = (figure: number) => Number.isFinite(figure) && figure > 0;

/** In whole per cent. */
export function paidShare(paid: Amount, total: Amount): number {
  const due = money(total);
  return due > 0 ? Math.min(100, Math.round((money(paid) / due) * 100)) : 0;
}
