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
    // Sessions need no cleanup, because each request looks up the account.
    person: ({ accounts }, { accountIds }) => ({ userAccounts: accounts.removeWhere(({ id }) => accountIds.has(id)) }),
  },
};
