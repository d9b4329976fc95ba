import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { Text } from '../../core/text/Text';
import { serveInstitutes } from '../../server/testing/institute';
import { stackOf } from '../stackOf';
import { AdminOfficeIndexScreen } from './AdminOfficeIndexScreen';
import { AdminStudyIndexScreen } from './AdminStudyIndexScreen';

serveInstitutes();
startWithNewPhone();

const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };

function show(Stack: ReturnType<typeof stackOf>) {
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <QueryClientProvider client={queryClient}>
        <NavigationContainer>
          <Stack />
        </NavigationContainer>
      </QueryClientProvider>
    </SafeAreaProvider>,
  );
}

const Opened = () => <Text>opened</Text>;
const Office = stackOf({
  OfficeIndex: { component: AdminOfficeIndexScreen },
  Finance: { component: Opened },
  Reports: { component: Opened },
  AccountProfile: { component: Opened },
});

test.each([
  ['admin@alnoor.test', ['المالية', 'التقارير والرسوم', 'حسابي']],
  // Who acts as the administrator stays a secretary.
  ['secretary@alnoor.test', ['التقارير والرسوم', 'حسابي']],
])('%s finds in the office what is registered there and theirs to see', async (email, labels) => {
  await signInAs(email);
  show(Office);
  const entries = screen.getAllByTestId(/^admin-home-/).map((entry) => entry.props.accessibilityLabel.split('،')[0]);
  expect(entries).toEqual(labels);

  fireEvent.press(screen.getByTestId('admin-home-reports'));
  await screen.findByText('opened');
});

test('an index that leads nowhere yet says so', async () => {
  await signInAs('admin@alnoor.test');
  show(stackOf({ StudyIndex: { component: AdminStudyIndexScreen } }));
  screen.getByText('شاشات هذا القسم لم تُضف إلى التطبيق بعد.');
});
