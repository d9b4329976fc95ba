import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { todayYMD } from './dates';
import { navigationContainer, windowOpens } from './inFront';
import { renderInApp } from './testing';
import { useSuggested } from './useSuggested';

const Stack = createNativeStackNavigator();
const Form = () => <Text>{useSuggested(todayYMD)[0]}</Text>;
const Other = () => null;

afterEach(() => jest.useRealTimers());

test('a day stays while a sheet is open over it, and follows when its screen comes to the front again', () => {
  jest.useFakeTimers({ now: new Date('2026-11-30T20:00') });
  renderInApp(
    <Stack.Navigator>
      <Stack.Screen name="Form" component={Form} />
      <Stack.Screen name="Other" component={Other} />
    </Stack.Navigator>,
  );
  const closeSheet = windowOpens({ title: () => 'صرف راتب' });
  act(() => jest.advanceTimersByTime(12 * 60 * 60 * 1000));
  closeSheet();
  screen.getByText('2026-11-30');
  act(() => navigationContainer.current?.navigate('Other' as never));
  act(() => navigationContainer.current?.goBack());
  screen.getByText('2026-12-01');
});
