/*
 * Mounts a home and a form in one stack, where the home stays mounted beneath the form, and
 * follows a save back to the count. Neither screen asks for a refetch itself.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useMutation, useQuery } from '@tanstack/react-query';
import { fireEvent, screen } from '@testing-library/react-native';
import { Button, Text } from 'react-native';

import { startWithNewPhone } from './session/testing';
import { renderInApp } from './testing';
import { useHomeTime } from './useHomeTime';

startWithNewPhone();

const Stack = createNativeStackNavigator();
/**
 * Shared by the read in `Home` and the save in `Form`, which raises it from 9 to 10. It isn't
 * reset, so another test here would start from 10.
 */
let students = 9;

function Home() {
  const navigation = useNavigation<NavigationProp<{ Form: undefined }>>();
  // The 9 counts as fresh for a minute, far longer than `findByText` waits by default, so its age
  // can't bring about the 10.
  const figures = useQuery({ queryKey: ['figures'], queryFn: async () => students, staleTime: 60_000 });
  useHomeTime([figures]);
  return (
    <>
      <Text>{`${figures.data} students`}</Text>
      <Button title="open" onPress={() => navigation.navigate('Form')} />
    </>
  );
}

function Form() {
  const navigation = useNavigation();
  const save = useMutation({ mutationFn: async () => (students += 1), onSuccess: navigation.goBack });
  return <Button title="save" onPress={() => save.mutate()} />;
}

test('a home counts at once what was just saved on another screen', async () => {
  renderInApp(
    <Stack.Navigator>
      <Stack.Screen name="Home" component={Home} />
      <Stack.Screen name="Form" component={Form} />
    </Stack.Navigator>,
  );
  await screen.findByText('9 students');
  fireEvent.press(screen.getByText('open'));
  fireEvent.press(await screen.findByText('save'));
  await screen.findByText('10 students');
});
