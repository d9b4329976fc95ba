/*
 * Runs the teacher picker and the hub in a small stack of their own, where a plain text replaces
 * the attendance screen and shows whom the app is acting for. One test walks through picking,
 * opening, going back and switching for two teachers in turn, the other counts the requests that a
 * search sends.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { Text } from '../../core/text/Text';
import { actingTeacherStore, useActingTeacherId } from '../../features/accounts/actingTeacher';
import { SecretaryActingHubScreen } from '../../features/accounts/screens/SecretaryActingHubScreen';
import { SecretaryTeacherPickerScreen } from '../../features/accounts/screens/SecretaryTeacherPickerScreen';
import { serveInstitutes } from '../../server/testing/institute';
import { stackOf } from '../../ui/navigators';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Reads the teacher from the shared store and not from params, so the text shows whom the hub has
 * set.
 */
const LessonsOfTeacher = () => <Text>lessons of {useActingTeacherId()}</Text>;

const Secretary = stackOf({
  SecretaryTeacherPicker: { component: SecretaryTeacherPickerScreen },
  SecretaryActingHub: { component: SecretaryActingHubScreen },
  MarkAttendance: { component: LessonsOfTeacher },
});

// Waiting for the rows means that the first list has been fetched before a test starts, which the
// request count below relies on.
beforeEach(async () => {
  await act(() => signInAs('secretary@alnoor.test'));
  renderInApp(<Secretary />);
  await screen.findAllByTestId(/^secretary-teacher-row-/);
});

const search = (text: string) => fireEvent.changeText(screen.getByTestId('secretary-teacher-search'), text);
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));

test('screens opened from a hub act for its teacher, and switching teachers closes the old hub', async () => {
  for (const teacher of ['alnoor-teacher-02', 'alnoor-teacher-03']) {
    await press(`secretary-teacher-row-${teacher}`);
    await press('secretary-hub-attendance');
    await screen.findByText(`lessons of ${teacher}`);
    await press('header-back-button');
    // Hidden elements are included so that a hub covered by another screen is found too. In the
    // second round, a hub left over from the first teacher would make two.
    expect(screen.getAllByTestId('secretary-hub-switch-teacher', { includeHiddenElements: true }).length).toBe(1);

    await press('secretary-hub-switch-teacher');
    // Switching has to clear the teacher at once, not only when the next one is picked.
    expect(actingTeacherStore.getState().acting).toBeNull();
  }
});

test('the teacher search is debounced', async () => {
  for (const text of ['خ', 'خا', ' خال ']) search(text);
  // The last text has spaces around it and must still find its one teacher.
  await waitFor(() => expect(screen.getAllByTestId(/^secretary-teacher-row-/).length).toBe(1));
  const asked = await act(institutes.requests);
  // One request for the first list and one for the last text. If each of the three texts sent its
  // own, there would be four.
  expect(asked.filter(({ path }) => path === '/users')).toHaveLength(2);
});
