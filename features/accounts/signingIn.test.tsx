/*
 * Takes the signed-out screens through choosing an institute, logging in, switching to a saved
 * account and asking for a new password. The tests type and press as a person would, then look at
 * the texts on the screen, the stores and the test server's log of requests. Faults and held
 * answers bring about failures and timings that a plain run wouldn't show.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { fetchInstituteByCode } from '../../core/institute/api';
import { useInstituteStore } from '../../core/institute/store';
import { useAuthStore } from '../../core/session/store';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { strings } from '../../core/text/strings';
import { serveInstitutes } from '../../server/testing/institute';
import { AuthNavigator } from './AuthNavigator';
import { TenantCodeScreen } from './screens/TenantCodeScreen';

const institutes = serveInstitutes();
startWithNewPhone();
// The store outlives a single test, so its initial state is put back before each one. Otherwise
// the institute chosen in one test would still be chosen in the next.
beforeEach(() => useInstituteStore.setState({ ...useInstituteStore.getInitialState(), hydrated: true }));

const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);
const press = (testID: string) => fireEvent.press(screen.getByTestId(testID));
/**
 * Compares the whole path and ignores the method. The entries also carry the status of the answer,
 * which the last test reads.
 */
const requestsTo = async (path: string) => (await institutes.requests()).filter((request) => request.path === path);

describe('the institute code', () => {
  it('chooses the institute, also when typed with capitals and blanks', async () => {
    renderInApp(<TenantCodeScreen />);
    // Must find the same institute as 'alnoor', so the blanks around the code and its capitals may
    // not count.
    type('tenant-code-input', ' AlNoor ');
    press('tenant-code-submit');

    await waitFor(() => expect(useInstituteStore.getState().institute?.name).toBe('معهد النور'));
  });

  // Each code fails for its own reason: 'nowhere' is well formed but belongs to no institute,
  // 'al_noor' contains a character that codes don't allow, and two blanks count as nothing typed.
  it.each([
    ['unknown', 'nowhere', strings.institute.notFound],
    ['misspelt', 'al_noor', strings.login.tenantCodeInvalid],
    ['missing', '  ', strings.login.tenantCodeRequired],
  ])('that is %s is said to be so, until the person types on', async (_, code, text) => {
    renderInApp(<TenantCodeScreen />);
    type('tenant-code-input', code);
    press('tenant-code-submit');
    expect(await screen.findByText(text)).toBeOnTheScreen();

    // Nothing is submitted here. The message has to go with the first change of the text, not only
    // after the next try.
    type('tenant-code-input', 'al');
    expect(screen.queryByText(text)).toBeNull();
  });
});

