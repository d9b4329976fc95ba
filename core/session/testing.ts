import { queryClient } from '../queryClient';
import { phone } from '../storage/testing';
import { useNewsStore } from '../writes/news';
import { inMemory } from '../writes/sentRequests';
import { authOperations } from './operations';
import { useAuthStore } from './store';

/** Resets storage, cache and session before each test of the file. */
export function startWithNewPhone() {
  beforeEach(() => {
    phone.values.clear();
    queryClient.clear();
    inMemory.clear();
    useNewsStore.setState(useNewsStore.getInitialState());
    useAuthStore.setState(useAuthStore.getInitialState());
  });
  // Otherwise the cache's garbage collection would keep the process alive.
  afterAll(() => queryClient.clear());
}

/** Signs in one of the sample people: "admin@alnoor.test" belongs to the institute "alnoor". */
export const signInAs = (email: string) =>
  authOperations.login({ tenantCode: /@(\w+)/.exec(email)?.[1] ?? '', identifier: email, password: 'sample-pass' });
