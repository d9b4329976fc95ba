/*
 * Checks which group a reconciliation report opens with and how its rows are labelled. Reports are
 * built from an empty, answered one, so each case names just what differs.
 */
import { buildReconRows, urgentGroup } from './comparison';
import type { ReconciliationReport } from './records';

const nothing = { matched: [], mappedNotOnDevice: [], onDeviceNotMapped: [] };
const report = (lists: Partial<ReconciliationReport>): ReconciliationReport => ({
  status: 'OK',
  queriedAt: null,
  message: null,
  ...nothing,
  ...lists,
});
const stranger = { devicePin: '7', deviceName: null };
const unknown = { devicePin: '2', isActive: false };

// The first case fills two lists to show that numbers without a link outrank links missing on the
// device. A pending report yields the same group as the first case, even with empty lists.
test.each([
  [
    'numbers without a link',
    report({ mappedNotOnDevice: [unknown], onDeviceNotMapped: [stranger] }),
    'onDeviceNotMapped',
  ],
  ['links that the device has yet to learn', report({ mappedNotOnDevice: [unknown] }), 'mappedNotOnDevice'],
  ['nothing to do', report({}), 'matched'],
  ['no answer yet', report({ status: 'PENDING' }), 'onDeviceNotMapped'],
])('a comparison opens with its most urgent group: %s', (_, lists, group) => {
  expect(urgentGroup(lists)).toBe(group);
});

test('a number is labelled with the name of its link, then the name on the device, then the number itself', () => {
  // Number 1 has a link name and a device name, 2 a device name alone, 3 neither. Fingers are the
  // number minus one, so number 1 has none and gets the subtitle for that.
  const matched = ['1', '2', '3'].map((devicePin) => ({
    devicePin,
    deviceName: devicePin === '3' ? null : 'على الجهاز',
    enrolledFingers: Number(devicePin) - 1,
  }));
  const rows = buildReconRows(report({ matched }), 'matched', new Map([['1', 'سارة']]));
  expect(rows.map(({ title }) => title)).toEqual(['سارة', 'على الجهاز', 'الرقم 3']);
  expect(rows[0]!.subtitle).toBe('بلا بصمة مسجَّلة');
  // While the answer is pending, rows are withheld even though the list is filled.
  expect(buildReconRows(report({ matched, status: 'PENDING' }), 'matched', new Map())).toEqual([]);
});
