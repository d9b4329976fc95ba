import * as SecureStore from 'expo-secure-store';

import { queryClient } from '../queryClient';
import { authOperations } from './operations';
import { useAuthStore } from './store';

/** What the phone's store holds in a test. */
export const phoneStore = (SecureStore as unknown as { values: Map<string, string> }).values;

/** Each test of the file begins on a phone that nobody has signed in on. */
export const startWithNewPhone = () =>
  beforeEach(() => {
    phoneStore.clear();
    queryClient.clear();
    useAuthStore.setState(useAuthStore.getInitialState());
  });

/** Signs in one of the sample people: "admin@alnoor.test" belongs to the institute "alnoor". */
export const signInAs = (email: string) =>
  authOperations.login({ tenantCode: /@(\w+)/.exec(email)?.[1] ?? '', identifier: email, password: 'sample-pass' });
