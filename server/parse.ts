import { z } from 'zod';
import { invalid, Refusal } from './refusal';

/** Longer than anything that people type into the app; what needs a tighter limit has its own. */
const LONGEST_TEXT = 2000;

/** The name of a person or thing. */
export const nameText = (missing: string) => z.string().trim().min(1, missing).max(100, 'الاسم أطول من 100 حرف');

/** Checks what came from outside; a refusal with 400 lists every fault. */
export function parse<Schema extends z.ZodType>(schema: Schema, value: unknown): z.output<Schema> {
  refuseLongTexts(value);
  const result = schema.safeParse(value ?? {}, {
    error: (issue) => `قيمة الحقل «${issue.path?.join('.') ?? ''}» غير صالحة`,
  });
  if (!result.success) throw invalid(...result.error.issues.map((issue) => issue.message));
  return result.data;
}

function refuseLongTexts(value: unknown): void {
  // One text, unlike a list of faults, is shown to who types.
  if (typeof value === 'string' && value.length > LONGEST_TEXT) {
    throw new Refusal(400, `النص أطول من ${LONGEST_TEXT} حرف`);
  }
  if (value && typeof value === 'object') Object.values(value).forEach(refuseLongTexts);
}
