import { z } from 'zod';
import { invalid } from './refusal';

/** Checks what came from outside; a refusal with 400 lists every fault. */
export function parse<Schema extends z.ZodType>(schema: Schema, value: unknown): z.output<Schema> {
  const result = schema.safeParse(value ?? {}, {
    error: (issue) => `قيمة الحقل «${issue.path?.join('.') ?? ''}» غير صالحة`,
  });
  if (!result.success) throw invalid(...result.error.issues.map((issue) => issue.message));
  return result.data;
}
