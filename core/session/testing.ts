import { queryClient } from '../queryClient';
import { phone } from '../storage/testing';
import { lost } from '../useWrite';
import { authOperations } from './operations';
import { useAuthStore } from './store';

/** Each test of the file begins on a phone that nobody has signed in on. */
export function startWithNewPhone() {
  beforeEach(() => {
    phone.values.clear();
    queryClient.clear();
    lost.clear();
    useAuthStore.setState(useAuthStore.getInitialState());
  });
  // Records wait some minutes to be forgotten, and keep the process from ending.
  afterAll(() => queryClient.clear());
}

/** Signs in one of the sample people: "admin@alnoor.test" belongs to the institute "alnoor". */
export const signInAs = (email: string) =>
  authOperations.login({ tenantCode: /@(\w+)/.exec(email)?.[1] ?? '', identifier: email, password: 'sample-pass' });
