/*
 * Checks that the chosen institute and the remembered colours survive a restart, and that unusable
 * stored texts are ignored.
 */
import { phone } from '../storage/testing';
import type { Institute } from './records';
import { useInstituteStore } from './store';

const alnoor: Institute = { code: 'alnoor', name: 'معهد النور', logoPath: null, brandColor: '#1d4ed8' };

/** The choices as the next run of the app finds them. */
async function inNextRun() {
  // This sets `hydrated` back to false too; otherwise `hydrate` would return without reading the
  // storage.
  useInstituteStore.setState(useInstituteStore.getInitialState());
  await useInstituteStore.getState().hydrate();
  return useInstituteStore.getState();
}

test('the chosen institute and the colours seen outlive the run, also that an institute has none', async () => {
  const { select, rememberBrand } = useInstituteStore.getState();
  await select(alnoor);
  // Each call puts its colour into the state before it first waits, so the next one builds on it,
  // and `b` ends as null.
  await Promise.all([rememberBrand('a', '#1d4ed8'), rememberBrand('b', '#7a1f3d'), rememberBrand('b', null)]);
  expect(await inNextRun()).toMatchObject({ institute: alnoor, brandCache: { a: '#1d4ed8', b: null }, hydrated: true });
});

// The first text fails to parse; the others parse, but give no object with a `code`.
test.each(['{', 'null', '[]', '{"name":"بلا رمز"}'])('the stored text %s counts as no institute', async (stored) => {
  phone.values.set('dorvanta_institute', stored);
  phone.values.set('dorvanta_brand_cache', '{');
  expect(await inNextRun()).toMatchObject({ institute: null, brandCache: {}, hydrated: true });
});
