import type { Feature } from '../institute';
import { instituteRoutes } from './institutes';
import { accountRecords } from './records';
import { samples } from './sample';
import { signInRoutes } from './signIn';
import { userRoutes } from './users';

/** Who signs in, and to which institute. */
export const accounts: Feature = {
  records: accountRecords,
  routes: [signInRoutes, userRoutes, instituteRoutes],
  samples,
  removes: {
    // Their sessions end with the account, which is looked at each time.
    person: ({ accounts }, { accountIds }) => ({ userAccounts: accounts.removeWhere(({ id }) => accountIds.has(id)) }),
  },
};
