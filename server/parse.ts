import { z } from 'zod';
import { invalid, Refusal } from './refusal';

/** Longer than any text that people enter in the app. Fields with a lower limit define it themselves. */
const LONGEST_TEXT = 2000;

/** More levels than any real request has. Limits the recursion, which could otherwise overflow the stack. */
const DEEPEST = 20;

/** The name of a person or thing. */
export const nameText = (missing: string) => z.string().trim().min(1, missing).max(100, 'الاسم أطول من 100 حرف');

/** The range of valid years. Dates are compared as text, which needs years of four digits. */
export const SCHOOL_YEARS = /^(19\d\d|20\d\d|2100)-/;

export const dateText = (unreadable = 'التاريخ غير صالح') =>
  z.iso.date(unreadable).regex(SCHOOL_YEARS, 'التاريخ من سنة 1900 إلى 2100');

/** Validates input. Throws a 400 with a list of all errors. */
export function parse<Schema extends z.ZodType>(schema: Schema, value: unknown): z.output<Schema> {
  refuseLongTexts(value);
  const result = schema.safeParse(value ?? {}, {
    error: (issue) => `قيمة الحقل «${issue.path?.join('.') ?? ''}» غير صالحة`,
  });
  if (!result.success) throw invalid(...result.error.issues.map((issue) => issue.message));
  return result.data;
}

function refuseLongTexts(value: unknown, depth = 0): void {
  if (depth > DEEPEST) throw new Refusal(400, 'تعذّرت قراءة الطلب');
  // A single text, because the app shows no lists of errors.
  if (typeof value === 'string' && value.length > LONGEST_TEXT) {
    throw new Refusal(400, `النص أطول من ${LONGEST_TEXT} حرف`);
  }
  if (value && typeof value === 'object') Object.values(value).forEach((inner) => refuseLongTexts(inner, depth + 1));
}
