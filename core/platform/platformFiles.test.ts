import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';

// The bundler looks for `Name.ts` before it looks for `Name.ios.tsx`, and would never find the latter.
test('a file for one platform has the same ending as the common one: .web.tsx beside .tsx', () => {
  const root = join(__dirname, '../..');
  const files = ['app', 'core', 'features', 'homes', 'ui'].flatMap((room) =>
    readdirSync(join(root, room), { recursive: true, encoding: 'utf8' }).map((file) => join(root, room, file)),
  );
  const own = files.filter((file) => /\.(web|ios|android)\.tsx?$/.test(file));
  expect(own.length).toBeGreaterThan(0);
  expect(own.filter((file) => !existsSync(file.replace(/\.(web|ios|android)(\.tsx?)$/, '$2')))).toEqual([]);
});
