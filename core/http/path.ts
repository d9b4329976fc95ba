/** Writes a path with its values URL-encoded: path`/users/${id}`. */
export const path = (texts: TemplateStringsArray, ...values: (string | number)[]): string =>
  String.raw({ raw: texts }, ...values.map(encoded));

function encoded(value: string | number): string {
  // Encoded or not, these two lead a browser to another address.
  if (value === '.' || value === '..') throw new Error('A path cannot hold this value');
  return encodeURIComponent(value);
}
