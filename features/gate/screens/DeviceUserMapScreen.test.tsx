/*
 * Tests the screen of a device's links against a simulated institute server, from opening to what
 * the user finally reads. openLinks signs in, renders the screen in a real stack navigator and
 * returns once the bulk button is there, so a test can press labels at once. Requests can then be
 * held, counted or made to fail, which lets a test decide when and how the server answers.
 */
import { useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { apiClient } from '../../../core/http/client';
import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderInApp } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import { AppAlertHost, Button } from '../../../ui';
import { DeviceUserMapScreen } from './DeviceUserMapScreen';

const institutes = serveInstitutes();
startWithNewPhone();

const links = '/gate-devices/gate-main/user-map';
const Stack = createNativeStackNavigator();

const Elsewhere = () => null;

/**
 * Puts a button beside the tested screen, so that a test can push another route while the screen
 * beneath stays mounted.
 */
function Links() {
  const { navigate } = useNavigation<{ navigate: (route: string) => void }>();
  return (
    <>
      <Button label="غادر" onPress={() => navigate('Elsewhere')} />
      <DeviceUserMapScreen />
    </>
  );
}

/**
 * The awaited bulk button is drawn when the total is above zero, so the first page has arrived by
 * the time this returns.
 */
async function openLinks(school: string) {
  await signInAs(`admin@${school}.test`);
  renderInApp(
    <>
      <Stack.Navigator>
        <Stack.Screen name="DeviceUserMap" component={Links} initialParams={{ deviceId: 'gate-main' }} />
        <Stack.Screen name="Elsewhere" component={Elsewhere} />
      </Stack.Navigator>
      <AppAlertHost />
    </>,
  );
  await screen.findByText('تعطيل الكل');
}

/**
 * Counts requests for the list itself. The path must match exactly, so a change to a single link,
 * whose path ends in its ID, isn't included.
 */
const pagesAsked = async () => (await institutes.requests()).filter(({ path }) => path === links).length;

test('leaving the screen while the links are loading prevents the confirmation', async () => {
  await openLinks('manara');
  const release = await institutes.hold({ method: 'GET', path: links, nth: 2 });
  fireEvent.press(screen.getByText('تعطيل الكل'));
  await waitFor(async () => expect(await pagesAsked()).toBe(3));
  fireEvent.press(screen.getByText('غادر'));
  // The pushed route covers this text, and queries skip hidden elements by default. Without the
  // option the result would be null even while the loading goes on.
  const reading = () => screen.queryByText(/^جارٍ تحميل كل السجلات/, { includeHiddenElements: true });
  expect(reading()).not.toBeNull();
  await release();
  await waitFor(() => expect(reading()).not.toBeOnTheScreen());
  expect(screen.queryByText(/^تعطيل \d+ رابطاً$/)).toBeNull();
  // Three before the release and three after it: leaving ended the reading, and no further page
  // was requested.
  expect(await pagesAsked()).toBe(3);
});

// Each case gives the method that fails, the labels to press in order and the expected title.
// Deleting takes two presses, the menu entry and then its confirmation.
test.each([
  ['PATCH', ['تعطيل الربط'], 'تعذّر تعديل الربط'],
  ['DELETE', ['حذف نهائي (خطأ/تكرار فقط)', 'حذف نهائي'], 'تعذّر حذف الربط'],
])("an error is shown if a link can't be changed because %s failed", async (method, presses, title) => {
  await openLinks('alnoor');
  await institutes.fault({ method, path: `${links}/gate-link-student-1`, status: 500, message: 'القارئ مشغول' });
  fireEvent.press(screen.getByText('كريم وليد الحموي'));
  // Waits for each label before pressing it, because the confirmation appears after the menu entry
  // is pressed.
  for (const label of presses) fireEvent.press(await screen.findByText(label));
  expect(await screen.findByText(title)).toBeOnTheScreen();
  expect(screen.getByText('القارئ مشغول')).toBeOnTheScreen();
});

test('a link that no longer exists counts as deleted', async () => {
  await openLinks('alnoor');
  // Deletes the link past the screen, which still lists it. The deletion started from the row then
  // meets a link that is already gone.
  await apiClient.delete(`${links}/gate-link-student-1`);
  fireEvent.press(screen.getByText('كريم وليد الحموي'));
  fireEvent.press(await screen.findByText('حذف نهائي (خطأ/تكرار فقط)'));
  fireEvent.press(await screen.findByText('حذف نهائي'));
  await waitFor(() => expect(screen.queryByText('كريم وليد الحموي')).not.toBeOnTheScreen());
  expect(screen.queryByText('تعذّر حذف الربط')).toBeNull();
});
