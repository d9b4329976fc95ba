/*
 * Runs the fee plan form against the test server to check that saving sends the right difference
 * when the server's plan and the typed text drift apart. One case changes the plan behind the
 * form's back, the other breaks the line during a save.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { queryClient } from '../../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderScreen } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import { fetchFeePlan, updateFeePlan } from '../api';
import { m8Keys } from '../keys';
import { FeePlanFormScreen } from './FeePlanFormScreen';

const institutes = serveInstitutes();
startWithNewPhone();

test('a typed total stays when a colleague renames the plan, and both changes are saved', async () => {
  await signInAs('accountant@alnoor.test');
  const id = 'fee-plan-summer';
  renderScreen(FeePlanFormScreen, { id });
  fireEvent.changeText(await screen.findByTestId('fee-plan-total'), '175000');
  await updateFeePlan(id, { name: 'رسوم الصيف' });
  // Makes the open form refetch, so that the new name arrives while the typed total is still
  // unsaved.
  await act(() => queryClient.invalidateQueries({ queryKey: m8Keys.feePlan(id) }));
  expect(await screen.findByDisplayValue('رسوم الصيف')).toBeOnTheScreen();
  expect(screen.getByTestId('fee-plan-total')).toHaveDisplayValue('175000');

  fireEvent.press(screen.getByTestId('fee-plan-save'));
  await waitFor(async () =>
    expect(await fetchFeePlan(id)).toMatchObject({ name: 'رسوم الصيف', totalAmount: '175000.00' }),
  );
});

test('a total that is typed back after the line broke during a save is saved too', async () => {
  await signInAs('accountant@alnoor.test');
  const id = 'fee-plan-summer';
  const { totalAmount } = await fetchFeePlan(id);
  renderScreen(FeePlanFormScreen, { id });
  const saveAs = async (total: string) => {
    fireEvent.changeText(await screen.findByTestId('fee-plan-total'), total);
    fireEvent.press(screen.getByTestId('fee-plan-save'));
  };
  await screen.findByTestId('fee-plan-total');
  // The answer to the save is lost and the following read is dropped, so the form can't tell which
  // total the server holds.
  await institutes.fault({ method: 'PATCH', path: `/finance/fee-plans/${id}`, loseAnswer: true });
  await institutes.fault({ method: 'GET', path: `/finance/fee-plans/${id}`, drop: true });
  await saveAs('1750000');
  await waitFor(() => expect(screen.queryAllByText(/الاتصال/).length).toBe(2));
  // Number drops the decimals, as a user would type it: '175000.00' becomes '175000'. This equals
  // the total first loaded, yet it must still be sent.
  await saveAs(String(Number(totalAmount)));
  await waitFor(async () => expect((await fetchFeePlan(id)).totalAmount).toBe(totalAmount));
});
