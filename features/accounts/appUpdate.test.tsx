/*
 * Tests UpdateSection against both ways of updating: a download page named by the server's release
 * data, and over-the-air updates. The release is put straight into the query cache, the update
 * service is a mock, and the installed version is fixed at 1.3.0. The spies on Linking and
 * AppState show which page was opened and give access to the listeners that the section
 * registered.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState, Linking } from 'react-native';

import type { UpdateService } from '../../core/platform/updates';
import { queryClient } from '../../core/queryClient';
import { UpdateSection } from './parts/UpdateSection';
import type { AppRelease } from './records';
import { configKeys } from './useAppUpdate';

/**
 * Jest lifts `jest.mock` calls above the other statements and lets their factories refer to outer
 * variables only if the names begin with `mock`. Keep that prefix.
 */
const mockUpdates: jest.Mocked<UpdateService> = { isAvailable: jest.fn(), download: jest.fn(), restart: jest.fn() };
jest.mock('expo-constants', () => ({ __esModule: true, default: { expoConfig: { version: '1.3.0' } } }));
// The object is read when `loadUpdates` is called, not when the factory runs, so it has been
// assigned by then.
jest.mock('../../core/platform/updates', () => ({ loadUpdates: () => mockUpdates }));

const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
const onAppState = jest.spyOn(AppState, 'addEventListener');

beforeEach(() => {
  // This clears recorded calls but keeps implementations. An `isAvailable` that one test set to
  // true would therefore carry over, which is why the next line sets it back.
  jest.clearAllMocks();
  mockUpdates.isAvailable.mockResolvedValue(false);
});
afterAll(() => queryClient.clear());

async function show(release: Partial<AppRelease> = {}) {
  const app = { latestVersion: null, minSupportedVersion: null, downloadUrl: null, ...release };
  // Has to happen before rendering, so that the section finds its release in the cache at once.
  queryClient.setQueryData(configKeys.features, { app });
  render(
    <QueryClientProvider client={queryClient}>
      <UpdateSection />
    </QueryClientProvider>,
  );
  // Lets the promises started by mounting settle, so that their state updates fall inside `act`.
  await act(async () => {});
}

const newer = '1.4.0';
const page = 'https://alnoor.test/app';

// A null title means that no download may be offered. In the last row 1.3 is offered to an
// installed 1.3.0, and the two must count as equal.
test.each([
  ['a newer package is offered', { latestVersion: newer, downloadUrl: page }, 'تتوفّر نسخة جديدة'],
  ['one is required', { latestVersion: newer, minSupportedVersion: newer, downloadUrl: page }, 'تحديث مطلوب'],
  ['there is no page to get it from', { latestVersion: newer }, null],
  ['the address leads elsewhere than to a page', { latestVersion: newer, downloadUrl: 'tel:112' }, null],
  ['this is the newest', { latestVersion: '1.3', downloadUrl: page }, null],
])('%s', async (_, release, title) => {
  await show(release);
  const download = screen.queryByTestId('update-download');
  expect(download !== null).toBe(title !== null);
  if (!download || !title) return;
  expect(screen.getByText(title)).toBeOnTheScreen();
  fireEvent.press(download);
  expect(openUrl).toHaveBeenCalledWith(page);
});

test('over-the-air updates are checked on opening and in the foreground, and a failed download can be retried', async () => {
  await show();
  expect(screen.getByText('أنت على آخر نسخة')).toBeOnTheScreen();

  mockUpdates.isAvailable.mockResolvedValue(true);
  // Calls the listeners recorded by the spy as if the app had come to the foreground, which
  // triggers the next check.
  await act(async () => onAppState.mock.calls.forEach(([, tell]) => tell('active')));
  // Fails once only. The second download falls back to the plain mock, which resolves the await
  // with undefined, and the restart can follow.
  mockUpdates.download.mockRejectedValueOnce(new Error('انقطع التنزيل'));
  await act(async () => fireEvent.press(screen.getByTestId('update-restart')));
  expect(screen.getByText('انقطع التنزيل')).toBeOnTheScreen();
  expect(mockUpdates.restart).not.toHaveBeenCalled();

  await act(async () => fireEvent.press(screen.getByTestId('update-check')));
  await act(async () => fireEvent.press(screen.getByTestId('update-restart')));
  expect(mockUpdates.restart).toHaveBeenCalledTimes(1);
});
