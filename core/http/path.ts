/** Writes a path with its values URL-encoded: path`/users/${id}`. */
export const path = (texts: TemplateStringsArray, ...values: (string | number)[]): string =>
  String.raw({ raw: texts }, ...values.map(encoded));

function encoded(value: string | number): string {
  // Browsers resolve these two as relative path segments, even when they are URL-encoded.
  if (value === '.' || value === '..') throw new Error('A path cannot hold this value');
  return encodeURIComponent(value);
}
