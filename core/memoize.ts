/** Bounds the memory that a cache takes. Lists repeat the same few values, so it is seldom reached. */
const MOST_RESULTS = 500;

/** Memoizes a pure function of a few numbers and texts. */
export function memoize<Values extends (string | number | undefined)[], Result>(work: (...values: Values) => Result) {
  const results = new Map<string, Result>();
  return (...values: Values): Result => {
    const key = values.join('|');
    const known = results.get(key);
    if (known !== undefined) return known;
    if (results.size >= MOST_RESULTS) results.clear();
    const result = work(...values);
    results.set(key, result);
    return result;
  };
}
