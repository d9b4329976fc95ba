/** An HTTP error with the Arabic text that the person reads. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly text: string | string[],
    readonly headers: Record<string, string> = {},
  ) {
    super(String(text));
  }
}

export const forbidden = (text = 'ليس لديك صلاحية لهذا الإجراء') => new Refusal(403, text);
export const notFound = (text = 'السجل غير موجود') => new Refusal(404, text);
/** The record's state doesn't allow the request, or there is a duplicate. */
export const conflict = (text: string) => new Refusal(409, text);
export const invalid = (...texts: string[]) => new Refusal(400, texts);
