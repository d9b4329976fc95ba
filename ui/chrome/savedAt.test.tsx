/*
 * Checks which screen's typed text counts as saved when a write's answer comes late. Each test
 * types into a form, starts saves by pressing buttons, and lets the answers arrive by hand through
 * the shared `arrive`. It then reads `hasUnsavedForm`.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Button } from 'react-native';

import { startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { hasUnsavedForm } from '../../core/unsavedForms';
import { useWrite } from '../../core/writes/useWrite';
import { TextField } from '../inputs';
import { stackScreenLayout } from './screenFrames';

startWithNewPhone();

const Stack = createNativeStackNavigator();
/**
 * Ends the write now waiting; undefined while none waits.
 */
let arrive: (() => void) | undefined;
beforeEach(() => void (arrive = undefined));

function Form() {
  const navigation = useNavigation<NavigationProp<{ Other: undefined }>>();
  const { mutateAsync: save } = useWrite(() => new Promise<void>((resolve) => (arrive = resolve)), { refreshes: [] });
  return (
    <>
      <TextField label="note" value="typed" />
      <Button title="save" onPress={() => void save()} />
      <Button title="save in two steps" onPress={() => void save().then(() => save())} />
      <Button title="open" onPress={() => navigation.navigate('Other')} />
    </>
  );
}

const openForms = () =>
  renderInApp(
    <Stack.Navigator screenLayout={stackScreenLayout}>
      <Stack.Screen name="Form" component={Form} />
      <Stack.Screen name="Other" component={Form} />
    </Stack.Navigator>,
  );
/**
 * Takes the last match because the form below stays mounted with the same titles, so after 'open'
 * the press lands on the upper screen.
 */
const press = (title: string) => fireEvent.press(screen.getAllByText(title).at(-1)!);
async function answer() {
  await waitFor(() => expect(arrive).toBeDefined());
  const end = arrive!;
  // Cleared before the write ends: a two-step save sets it again as soon as the first answer is
  // in, and the next `answer` must wait for that one.
  arrive = undefined;
  await act(async () => end());
}

test.each([
  [['save', 'open'], false],
  [['open', 'save'], true],
])(
  'after %j, an answer that comes while another screen is open leaves text unsaved: %s',
  async (presses, isUnsaved) => {
    openForms();
    fireEvent.changeText(screen.getByLabelText('note'), 'typed');
    expect(hasUnsavedForm()).toBe(true);
    presses.forEach(press);
    await answer();
    expect(hasUnsavedForm()).toBe(isUnsaved);
  },
);

test('a save that goes on behind the next screen leaves what is typed there unsaved', async () => {
  openForms();
  press('save in two steps');
  press('open');
  fireEvent.changeText(screen.getAllByLabelText('note').at(-1)!, 'typed');
  await answer();
  // Ends the second save, which started while the other screen was already open.
  await answer();
  expect(hasUnsavedForm()).toBe(true);
});
