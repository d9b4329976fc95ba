/*
 * Checks the caption for no lessons, for two and for eleven.
 */
import { m10Strings } from './texts';

it('counts the lessons that are left', () => {
  expect([0, 2, 11].map(m10Strings.teacher.kpiRemainingCaption)).toEqual([
    'انتهت حصص اليوم',
    'حصتان متبقيتان',
    '11 حصص متبقية',
  ]);
});
