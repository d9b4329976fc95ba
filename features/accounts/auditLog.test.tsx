/*
 * Tests the audit log in two ways: the whole screen against the test server, signed in as an
 * administrator, and a single row rendered alone with made-up states. The first covers filters and
 * what stays open while they change, the second what an open row prints.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderScreen } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { AuditLogRow } from './parts/AuditLogRow';
import type { AuditLogEntry } from './records';
import { AuditLogScreen } from './screens/AuditLogScreen';

serveInstitutes();
startWithNewPhone();

async function openAuditLog() {
  await act(() => signInAs('admin@alnoor.test'));
  renderScreen(AuditLogScreen);
  return screen.findAllByTestId(/^audit-log-row-/);
}

// The text `2020-0` is sent as a filter while it is still being typed, and the error takes the
// place of the list until the date is whole.
test('an incomplete date shows the error of the server, until it is complete', async () => {
  const [newest] = await openAuditLog();
  fireEvent.press(newest!);
  const from = screen.getByTestId('audit-log-from');
  fireEvent.changeText(from, '2020-0');
  await screen.findByText('اكتب «من تاريخ» كاملاً بالشكل YYYY-MM-DD');
  fireEvent.changeText(from, '2020-01-01');
  const [again] = await screen.findAllByTestId(/^audit-log-row-/);
  // The row opened before the error must still be open when the list returns.
  expect(again!.props.accessibilityState).toMatchObject({ expanded: true });

  fireEvent.changeText(screen.getByTestId('audit-log-module'), 'غير موجودة');
  await screen.findByText('لا توجد سجلات مطابقة لهذا الفلتر');
});

const entry: AuditLogEntry = {
  id: '1',
  user: null,
  action: 'تعديل',
  module: 'الحسابات',
  createdAt: '2026-10-12T08:30:00.000Z',
};

// Only null and undefined states are left out. An empty object and 0 are values and must be
// printed, each after its label.
test.each<[Partial<AuditLogEntry>, string[]]>([
  [{}, []],
  [{ beforeState: null, afterState: {} }, ['بعد', '{}']],
  [{ beforeState: 0, metadata: { ids: [7] } }, ['قبل', '0', 'بيانات إضافية', '{\n  "ids": [\n    7\n  ]\n}']],
])('an open entry with %j shows %j', (states, shown) => {
  render(<AuditLogRow log={{ ...entry, ...states }} isExpanded onToggle={jest.fn()} />);
  // The hole in the pattern skips the second text, which holds the module and the time. Children
  // are flattened and joined because JSX with several expressions passes them as an array.
  const [title, , ...details] = within(screen.getByTestId('audit-log-row-1'))
    .getAllByText(/./)
    .map(({ props }) => [props.children].flat().join(''));
  expect(title).toBe('مستخدم محذوف / إجراء نظام · تعديل');
  expect(details).toEqual(shown);
});
