import { create } from 'zustand';

import type { SavedAccount, SignedInUser } from './records';

type AuthState = {
  /** Null while nobody is signed in. */
  user: SignedInUser | null;
  /** True until the saved session has been restored or turned out to be invalid. */
  isLoading: boolean;
  /** True once a saved session was found, even before the server has confirmed it. */
  holdsSignIn: boolean;
  /** Copies of what secure storage holds. */
  accounts: SavedAccount[];
  activeAccountId: string | null;
  /** True while a signed-in user signs in to one more account. */
  addingAccount: boolean;
  /** The user has signed out, but their screens stay until it is known which account comes next. */
  isLeaving: boolean;
  /** The sign-in screen is shown because the session of the account that the user switched to has ended. */
  wantedSessionEnded: boolean;
};

type AuthActions = {
  setUser: (user: SignedInUser | null) => void;
  setLoading: (isLoading: boolean) => void;
  setAddingAccount: (addingAccount: boolean) => void;
  clear: () => void;
};

export const useAuthStore = create<AuthState & AuthActions>()((set) => ({
  user: null,
  isLoading: true,
  holdsSignIn: false,
  accounts: [],
  activeAccountId: null,
  addingAccount: false,
  isLeaving: false,
  wantedSessionEnded: false,
  setUser: (user) => set({ user }),
  setLoading: (isLoading) => set({ isLoading }),
  setAddingAccount: (addingAccount) => set({ addingAccount }),
  clear: () => set({ user: null, activeAccountId: null, addingAccount: false, isLeaving: false }),
}));

/** The current user's id. Compare it before and after a request, because the account can change in between. */
export const shownUserId = () => useAuthStore.getState().user?.id;
