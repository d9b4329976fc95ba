/*
 * Checks that values cut into pieces survive overwriting, interruption and overlapping reads; the
 * tests share one key, so the phone is emptied before each.
 */
import { deleteItem, getItem, setItem } from './secureStorage';
import { phone } from './testing';

const KEY = 'dorvanta_accounts';
/**
 * 700 copies of `قبل ` take 4900 bytes, hence three pieces; 700 of `a` still fit in one.
 */
const long = (text: string) => text.repeat(700);

beforeEach(() => phone.values.clear());

test('a value of any length and script comes back whole, and leaves nothing behind when it is deleted', async () => {
  const values = [long('هالة المصري '), 'short', '', `x${long('👩🏽‍🏫')}`, long('a')];
  for (const value of values) {
    await setItem(KEY, value);
    expect(await getItem(KEY)).toBe(value);
  }
  await deleteItem(KEY);
  expect(await getItem(KEY)).toBeNull();
  expect([...phone.values.keys()]).toEqual([]);
});

test('an app killed while replacing a long value finds the old one or the new one, never half of each', async () => {
  const [before, after] = [long('قبل '), long('بعد ')];
  const found = new Set<string | null>();
  // Each round raises the limit by one change, until the new value is found. A null or mixture
  // read on the way stays in the set and fails the comparison.
  for (let changes = 0; !found.has(after); changes++) {
    await setItem(KEY, before);
    phone.changesLeft = changes;
    await setItem(KEY, after).catch(() => undefined);
    phone.changesLeft = Infinity;
    found.add(await getItem(KEY));
  }
  expect(found).toEqual(new Set([before, after]));
});

test('a long value read while it is being replaced comes whole', async () => {
  const values = [long('قبل '), long('بعد ')];
  await setItem(KEY, values[0]!);
  const reads = values.flatMap((value) => [getItem(KEY), setItem(KEY, value), getItem(KEY)]);
  // Drops only the results of `setItem`: a null from a missing piece stays and fails the test.
  const read = (await Promise.all(reads)).filter((value) => value !== undefined);
  expect(values).toEqual(expect.arrayContaining(read));
});
