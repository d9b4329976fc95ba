/** @jest-environment node */
import { testServer } from './testing/people';

// Asking for 2 March and 6 March 2026, a Monday and a Friday, shows that the clock's weekday
// doesn't influence the generated people.
test('the large school has the same people each time, and wants no teacher in two places at once', async () => {
  const [one, other] = await Promise.all(
    ['2026-03-02T09:00', '2026-03-06T09:00'].map(async (now) => {
      const { app } = await testServer({ now: new Date(now) });
      return app.state.institutes.byCode('manara')!;
    }),
  );
  // Id and name are compared in list order, so a change in the order of generation fails the test
  // too.
  const names = one!.accounts.all().map(({ id, fullName }) => `${id} ${fullName}`);
  expect(other!.accounts.all().map(({ id, fullName }) => `${id} ${fullName}`)).toEqual(names);
  expect(one!.students.all()).toHaveLength(606);
  expect(one!.students.where('sectionId', one!.sections.all().at(-1)!.id)).toHaveLength(30);

  // Turning each triple into text lets the Set compare by value, as two arrays with the same
  // content would count as different. Lessons that share teacher, day and start time count once,
  // so 24 * 30 = 720 distinct slots must remain.
  const wanted = one!.lessons.all().map(({ teacherId, dayOfWeek, startTime }) => [teacherId, dayOfWeek, startTime]);
  expect(new Set(wanted.map(String)).size).toBe(24 * 30);

  // There are always thirty school days of attendance, whichever weekday is today.
  for (const { attendance } of [one!, other!]) {
    expect(new Set(attendance.all().map(({ status }) => status)).size).toBe(4);
    expect(new Set(attendance.all().map(({ date }) => date)).size).toBe(30);
  }
});

test.each([
  ['guardian', '/guardians/manara-guardian-1/students', 2],
  ['teacher', '/teaching-assignments', 3],
  ['admin', '/students', 606],
  ['teacher', '/students', 75],
])('%s of the large school finds what is theirs', async (name, path, count) => {
  const { signIn } = await testServer();
  const { body } = await (await signIn(`${name}@manara.test`)).call('GET', path);
  // Some answers carry a `total`, others are plain arrays, where `total` is undefined and the
  // length counts.
  expect(body.total ?? body.length).toBe(count);
});
