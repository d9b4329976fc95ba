/*
 * Drives the phone sign-in through the rendered navigator against a test server. Both tests go
 * through askForCode, which enters a number, waits for the code field and reads the sent code back
 * from the server. They then submit codes and look at the session store or at the messages on the
 * screen.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { fetchInstituteByCode } from '../../core/institute/api';
import { useInstituteStore } from '../../core/institute/store';
import { useAuthStore } from '../../core/session/store';
import { startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serverMessages, strings } from '../../core/text/strings';
import { serveInstitutes } from '../../server/testing/institute';
import { AuthNavigator } from './AuthNavigator';

// Jest hoists this call above the imports, so the navigator already loads with the flag on. The
// other flags keep their real values.
jest.mock('../../core/featureFlags', () => ({
  ...jest.requireActual('../../core/featureFlags'),
  FEATURE_OTP_LOGIN: true,
}));

const institutes = serveInstitutes();
startWithNewPhone();

const { otpVerify } = strings;
const type = async (testID: string, text: string) => fireEvent.changeText(await screen.findByTestId(testID), text);
const press = (testID: string) => fireEvent.press(screen.getByTestId(testID));

async function askForCode(localNumber: string) {
  const institute = await fetchInstituteByCode('alnoor');
  // Filled before the first render, so that the navigator starts with an institute.
  useInstituteStore.setState({ institute, hydrated: true });
  renderInApp(<AuthNavigator />);
  fireEvent.press(await screen.findByText(strings.login.usePhoneInstead));
  await type('phone-login-phone', localNumber);
  press('phone-login-submit');
  await screen.findByTestId('otp-verify-code');
  // The field takes the local digits, but the server is asked with the dial code: 991234567
  // becomes +963991234567.
  return institutes.codeSentTo(`+963${localNumber}`);
}

test('a phone and the code sent to it sign in, after a wrong code too', async () => {
  const code = await askForCode('991234567');
  // Guarantees a wrong code, even if the real one happens to be 000000.
  await type('otp-verify-code', code === '000000' ? '111111' : '000000');
  press('otp-verify-submit');
  await screen.findByText(otpVerify.invalidOrExpired);

  await type('otp-verify-code', code);
  press('otp-verify-submit');
  await waitFor(() => expect(useAuthStore.getState().user?.id).toBe('alnoor-teacher'));
});

test('a phone without an account is told whom to ask', async () => {
  await type('otp-verify-code', await askForCode('955555555'));
  press('otp-verify-submit');
  await screen.findByText(serverMessages.otpNoAccount);
  screen.getByText(otpVerify.noAccountHint);
});
