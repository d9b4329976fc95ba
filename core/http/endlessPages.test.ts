/*
 * Checks when a paginated list asks for another page, and that joining its pages drops repeated
 * records.
 */
import { endlessPages, recordsOf } from './endlessPages';

const pageOf = (page: number, total: number, ...ids: string[]) => ({
  data: ids.map((id) => ({ id })),
  page,
  limit: 2,
  total,
});

test.each([
  [1, 5, 2],
  [2, 5, 3],
  [3, 5, undefined],
  [2, 4, undefined],
  [1, 0, undefined],
])('after page %i of %i records, two a page, comes page %p', (page, total, next) => {
  const { getNextPageParam } = endlessPages(() => Promise.reject());
  const first = pageOf(1, total, 'b', 'a');
  // Without `limit`, the length of the first page is used, here 2. After page 2 of 5 records, 2 ×
  // 2 < 5 gives page 3; of 4 records, 2 × 2 < 4 is false and the list ends.
  const { limit: _, page: __, ...bare } = pageOf(page, total);
  for (const last of [pageOf(page, total), bare]) expect(getNextPageParam(last, [first], page)).toBe(next);
});

test('a record that a newer one pushed onto the next page is listed once', () => {
  const pages = [pageOf(1, 3, 'c', 'b'), pageOf(2, 4, 'b', 'a')];
  expect(recordsOf({ pages, pageParams: [1, 2] }, ({ id }) => id).map(({ id }) => id)).toEqual(['c', 'b', 'a']);
});
