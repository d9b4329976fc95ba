import { create } from 'zustand';

import type { SavedAccount, SignedInUser } from './records';

type AuthState = {
  /** Null while nobody is signed in. */
  user: SignedInUser | null;
  /** True until the sign-in of the last run has been restored, or not. */
  isLoading: boolean;
  /** True from the moment that the phone turned out to hold a sign-in, about which the server is asked then. */
  holdsSignIn: boolean;
  /** Copies of what secure storage holds. */
  accounts: SavedAccount[];
  activeAccountId: string | null;
  /** Someone signs in to one more account while staying signed in. */
  addingAccount: boolean;
  /** The signed-in person has left, but stays on show until it is settled who comes next. */
  isLeaving: boolean;
  /** Nobody is signed in because the saved account that someone went over to must be signed in to again. */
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

/** Who is on show now; while a request is under way somebody else can take over. */
export const shownUserId = () => useAuthStore.getState().user?.id;
