/*
 * Covers the accountant's stack on its own, rendered without AccountantTabs around it.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { AccountantNavigator } from './AccountantNavigator';

// Both calls run while the file loads, ahead of the test.
serveInstitutes();
startWithNewPhone();

test('the finance report can also be reached without the tabs', async () => {
  // Signing in comes before rendering, so the navigator's first render already has a user.
  await act(() => signInAs('accountant@alnoor.test'));
  renderInApp(<AccountantNavigator />);
  fireEvent.press(await screen.findByTestId('accountant-home-FinancialReport'));
  await screen.findByTestId('report-net');
});
