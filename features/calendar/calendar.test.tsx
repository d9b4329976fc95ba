import { fireEvent, screen } from '@testing-library/react-native';

import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { CalendarAdminNavigator } from './navigator';
import { m11Keys } from './queries';

const institute = serveInstitutes();
startWithNewPhone();

test('a failed read never looks like a school without events, and loses nothing that was typed', async () => {
  await signInAs('admin@alnoor.test');
  const loseNextRead = () => institute.fault({ method: 'GET', path: '/calendar-events', drop: true });
  const retry = async () => fireEvent.press(await screen.findByRole('button', { name: 'إعادة المحاولة' }));
  await loseNextRead();
  renderInApp(<CalendarAdminNavigator />);
  await screen.findByText('تعذّر تحميل التقويم');
  expect(screen.queryByText(/لا توجد أحداث/)).toBeNull();
  await retry();

  fireEvent.press(await screen.findByTestId('calendar-search-toggle'));
  fireEvent.changeText(screen.getByTestId('calendar-search'), ' القاعة ');
  await screen.findByRole('button', { name: 'اجتماع أولياء الأمور' });
  expect(screen.getAllByTestId(/^event-/)).toHaveLength(1);

  await loseNextRead();
  void queryClient.refetchQueries({ queryKey: m11Keys.all });
  await retry();
  expect((await screen.findByTestId('calendar-search')).props.value).toBe(' القاعة ');
  expect(screen.getAllByTestId(/^event-/)).toHaveLength(1);
});
