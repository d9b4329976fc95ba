/** Lists repeat the same few values hundreds of times; what nobody asks for any more isn't kept for ever. */
const REMEMBERED = 500;

/** Does work that depends on nothing but a few numbers and texts once for each of them. */
export function remember<Values extends (string | number | undefined)[], Result>(work: (...values: Values) => Result) {
  const results = new Map<string, Result>();
  return (...values: Values): Result => {
    const key = values.join('|');
    const known = results.get(key);
    if (known !== undefined) return known;
    if (results.size >= REMEMBERED) results.clear();
    const result = work(...values);
    results.set(key, result);
    return result;
  };
}
