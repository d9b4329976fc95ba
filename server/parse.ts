import { z } from 'zod';
import { invalid, Refusal } from './refusal';

/** Longer than anything that people type into the app; what needs a tighter limit has its own. */
const LONGEST_TEXT = 2000;

/** No request has so many levels; without an end, following them would exhaust the stack. */
const DEEPEST = 20;

/** The name of a person or thing. */
export const nameText = (missing: string) => z.string().trim().min(1, missing).max(100, 'الاسم أطول من 100 حرف');

/** The years that a school's dates lie in. Texts of dates sort rightly only while all years have four digits. */
export const SCHOOL_YEARS = /^(19\d\d|20\d\d|2100)-/;

export const dateText = (unreadable = 'التاريخ غير صالح') =>
  z.iso.date(unreadable).regex(SCHOOL_YEARS, 'التاريخ من سنة 1900 إلى 2100');

/** Checks what came from outside; a refusal with 400 lists every fault. */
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
  // One text, unlike a list of faults, is shown to who types.
  if (typeof value === 'string' && value.length > LONGEST_TEXT) {
    throw new Refusal(400, `النص أطول من ${LONGEST_TEXT} حرف`);
  }
  if (value && typeof value === 'object') Object.values(value).forEach((inner) => refuseLongTexts(inner, depth + 1));
}
