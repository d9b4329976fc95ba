/*
 * Opens the lesson form for an existing lesson and checks what a save sends, and that a refused
 * save leaves the form open. The form sits above a plain board in a real stack, so that closing it
 * has somewhere to return to. The requests the test server received tell what was saved.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';

import { queryClient } from '../../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { Text } from '../../../ui';
import { serveInstitutes } from '../../../server/testing/institute';
import { fetchClassSchedule } from '../api';
import type { AcademicAdminRoutes } from '../routes';
import { CreateClassScheduleScreen } from './CreateClassScheduleScreen';

const institutes = serveInstitutes();
startWithNewPhone();

const Stack = createNativeStackNavigator<AcademicAdminRoutes>();
const Board = () => <Text>board</Text>;

/** Opens the form above the board, for a lesson of a subject that two teachers teach in the section. */
async function editLesson() {
  // Signing in comes first, since the lesson itself is read through the API before anything is
  // rendered.
  await signInAs('admin@alnoor.test');
  const item = (await fetchClassSchedule({ sectionId: 'ninth-a' })).find(({ id }) => id === 'lesson-4-1')!;
  const routes = [{ name: 'ClassSchedule' as const }, { name: 'EditClassSchedule' as const, params: { item } }];
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer initialState={{ index: 1, routes }}>
        <Stack.Navigator>
          <Stack.Screen name="ClassSchedule" component={Board} />
          <Stack.Screen name="EditClassSchedule" component={CreateClassScheduleScreen} />
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
  // The grade and the teacher are named only once their lists have loaded. Waiting for both keeps
  // a test from pressing save on a half-filled form.
  await screen.findByText('الصف التاسع');
  await screen.findByText('أيمن الأحمد');
}

const savedBodies = async () =>
  (await institutes.requests()).filter(({ method }) => method === 'PATCH').map(({ body }) => body);

test('saving a lesson without edits keeps everything, even the teacher, and closes the form', async () => {
  await editLesson();
  fireEvent.press(screen.getByText('حفظ'));
  // Presses again while the first save may still be running, by a pattern in case the button's
  // text has changed. The single body expected below shows that it sent nothing more.
  fireEvent.press(screen.getByText(/حفظ/i));
  // The first press in a test file loads modules, which can take a second.
  await screen.findByText('board', {}, { timeout: 4000 });
  // Two teachers teach this subject in the section, so the subject alone can't settle the teacher:
  // the lesson's own one has to be carried through.
  expect(await savedBodies()).toEqual([
    {
      sectionId: 'ninth-a',
      subjectId: 'subject-math',
      teacherId: 'alnoor-teacher-02',
      dayOfWeek: 1,
      startTime: '10:40',
      endTime: '11:25',
    },
  ]);
});

test('a refusal keeps the form open and says why', async () => {
  await editLesson();
  // Only the save is refused; the requests that fill the form are left alone.
  await institutes.fault({
    method: 'PATCH',
    path: '/class-schedule/lesson-4-1',
    status: 409,
    message: 'الحصة متعارضة',
  });
  fireEvent.press(screen.getByText('حفظ'));
  await screen.findByText('الحصة متعارضة');
  // This label belongs to the form, so finding it shows that the form hasn't closed.
  expect(screen.getByText('وقت البداية')).toBeOnTheScreen();
});
