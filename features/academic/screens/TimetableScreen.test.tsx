/*
 * Checks the teacher's timetable against a served institute: which lesson is running at a set
 * time, which view opens first, and what happens when a request fails or leaves sections out.
 * Tests that depend on the day set the date before they sign in and render.
 */
import { fireEvent, screen, within } from '@testing-library/react-native';

import { changeReplies } from '../../../core/http/testing';
import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderInApp } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import { TimetableScreen } from './TimetableScreen';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Months count from 0, so 9 is October: these are ten in the morning, local time, on Sunday the
 * 4th and Friday the 9th.
 */
const SUNDAY = new Date(2026, 9, 4, 10);
const FRIDAY = new Date(2026, 9, 9, 10);

/** Fakes only the date. Timers stay real, because requests need them. */
const setDate = (now: Date) =>
  jest.useFakeTimers({
    now,
    doNotFake: ['setTimeout', 'setInterval', 'setImmediate', 'clearTimeout', 'clearInterval', 'clearImmediate'],
  });
// Without this, a date set by one test would still hold in the next; the failed-request test sets
// none of its own.
afterEach(() => jest.useRealTimers());

async function showTimetable() {
  await signInAs('teacher@alnoor.test');
  renderInApp(<TimetableScreen />);
}

test('at ten, the lesson before is done and the one that began at a quarter to is running', async () => {
  setDate(SUNDAY);
  await showTimetable();
  expect(await screen.findByTestId('timetable-day-summary')).toHaveTextContent('حصتان · ساعة و30 دقيقة');
  within(screen.getByTestId('today-class-lesson-2-0')).getByText('تمّت');
  within(screen.getByTestId('today-class-lesson-1-0')).getByText('جارية');
});

// The press matters because Friday has no lessons: without a stored choice the screen would fall
// back to the week again, and the day's summary would not be there.
test('a free day opens on the week, and stays on the day that was chosen', async () => {
  setDate(FRIDAY);
  await showTimetable();
  expect(await screen.findByTestId('week-count-0')).toHaveTextContent('حصتان');
  fireEvent.press(screen.getByTestId('timetable-mode-today'));
  expect(screen.getByTestId('timetable-day-summary')).toHaveTextContent('لا حصص');
});

test('a failed request shows its error, not an empty timetable', async () => {
  await institutes.fault({ method: 'GET', path: '/class-schedule', status: 500, message: 'تعطّل الخادم' });
  await showTimetable();
  fireEvent.press(await screen.findByText('إعادة المحاولة'));
  await screen.findByTestId('timetable-mode');
});

// A JSON replacer that returns undefined drops the property, so 'section' disappears at every
// depth of the reply.
test('lessons that come without their section are shown without it, on the day and in the week', async () => {
  setDate(SUNDAY);
  changeReplies(({ data, ...response }) => ({
    ...response,
    data: JSON.parse(JSON.stringify(data, (key, value: unknown) => (key === 'section' ? undefined : value))),
  }));
  // The pattern is anchored at the start, so an empty place or a leftover separator before the
  // time would fail it.
  await showTimetable();
  within(await screen.findByTestId('today-class-lesson-1-0')).getByText(/^9:45 \S+ – /);
  fireEvent.press(screen.getByTestId('timetable-mode-week'));
  expect(screen.getAllByText('الرياضيات')).not.toHaveLength(0);
});
