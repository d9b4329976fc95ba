/** Ignores suffixes: "2.0.0-beta.1" counts as 2.0.0. A part that doesn't begin with a digit counts as 0. */
const piecesOf = (version: string) => {
  const [numbers = ''] = version.trim().split('-');
  return numbers.split('.').map((piece) => parseInt(piece, 10) || 0);
};

/** 1 when the first version is the newer one, -1 when it is the older one. */
export function compareVersions(a: string, b: string): 1 | 0 | -1 {
  const [first, second] = [piecesOf(a), piecesOf(b)];
  for (let index = 0; index < Math.max(first.length, second.length); index++) {
    const difference = (first[index] ?? 0) - (second[index] ?? 0);
    if (difference !== 0) return difference > 0 ? 1 : -1;
  }
  return 0;
}

/** An unknown version is never older. */
export const isOlderThan = (a: string | null | undefined, b: string | null | undefined) =>
  !!a && !!b && compareVersions(a, b) === -1;
