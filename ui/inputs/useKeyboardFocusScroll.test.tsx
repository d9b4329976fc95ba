/*
 * Plays through a keyboard that opens once while the focus moves between two fields, and checks
 * the page's scroll target after each move. The native page, the field positions and the focused
 * input are all faked, since nothing is laid out in a test.
 */
import { useImperativeHandle } from 'react';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, Keyboard, type KeyboardEvent, TextInput as PlatformTextInput, ScrollView } from 'react-native';

import { TextInput } from './TextInput';
import { useKeyboardFocusScroll } from './useKeyboardFocusScroll';

const KEYBOARD = 300;
/**
 * Without a `scrollToOffset` it is treated as a scroll view, not as a list.
 */
const page = { getNativeScrollRef: () => ({}), scrollTo: jest.fn() };

/** As a page uses it that listens to its scrolling itself. */
function Page() {
  const { ref, onScroll } = useKeyboardFocusScroll();
  // Puts the fake page into the hook's ref.
  useImperativeHandle(ref, () => page);
  return (
    <ScrollView testID="page" onScroll={(event) => onScroll(event)}>
      <TextInput accessibilityLabel="الاسم" />
      <TextInput accessibilityLabel="الملاحظات" />
    </ScrollView>
  );
}

it('brings the next field into sight too while the keyboard stays open', () => {
  jest.useFakeTimers();
  const listen = jest.spyOn(Keyboard, 'addListener');
  const { height } = Dimensions.get('screen');
  // The first field, 40 high, ends exactly at the keyboard's edge, so only the space of 24 is
  // missing. The second starts 60 below that edge.
  const fields: Record<string, number> = { الاسم: height - KEYBOARD - 40, الملاحظات: height - KEYBOARD + 60 };
  const focused = jest.spyOn(PlatformTextInput.State, 'currentlyFocusedInput');
  const focus = (name: string) => {
    const layOut = (_page: unknown, found: () => void) => found();
    const measure = (tell: (...place: number[]) => void) => tell(0, fields[name]!, 200, 40);
    focused.mockReturnValue({ measureLayout: layOut, measureInWindow: measure } as never);
    fireEvent(screen.getByLabelText(name), 'focus');
    act(() => jest.runAllTimers());
  };

  render(<Page />);
  const keyboard = { endCoordinates: { screenY: height - KEYBOARD, height: KEYBOARD } } as KeyboardEvent;
  // The hook listens for focus only once the lift is above 0, so the keyboard has to open first.
  act(() => listen.mock.calls.forEach(([name, tell]) => /Show|WillChange/.test(name) && tell(keyboard)));
  focus('الاسم');
  expect(page.scrollTo).toHaveBeenLastCalledWith({ y: 24, animated: true });

  // Reports the new offset, which the hook adds to the hidden part: 24 + 124 = 148.
  fireEvent.scroll(screen.getByTestId('page'), { nativeEvent: { contentOffset: { y: 24 } } });
  focus('الملاحظات');
  expect(page.scrollTo).toHaveBeenLastCalledWith({ y: 24 + 60 + 40 + 24, animated: true });
});