describe('the login screen', () => {
  // Chooses the institute before rendering, so that the navigator opens on the login screen.
  // Values that a row of the table below leaves out arrive as undefined and get these defaults.
  const fillIn = async (identifier = 'admin@alnoor.test', password = 'sample-pass') => {
    await act(async () => useInstituteStore.getState().select(await fetchInstituteByCode('alnoor')));
    renderInApp(<AuthNavigator />);
    type('login-identifier', identifier);
    type('login-password', password);
  };

  // Each row gives what is typed, the fault to stage and the text to expect. The first two have no
  // fault because the server itself refuses these credentials.
  it.each([
    ['a wrong password', { password: 'other-pass' }, {}, strings.login.invalidCredentials],
    ['an account that was turned off', { identifier: 'disabled@alnoor.test' }, {}, strings.login.accountDeactivated],
    ['too many tries', {}, { status: 429 }, strings.common.rateLimited],
    ['fields that the server refuses', {}, { status: 400, message: ['…', '…'] }, strings.common.validationFallback],
    ['no connection', {}, { drop: true }, strings.common.networkError],
  ])('has a text of its own for %s', async (_, { identifier, password }: Record<string, string>, fault, text) => {
    await fillIn(identifier, password);
    // The fault applies only to the login request, so loading the institute in fillIn isn't
    // affected.
    if (Object.keys(fault).length) await institutes.fault({ method: 'POST', path: '/auth/login', ...fault });
    press('login-submit');

    expect(await screen.findByText(text)).toBeOnTheScreen();
    // The password has to survive a failed try. For rows without one, the default from fillIn is
    // expected.
    expect(screen.getByTestId('login-password').props.value).toBe(password ?? 'sample-pass');
  });

  it('sends a double press once', async () => {
    await fillIn();
    // The handler is read once and called twice in the same tick, before a new render could
    // disable anything. Two presses one after the other wouldn't test that.
    const submit = screen.getByTestId('login-password').props.onSubmitEditing;
    await act(async () => void Promise.all([submit(), submit()]));

    await waitFor(() => expect(useAuthStore.getState().user?.id).toBe('alnoor-admin'));
    expect(await requestsTo('/auth/login')).toHaveLength(1);
  });

  it('shows the error of a code that has no field', async () => {
    await fillIn();
    // Puts a code into the store that fails the form's own check. The login screen has no input to
    // show that error at, so it must appear elsewhere, and the log below proves that nothing was
    // sent.
    await act(async () =>
      useInstituteStore.setState({ institute: { code: 'a', name: 'أ', logoPath: null, brandColor: null } }),
    );
    press('login-submit');

    expect(await screen.findByText(strings.login.tenantCodeRequired)).toBeOnTheScreen();
    expect(await requestsTo('/auth/login')).toHaveLength(0);
  });

  it('updates the stored name, logo and colour of the institute', async () => {
    const { code, ...known } = await fetchInstituteByCode('alnoor');
    // The code is right, but the name is outdated and the colour missing. Rendering alone, without
    // a press, has to bring in the current values.
    useInstituteStore.setState({ institute: { ...known, code, name: 'اسم قديم', brandColor: null } });
    renderInApp(<AuthNavigator />);

    expect(await screen.findByText('معهد النور')).toBeOnTheScreen();
    expect(useInstituteStore.getState().institute?.brandColor).toBe('#1d4ed8');
  });

  it('offers the other saved accounts, and says when a session has ended', async () => {
    await signInAs('teacher@alnoor.test');
    // The admin signs in last and is therefore the current account, which the login screen must
    // not offer. The teacher remains as a saved one.
    await signInAs('admin@alnoor.test');
    // Ends the teacher's session on the server only. The phone still lists the account and learns
    // of the end when it tries to switch.
    await institutes.revoke('alnoor-teacher');
    useAuthStore.getState().setAddingAccount(true);
    // Another institute is chosen now, and the saved account of the first one must still be
    // offered.
    useInstituteStore.setState({ institute: await fetchInstituteByCode('amal') });
    renderInApp(<AuthNavigator />);

    expect(screen.queryByTestId('login-saved-alnoor-admin')).toBeNull();
    press('login-saved-alnoor-teacher');
    expect(await screen.findByText(strings.accounts.switchFailed)).toBeOnTheScreen();
  });
});

it('does not navigate if the user went back while the code was being sent', async () => {
  renderInApp(<AuthNavigator />);
  fireEvent.press(screen.getByText(strings.login.forgotPassword));
  await screen.findByTestId('forgot-password-submit');
  type('forgot-password-tenant', 'alnoor');
  type('forgot-password-email', 'teacher@alnoor.test');
  // Keeps back the server's answer until answer() is called, which leaves time to go back in
  // between.
  const answer = await institutes.hold({ method: 'POST', path: '/auth/forgot-password' });
  press('forgot-password-submit');
  // Waits until the request is really on its way. Going back earlier would test a form that was
  // never sent.
  await waitFor(async () => expect(await requestsTo('/auth/forgot-password')).toHaveLength(1));

  press('header-back-button');
  await answer();
  // The 204 shows that the request succeeded, which is the case in which the screen would move on
  // to the confirmation.
  await waitFor(async () => expect((await requestsTo('/auth/forgot-password'))[0]?.status).toBe(204));
  // Gives an unwanted navigation 50 ms to happen. Without the pause, the checks below could pass
  // before it.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));

  expect(screen.getByTestId('login-submit')).toBeOnTheScreen();
  expect(screen.queryByText(strings.forgotPasswordSent.title)).toBeNull();
});
