/*
 * Puts one short-lived message among lasting ones in the shared store and moves a fake clock,
 * comparing what one reader has left.
 */
import { addNews, comesInSight, type News, newsFor, SHORT_MS, useNewsStore } from './news';

const left = () => newsFor(useNewsStore.getState().news, 'me').map(({ title }) => title);

test('a mere "saved" vanishes after its time in sight, and stands behind what stays', async () => {
  jest.useFakeTimers();
  const saved: News = { title: 'saved', text: '', readerId: 'me', lastsMs: SHORT_MS };
  for (const title of ['lost', 'lost too']) addNews({ title, text: '', readerId: 'me' });
  addNews(saved);
  addNews({ title: 'not mine', text: '', readerId: 'somebody else' });
  expect(left()).toEqual(['lost too', 'lost', 'saved']);

  const goOutOfSight = comesInSight(saved)!;
  jest.advanceTimersByTime(SHORT_MS - 1000);
  // After 7000 ms in sight, lastsMs drops from 8000 to 1000, and the minute that follows takes
  // nothing from it.
  goOutOfSight();
  jest.advanceTimersByTime(60_000);
  comesInSight(saved);
  jest.advanceTimersByTime(900);
  expect(left()).toHaveLength(3);
  // The removal comes after an await, so pending promises must run before the list is compared.
  await jest.advanceTimersByTimeAsync(200);
  expect(left()).toEqual(['lost too', 'lost']);
});
