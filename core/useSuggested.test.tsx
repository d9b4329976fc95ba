/*
 * Renders `useSuggested` on screens under a fake clock, and checks when the value may move: not
 * under an open window, but on the next focus of its screen or of the app.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { focusManager } from '@tanstack/react-query';
import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { todayYMD } from './dates';
import { navigationContainer, windowOpens } from './inFront';
import { renderInApp, renderScreen } from './testing';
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
  // From 20:00 to 08:00 the local midnight passes, `useToday` changes and `follow` runs, but it
  // returns early because of the sheet. Closing the sheet doesn't call it again, so the old day is
  // still there below.
  act(() => jest.advanceTimersByTime(12 * 60 * 60 * 1000));
  closeSheet();
  screen.getByText('2026-11-30');
  act(() => navigationContainer.current?.navigate('Other' as never));
  act(() => navigationContainer.current?.goBack());
  screen.getByText('2026-12-01');
});

test('a month that began while the phone slept, when no timer runs, is there once the app is in front', () => {
  jest.useFakeTimers({ now: new Date('2026-11-30T22:00Z') });
  const Month = () => <Text>{useSuggested(() => new Date().toISOString().slice(0, 7))[0]}</Text>;
  renderScreen(Month);
  screen.getByText('2026-11');
  // Moves the clock from 22:00 to 05:00 UTC without firing timers, so only the focus change below
  // can bring the new month.
  jest.setSystemTime(new Date('2026-12-01T05:00Z'));
  act(() => [false, true].forEach((isFocused) => focusManager.setFocused(isFocused)));
  screen.getByText('2026-12');
});
