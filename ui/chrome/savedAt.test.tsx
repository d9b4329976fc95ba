import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useMutation } from '@tanstack/react-query';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Button } from 'react-native';

import { startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { hasUnsavedForm } from '../../core/unsavedForms';
import { TextField } from '../inputs';
import { stackScreenLayout } from './screenFrames';

startWithNewPhone();

const Stack = createNativeStackNavigator();
let arrive: (() => void) | undefined;
beforeEach(() => void (arrive = undefined));

function Form() {
  const navigation = useNavigation<NavigationProp<{ Other: undefined }>>();
  const save = useMutation({ mutationFn: () => new Promise<void>((resolve) => (arrive = resolve)) });
  return (
    <>
      <TextField label="note" value="typed" />
      <Button title="save" onPress={() => save.mutate()} />
      <Button title="open" onPress={() => navigation.navigate('Other')} />
    </>
  );
}

test.each([
  [['save', 'open'], false],
  [['open', 'save'], true],
])(
  'after %j, an answer that comes while another screen is open leaves text unsaved: %s',
  async (presses, isUnsaved) => {
    renderInApp(
      <Stack.Navigator screenLayout={stackScreenLayout}>
        <Stack.Screen name="Form" component={Form} />
        <Stack.Screen name="Other" component={Form} />
      </Stack.Navigator>,
    );
    fireEvent.changeText(screen.getByLabelText('note'), 'typed');
    expect(hasUnsavedForm()).toBe(true);
    for (const title of presses) fireEvent.press(screen.getAllByText(title).at(-1)!);
    await waitFor(() => expect(arrive).toBeDefined());
    await act(async () => arrive!());
    expect(hasUnsavedForm()).toBe(isUnsaved);
  },
);
