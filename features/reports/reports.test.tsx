/*
 * Runs the report screens against a test server and checks what each role gets to see, how the
 * trend chart responds to its subject buttons, and what remains on screen when requests fail or
 * are slow. Each test signs in first and then renders, because the screens depend on the role of
 * the user. Faults are set only after the first data is on screen, so that they hit the later
 * request under test.
 */
import { fireEvent, screen, waitForElementToBeRemoved } from '@testing-library/react-native';
import { File, Paths } from 'expo-file-system';

import { otherApps } from '../../core/files/testing';
import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { AppAlertHost } from '../../ui';
import { stackOf } from '../../ui/navigators';
import { withFinanceGate } from '../cashBox/roleRule';
import { ReportsNavigator } from './navigator';
import { m10Keys } from './queries';
import type { ReportRoutes } from './routes';
import { FinancialReportScreen } from './screens/FinancialReportScreen';
import { PerformanceTrendScreen } from './screens/PerformanceTrendScreen';

const institute = serveInstitutes();
startWithNewPhone();

// Each row holds a role and its complete menu. `toEqual` compares the whole array in order, so an
// extra or misplaced entry fails as well as a missing one.
test.each([
  ['teacher', ['reports-academic', 'reports-attendance']],
  ['secretary', ['reports-academic', 'reports-attendance', 'reports-years']],
  ['admin', ['reports-academic', 'reports-attendance', 'reports-years', 'reports-finance']],
])('%s finds the reports that are theirs', async (name, entries) => {
  await signInAs(`${name}@alnoor.test`);
  renderInApp(<ReportsNavigator />);
  expect(screen.getAllByTestId(/^reports-/).map(({ props }) => props.testID)).toEqual(entries);
});

// Each role has its own text: two different refusals, and the export button for the one who may
// read the report. `getByText` throws if nothing matches, so it is the assertion itself, and the
// gate must have decided by the first render.
test.each([
  ['secretary', 'للمدير والمحاسب'],
  ['teacher', 'التقارير المالية غير متاحة'],
  ['accountant', 'تصدير وطباعة PDF'],
])('the finance report shows %s: %s', async (name, text) => {
  await signInAs(`${name}@alnoor.test`);
  const Money = stackOf({ FinancialReport: { component: withFinanceGate(FinancialReportScreen) } });
  renderInApp(<Money />);
  screen.getByText(text);
});

test("a student's marks are drawn by subject, one of which can be singled out", async () => {
  await signInAs('student@alnoor.test');
  const Trend = stackOf<Pick<ReportRoutes, 'PerformanceTrend'>>({
    PerformanceTrend: { component: PerformanceTrendScreen },
  });
  renderInApp(<Trend />);
  await screen.findByText(/^اتجاه الأداء — \d+ تقييم$/);
  // A function, since the label has to be read anew after each press.
  const chart = () => screen.getByRole('img').props['aria-label'];
  // Waits for a subject's name too, because the label read next is later compared as a whole and
  // must already be complete.
  await screen.findByRole('button', { name: 'الرياضيات' });
  const all = chart();
  expect(all).toMatch(/الرياضيات \d/);
  fireEvent.press(screen.getByRole('button', { name: 'اللغة العربية' }));
  // The label joins its parts with Arabic commas; with one subject singled out, exactly two are
  // left.
  expect(chart().split('، ')).toHaveLength(2);
  // A second press on the same button takes the choice back, so the first label must return
  // unchanged.
  fireEvent.press(screen.getByRole('button', { name: 'اللغة العربية' }));
  expect(chart()).toBe(all);
});

test('a report stays visible when a refetch fails, and a refused export leaves no file', async () => {
  await signInAs('admin@alnoor.test');
  renderInApp(
    <>
      <ReportsNavigator />
      <AppAlertHost />
    </>,
  );
  fireEvent.press(screen.getByTestId('reports-attendance'));
  const section = await screen.findByRole('button', { name: 'الشعبة: اختر…' });
  fireEvent.press(section);
  fireEvent.press(screen.getByRole('radio', { name: 'الصف التاسع · أ' }));
  await screen.findByText('آدم ناصر الزعبي');

  // Drops the connection for the next load, when the rows are already shown.
  await institute.fault({ method: 'GET', path: '/reports/attendance', drop: true });
  // Not awaited, as the retry button below marks the end of the refetch. The key has null for both
  // dates, so it finds the report only while no period is chosen.
  void queryClient.refetchQueries({ queryKey: m10Keys.attendance({ sectionId: 'ninth-a' }) });
  await screen.findByRole('button', { name: 'إعادة المحاولة' });
  // The rows must still be there beside the retry button, not replaced by it.
  screen.getByText('آدم ناصر الزعبي');

  // The refusal must leave three traces: an alert, no file in the cache, and nothing offered to
  // other apps.
  await institute.fault({ method: 'GET', path: '/reports/attendance/pdf', status: 401, message: 'no' });
  fireEvent.press(screen.getByTestId('pdf-export-attendance'));
  await screen.findByText('تعذّر تصدير التقرير');
  expect(new File(Paths.cache, 'reports', 'attendance-report.pdf').exists).toBe(false);
  expect(otherApps.offered).toEqual([]);
});

test('a year is offered its report until it is in the list, and not once more in between', async () => {
  await signInAs('admin@alnoor.test');
  renderInApp(
    <>
      <ReportsNavigator />
      <AppAlertHost />
    </>,
    'YearReports',
  );
  fireEvent.press(await screen.findByText(/اضغط للتوليد$/));
  // The delay stretches the time between the generated report and the new list. Without it, an
  // offer that comes back in between could pass unseen.
  await institute.fault({ method: 'GET', path: '/reports/academic-years', delayMs: 300 });
  fireEvent.press(await screen.findByText('توليد'));
  // This throws if the text isn't there at the start, so it also proves that the progress was
  // shown. The next line must follow at once, to catch the moment when the progress ends.
  await waitForElementToBeRemoved(() => screen.queryByText('جارٍ التوليد…'));
  expect(screen.queryByText(/اضغط للتوليد$/)).toBeNull();
});
