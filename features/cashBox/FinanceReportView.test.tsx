/*
 * Renders the finance report from a prepared reply that lacks most figures, and checks that the
 * remaining ones still appear.
 */
import { screen } from '@testing-library/react-native';

import { formatMoneyCompact } from '../../core/money';
import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { FinanceReportView } from './FinanceReportView';
import { cashKeys } from './keys';
import type { CollectionsReport } from './records';
import { rangeFor } from './rules';

serveInstitutes();
startWithNewPhone();

test('figures that the server leaves out count as 0 and keep the others in the totals', async () => {
  await signInAs('accountant@alnoor.test');
  const report: CollectionsReport = {
    collectedCount: null,
    otherIncome: 250_000,
    staffSalaries: 1_780_000,
    byMethod: [],
  };
  // The view opens on the 'month' period, so the report has to sit under the key of that same
  // range to be the one displayed.
  queryClient.setQueryData(cashKeys.collections(rangeFor('month')), report);
  renderInApp(<FinanceReportView />);
  // findByText waits for the page to settle, so the checks after it can look at once.
  expect(await screen.findByText(formatMoneyCompact(1_780_000))).toBeOnTheScreen();
  expect(screen.getByText(formatMoneyCompact(250_000))).toBeOnTheScreen();
  expect(screen.queryByText(/undefined|NaN|null/)).not.toBeOnTheScreen();
});
