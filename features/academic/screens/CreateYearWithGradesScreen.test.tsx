/*
 * Walks through the wizard that creates a year with its grades, sections and students, and breaks
 * single requests on the way. The tests check that a repeated press continues where the failure
 * struck instead of creating things twice, and that nothing can be created while the grades are
 * unknown. Most proof comes from the list of requests the test server received.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { queryClient } from '../../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderInApp } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import type { AcademicAdminRoutes } from '../routes';
import { CreateYearWithGradesScreen } from './CreateYearWithGradesScreen';
import { YearStructureScreen } from './YearStructureScreen';

const institutes = serveInstitutes();
startWithNewPhone();

const Stack = createNativeStackNavigator<AcademicAdminRoutes>();

/**
 * The year's structure screen is registered as well, because the last step of the wizard opens it.
 */
async function openWizard() {
  await signInAs('admin@alnoor.test');
  renderInApp(
    <Stack.Navigator>
      <Stack.Screen name="CreateYearWithGrades" component={CreateYearWithGradesScreen} />
      <Stack.Screen name="YearStructure" component={YearStructureScreen} />
    </Stack.Navigator>,
  );
}

/**
 * Waits until the button is enabled, since a press on a disabled one does nothing. The async `act`
 * lets the updates the press sets off settle before the test goes on.
 */
async function press(name: string) {
  await waitFor(() => expect(screen.getByRole('button', { name })).toBeEnabled());
  await act(async () => fireEvent.press(screen.getByRole('button', { name })));
}

test('with the third of five sections refused, a second press creates the rest, and the year opens with all', async () => {
  await openWizard();
  await press('إنشاء السنة ← التالي');
  await press('التالي: الشعب');
  // Four sections here and one in the other grade make the five that the button announces.
  fireEvent.changeText(await screen.findByDisplayValue('أ، ب'), 'أ، ب، ج، د');

  await institutes.fault({ method: 'POST', path: '/sections', nth: 3, status: 500, message: 'تعطّل الخادم' });
  await press('إنشاء 5 شعبة ← التالي');
  await screen.findByText('تعطّل الخادم');
  await press('إنشاء 5 شعبة ← التالي');
  await screen.findByText('أسند الطلاب لشعبهم');

  const sent = (await institutes.requests()).filter(({ method, path }) => method === 'POST' && path === '/sections');
  // The first press stops at the refused third section and sends nothing after it. The second
  // starts again with that one, so the first two aren't created twice. The closing "أ" belongs to
  // the other grade, which is why the name occurs again.
  expect(sent.map(({ body, status }) => [(body as { name: string }).name, status])).toEqual([
    ['أ', 201],
    ['ب', 201],
    ['ج', 500],
    ['ج', 201],
    ['د', 201],
    ['أ', 201],
  ]);

  await press('إنهاء — فتح هيكل السنة');
  await screen.findByText('غير نشطة');
  await screen.findByText('4 شعب · 0 طالباً');
});

test('the sections made before one was refused take students, once its grade is left out', async () => {
  await openWizard();
  await press('إنشاء السنة ← التالي');
  await press('التالي: الشعب');
  // The default is two sections in one grade and one in the other, so the third request is the
  // only one for the second grade.
  await institutes.fault({ method: 'POST', path: '/sections', nth: 3, status: 500, message: 'تعطّل الخادم' });
  await press('إنشاء 3 شعبة ← التالي');
  await screen.findByText('تعطّل الخادم');
  await press('الخطوة 2: الصفوف');
  // Unticking that grade removes the section that was still to be created, so the next step leads
  // on to the students without another request for sections.
  fireEvent.press(screen.getByRole('checkbox', { name: 'بكالوريا علمي' }));
  await press('التالي: الشعب');
  await press('التالي: الطلاب');
  // The two sections stored before the refusal must be the ones offered, though their step never
  // finished as a whole.
  expect(await screen.findAllByTestId(/^year-assign-/)).toHaveLength(2);
});

test('a grade whose answer was lost is found by its name, and sections are read and refreshed once', async () => {
  await openWizard();
  await press('إنشاء السنة ← التالي');
  // Adds a grade that the institute doesn't have yet, so that one has to be created.
  await press('تأسيس');
  // The grade is created but the app hears nothing of it. The second press must then find it by
  // name, as the single POST counted at the end confirms.
  await institutes.fault({ method: 'POST', path: '/grades', loseAnswer: true });
  await press('التالي: الشعب');
  await screen.findByText(/تعذّر الاتصال بالخادم/);
  await press('التالي: الشعب');
  fireEvent.changeText(await screen.findByTestId(/^year-sections-new/), 'أ، ب، ج');
  // Lets running reads finish, so that none from the earlier steps is counted with those the
  // sections cause.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  const asked = async () => (await institutes.requests()).map(({ method, path }) => `${method} ${path}`);
  const before = (await asked()).length;
  await press('إنشاء 6 شعبة ← التالي');
  await screen.findByText('أسند الطلاب لشعبهم');
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  const later = (await asked()).slice(before);
  expect(later.filter((request) => request === 'POST /sections')).toHaveLength(6);
  // Six sections are created, so refreshing the list after each would take at least six reads. The
  // limit of three leaves room for a few reads around the whole batch.
  expect(later.filter((request) => request === 'GET /sections').length).toBeLessThanOrEqual(3);
  expect((await asked()).filter((request) => request === 'POST /grades')).toHaveLength(1);
});

test('grades that failed to load are asked for again, and nothing can be created without them', async () => {
  // Set before the wizard opens, so that the first read of the grades meets the failure.
  await institutes.fault({ method: 'GET', path: '/grades', status: 500, message: 'تعطّل الخادم' });
  await openWizard();
  await press('إنشاء السنة ← التالي');
  await screen.findByText('تعطّل الخادم');
  await press('تاسع');
  // A grade has been picked, but without the loaded list it can't be told whether the institute
  // already has it, so going on stays blocked.
  expect(screen.getByRole('button', { name: 'التالي: الشعب' })).toBeDisabled();

  await press('إعادة المحاولة');
  await screen.findByText('الصف التاسع');
  // With the grades loaded, the existing ninth grade is shown and no input still holds the short
  // name.
  expect(screen.queryByDisplayValue('تاسع')).toBeNull();
});
