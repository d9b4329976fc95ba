/*
 * Checks that a value cannot add segments or a query to a path.
 */
import { path } from './path';

it('keeps a typed value inside its part of the path', () => {
  expect(path`/grades/${'a/b ?'}/approve`).toBe('/grades/a%2Fb%20%3F/approve');
  for (const value of ['.', '..']) expect(() => path`/grades/${value}/approve`).toThrow();
});
