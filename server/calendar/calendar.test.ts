/** @jest-environment node */
import { stepDays, todayYMD } from '../../core/dates';
import { holidayOn } from '../holidays';
import { testServer } from '../testing/people';

/**
 * Has no section and an empty audience, which means everyone. Tests spread their own changes over
 * it.
 */
const event = {
  title: 'مذاكرة العلوم',
  type: 'EXAM',
  startDate: '2026-11-02',
  endDate: '2026-11-03',
  audienceRoles: [],
};

test('each person receives the events that concern them, and only the office writes them', async () => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  const added = async (changes: object) =>
    (await admin.call('POST', '/calendar-events', { ...event, ...changes })).body.id as string;
  // One event for each kind of audience. The keys return as labels in the expected lists below.
  const ids = {
    general: await added({ title: 'عام' }),
    ofSection: await added({ title: 'شعبة', sectionId: 'ninth-a' }),
    ofOtherSection: await added({ title: 'شعبة أخرى', sectionId: 'ninth-b' }),
    forTeachers: await added({ title: 'معلمون', audienceRoles: ['TEACHER'] }),
    forStudents: await added({ title: 'طلاب', audienceRoles: ['STUDENT'] }),
  };
  const seen: Record<string, string[]> = {};
  for (const name of ['secretary', 'teacher', 'accountant', 'guardian', 'student']) {
    const { call } = await signIn(`${name}@alnoor.test`);
    const received: { id: string }[] = (await call('GET', '/calendar-events')).body;
    // Turns the received ids back into labels, in the order of `ids`. The sample events, which are
    // received too, are thereby ignored.
    seen[name] = Object.entries(ids).flatMap(([kind, id]) => (received.some((other) => other.id === id) ? [kind] : []));
    if (name !== 'secretary') {
      expect((await call('POST', '/calendar-events', event)).status).toBe(403);
      // The refused deletion must leave the event in place, as the people later in the loop are
      // still expected to see it.
      expect((await call('DELETE', `/calendar-events/${ids.general}`)).status).toBe(403);
    }
  }
  // The secretary gets everything without regard to audience or section. For the others both must
  // fit: the student isn't in ninth-b, the guardian is in neither of the restricted audiences, and
  // the accountant has no section event at all.
  expect(seen).toEqual({
    secretary: ['general', 'ofSection', 'ofOtherSection', 'forTeachers', 'forStudents'],
    teacher: ['general', 'ofSection', 'ofOtherSection', 'forTeachers'],
    accountant: ['general'],
    guardian: ['general', 'ofSection', 'ofOtherSection'],
    student: ['general', 'ofSection', 'forStudents'],
  });
});

test('an update keeps omitted fields, and an empty description clears it', async () => {
  const { signIn } = await testServer();
  const { call } = await signIn('admin@alnoor.test');
  const { body: made } = await call('POST', '/calendar-events', { ...event, sectionId: 'ninth-a', description: 'نص' });
  const change = async (fields: object) =>
    (await call('PATCH', `/calendar-events/${made.id}`, { ...event, ...fields })).body;
  // The shared event names neither section nor description, so both values can only come from the
  // saved record.
  expect(await change({ title: 'آخر' })).toMatchObject({ title: 'آخر', sectionId: 'ninth-a', description: 'نص' });
  // An empty description is a value and replaces the old one, unlike an omitted one.
  expect(await change({ description: '', sectionId: 'ninth-b' })).toMatchObject({
    sectionId: 'ninth-b',
    description: '',
  });
  // The end would lie one day before the start on 2 November, which the body's schema refuses.
  expect((await call('PATCH', `/calendar-events/${made.id}`, { ...event, endDate: '2026-11-01' })).status).toBe(400);
});

test('a holiday of one section is none for the others', async () => {
  const { app, signIn } = await testServer();
  const { call } = await signIn('admin@alnoor.test');
  const institute = app.state.institutes.byCode('alnoor')!;
  // The last sample event ends 22 days from today, so none of them reaches this day and only the
  // new event can make it a holiday.
  const day = stepDays(todayYMD(), 100);
  await call('POST', '/calendar-events', {
    ...event,
    title: 'عطلة الرحلة',
    startDate: day,
    endDate: day,
    sectionId: 'ninth-a',
  });
  // Asking without a section must not report the holiday either, since it doesn't hold for the
  // whole school.
  expect([undefined, 'ninth-a', 'ninth-b'].map((section) => holidayOn(institute, day, section))).toEqual([
    undefined,
    'عطلة الرحلة',
    undefined,
  ]);
  // The sample holiday covers days 21 and 22 from today and belongs to no section, so it is found
  // without naming one.
  expect(holidayOn(institute, stepDays(todayYMD(), 21))).toBe('عطلة العيد');
});
