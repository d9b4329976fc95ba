/*
 * Checks when a screen of a stack reads its records anew: on return to it, after a save, when the
 * app or the line is back, and after a failed render. Home and Figures share one query key and one
 * `read`, which answers with its own number of calls. The text on the screen therefore tells which
 * reading it was drawn from.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { focusManager, onlineManager, useMutation, useQuery } from '@tanstack/react-query';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Button, Text } from 'react-native';

import { queryClient } from '../../core/queryClient';
import { startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { stackScreenLayout } from './screenFrames';

startWithNewPhone();

const Stack = createNativeStackNavigator();
/** Answers with the number of times it was asked. */
const read: jest.Mock<Promise<number>> = jest.fn(async () => read.mock.calls.length);
// Clearing empties the list of calls but keeps the implementation. The running call is already in
// that list, so the first answer of each test is 1.
beforeEach(() => void read.mockClear());

function Home() {
  const navigation = useNavigation<NavigationProp<{ Form: undefined; Figures: undefined }>>();
  // Within this minute age alone is no reason to read again, so a second reading in the first test
  // must come from the save.
  const { data, error } = useQuery({ queryKey: ['figures'], queryFn: read, staleTime: 60_000 });
  return (
    <>
      <Text>{error ? error.message : `answer ${data}`}</Text>
      <Button title="open" onPress={() => navigation.navigate('Form')} />
      <Button title="open figures" onPress={() => navigation.navigate('Figures')} />
    </>
  );
}

/**
 * The save changes nothing and names no query to refresh. That it succeeds has to be enough for
 * Home to read again.
 */
function Form() {
  const navigation = useNavigation();
  const save = useMutation({ mutationFn: async () => undefined, onSuccess: navigation.goBack });
  return (
    <>
      <Button title="save" onPress={() => save.mutate()} />
      <Button title="back" onPress={navigation.goBack} />
    </>
  );
}

/** Fails on the first answer. */
function Figures() {
  const { data } = useQuery({ queryKey: ['figures'], queryFn: read, staleTime: 60_000 });
  // Thrown while rendering, so that it reaches an error boundary. Home's answer 1 is still fresh
  // in the cache, so this screen is sure to meet it first.
  if (data === 1) throw new Error('not as expected');
  return <Text>{`drawn from ${data}`}</Text>;
}

const renderHome = () =>
  renderInApp(
    <Stack.Navigator screenLayout={stackScreenLayout}>
      <Stack.Screen name="Home" component={Home} />
      <Stack.Screen name="Form" component={Form} />
      <Stack.Screen name="Figures" component={Figures} />
    </Stack.Navigator>,
  );

test('a screen that comes to the front reads again what was read before a save, and else what has grown old', async () => {
  renderHome();
  await screen.findByText('answer 1');
  fireEvent.press(screen.getByText('open'));
  fireEvent.press(await screen.findByText('save'));
  await screen.findByText('answer 2');

  // The same way again without a save: the answer is less than a minute old, so the count stays at
  // 2.
  fireEvent.press(screen.getByText('open'));
  fireEvent.press(await screen.findByText('back'));
  await screen.findByText('answer 2');
  expect(read).toHaveBeenCalledTimes(2);
});

test('a screen that was left open overnight has its records, and the new ones soon after', async () => {
  jest.useFakeTimers();
  renderHome();
  await screen.findByText('answer 1');
  fireEvent.press(screen.getByText('open'));
  // Ten hours are far beyond the minute for which an answer stays fresh. The async form also lets
  // promises settle between the timers.
  await act(() => jest.advanceTimersByTimeAsync(10 * 3_600_000));
  fireEvent.press(screen.getByText('back'));
  // Looks without waiting, because the old answer has to be there at once and not after a new
  // reading.
  expect(screen.getByText('answer 1')).toBeOnTheScreen();
  await screen.findByText('answer 2');
});

// Both managers notify only on a change, so each is switched off before it is switched on.
test.each([
  ['the app comes back to the front', () => [false, true].forEach((isFocused) => focusManager.setFocused(isFocused))],
  ['the line is back', () => [false, true].forEach((isOnline) => onlineManager.setOnline(isOnline))],
])('what failed to come is read by itself when %s', async (_, happen) => {
  // The rejected call counts as the first, so the reading that succeeds answers 2.
  read.mockRejectedValueOnce(new Error('no line'));
  renderHome();
  await screen.findByText('no line');
  act(happen);
  await screen.findByText('answer 2');
});

test('a screen that failed gets a new answer when it is tried again, and what was typed elsewhere is kept', async () => {
  // React logs an error that a boundary catches, which would clutter the output here.
  jest.spyOn(console, 'error').mockReturnValue();
  // Set by hand, this entry has no `queryFn`. That is how the retry tells it from fetched records,
  // which it may remove.
  queryClient.setQueryData(['typed marks'], '17');
  renderHome();
  await screen.findByText('answer 1');
  fireEvent.press(screen.getByText('open figures'));
  fireEvent.press(await screen.findByText('إعادة المحاولة'));
  await screen.findByText('drawn from 2');
  expect(queryClient.getQueryData(['typed marks'])).toBe('17');
});
