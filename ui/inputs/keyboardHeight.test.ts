/*
 * Feeds made-up keyboard events to the listener that `onKeyboardHeight` registers and reads the
 * resulting height back from the module's shared state.
 */
import { Dimensions, Keyboard, type KeyboardEvent } from 'react-native';

import { keyboardHeight, onKeyboardHeight } from './keyboardHeight';

const screen = Dimensions.get('screen').height;

// The smaller of two measures wins: first 300 from the top edge against 252 + 48, then half the
// screen against 0 + 48.
it.each([
  ['over the whole screen, with the navigation bar below the keyboard', screen - 300, 252, 300],
  ['in the upper half of a split screen, which the keyboard leaves alone', screen / 2, 0, 48],
])('leaves room for the keyboard %s', (_where, screenY, height, room) => {
  const listen = jest.spyOn(Keyboard, 'addListener');
  const stopListening = onKeyboardHeight(() => {});
  // Matches the show event of either platform, but not the hide event.
  const [, tell] = listen.mock.calls.find(([name]) => /Show|WillChange/.test(name))!;
  tell({ endCoordinates: { screenY, height } } as KeyboardEvent);
  expect(keyboardHeight()).toBe(room);
  stopListening();
  listen.mockRestore();
});
