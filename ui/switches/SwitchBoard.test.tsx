/*
 * Checks that a board keeps the state of a view that was left, follows each new request and never
 * shows its switch twice. One sample view has a text field and ignores the lent switch; the other
 * renders only what the slot hands it, so both kinds of header are covered.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { TextInput } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { SwitchBoard, type BoardView } from './SwitchBoard';
import { useSwitchSlot } from './switchSlot';

const Search = () => {
  const [text, setText] = useState('');
  return <TextInput testID="search" value={text} onChangeText={setText} />;
};

const Header = () => useSwitchSlot();

const students: BoardView = { value: 'students', label: 'الطلاب', render: () => <Search /> };
const accounts: BoardView = { value: 'accounts', label: 'الحسابات', render: () => <Header /> };

const board = (props: Partial<Parameters<typeof SwitchBoard>[0]>) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <SwitchBoard testID="people" views={[students, accounts]} {...props} />
  </SafeAreaInsetsContext>
);

/**
 * Throws unless exactly one tab is selected, so each use checks that too.
 */
const chosen = () => screen.getByRole('tab', { selected: true }).props.testID;

it('keeps what was typed into a view while another one is shown', () => {
  render(board({}));
  fireEvent.changeText(screen.getByTestId('search'), 'سلمى');
  fireEvent.press(screen.getByTestId('people-accounts'));
  // The field is still mounted; the query skips it because its page is hidden from accessibility.
  expect(screen.queryByTestId('search')).toBeNull();

  fireEvent.press(screen.getByTestId('people-students'));
  expect(screen.getByTestId('search').props.value).toBe('سلمى');
});

it('shows the view that each new request names, and lets a person leave it again', () => {
  render(board({ request: { view: 'accounts' } }));
  expect(chosen()).toBe('people-accounts');

  fireEvent.press(screen.getByTestId('people-students'));
  expect(chosen()).toBe('people-students');

  // Equal to the first request but a new object. The board compares by identity, so it switches
  // again.
  screen.rerender(board({ request: { view: 'accounts' } }));
  expect(chosen()).toBe('people-accounts');

  // No view has this value, so the board falls back to the first one.
  screen.rerender(board({ request: { view: 'unknown' } }));
  expect(chosen()).toBe('people-students');
});

// For "students" the page itself shows the switch; for "accounts" the header does, and the page
// must drop its copy.
it.each(['students', 'accounts'])('shows one switch over the view "%s", whether or not its header takes it', (view) => {
  render(board({ placement: 'hero', initial: view }));
  expect(screen.getAllByTestId('people')).toHaveLength(1);
});

it('has no switch with a single view', () => {
  render(board({ placement: 'hero', views: [accounts] }));
  expect(screen.queryByTestId('people')).toBeNull();
});
