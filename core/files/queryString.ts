/** "?sectionId=…&toDate=…" of the values that are set; nothing when none is. */
export function queryString(values: object): string {
  const pairs = Object.entries(values)
    .filter(([, value]) => value)
    .map((pair) => pair.map(encodeURIComponent).join('='));
  return pairs.length ? `?${pairs.join('&')}` : '';
}
