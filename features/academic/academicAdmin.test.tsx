import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { AppAlertHost } from '../../ui';
import { AcademicAdminNavigator } from './navigator';

const institutes = serveInstitutes();
startWithNewPhone();

async function openFromMenu(testID: string) {
  await signInAs('admin@alnoor.test');
  renderInApp(
    <>
      <AcademicAdminNavigator />
      <AppAlertHost />
    </>,
  );
  fireEvent.press(await screen.findByTestId(testID));
}

const press = async (text: string | RegExp) => fireEvent.press(await screen.findByText(text));

test('archiving the active year says what left the lists and whose accounts were turned off', async () => {
  await openFromMenu('academic-years');
  await press(/· نشطة ·/);
  await press('أرشفة السنة');
  await press('تأكيد');
  await screen.findByText(/ما صار خارج العرض:\s+3 شعبة · 9 طالب · 12 سجل حضور\s+الحسابات:\s+عُطِّل 9 حساب طالب/);
  await waitFor(() => expect(screen.getAllByText(/· مؤرشفة ·/)).toHaveLength(2));
});

test('a year that holds students stays, and the server says why', async () => {
  await openFromMenu('academic-years');
  await press(/· مؤرشفة ·/);
  await press('حذف');
  await screen.findByText('تأكيد الحذف');
  await press('حذف');
  await screen.findByText('تعذّر الحذف');
  expect(screen.getByText(/· مؤرشفة ·/)).toBeOnTheScreen();
});

test.each(['/subjects', '/teaching-assignments'])(
  'a failed read of %s never looks like an empty school',
  async (path) => {
    await institutes.fault({ method: 'GET', path, status: 500, message: 'تعطّل الخادم' });
    await openFromMenu('academic-subjects-teachers');
    await screen.findByText('تعطّل الخادم');
    expect(screen.queryByText(/لا مواد بعد|بلا أستاذ مُسنَد بعد/)).toBeNull();
    await press('إعادة المحاولة');
    await screen.findByText('2 أساتذة · 4 شعب');
  },
);
