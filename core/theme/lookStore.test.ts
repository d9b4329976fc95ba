/*
 * Checks that the chosen look is written to storage, and that reading it back accepts only exact,
 * lower-case values.
 */
import { getItem, setItem } from '../storage/secureStorage';
import { useThemeModeStore } from './lookStore';

const start = useThemeModeStore.getState();
const look = () => useThemeModeStore.getState();

// `hydrate` returns early once `hydrated` is true, so each case needs the initial state back.
beforeEach(() => useThemeModeStore.setState(start));

it('stores a choice for the next start', async () => {
  await look().setPreference('light');
  expect(await getItem('dorvanta_theme_mode')).toBe('light');
});

it.each([
  ['dark', 'dark'],
  ['Dark', 'system'],
  ['', 'system'],
])('takes a stored %j for %s', async (stored, preference) => {
  await setItem('dorvanta_theme_mode', stored);
  await look().hydrate();
  expect(look()).toMatchObject({ preference, hydrated: true });
});
