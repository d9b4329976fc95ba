import { useEffect } from 'react';

import { useInstituteStore } from '../core/institute/store';
import { useAuthStore } from '../core/session/store';
import { useThemeModeStore } from '../core/theme/lookStore';

/** Whether the stored settings and sign-in are loaded. Rendering earlier would show a wrong state for a moment. */
export function useStoredStateLoaded() {
  useEffect(() => {
    void useInstituteStore.getState().hydrate();
    void useThemeModeStore.getState().hydrate();
  }, []);
  const instituteRead = useInstituteStore((state) => state.hydrated);
  const lookRead = useThemeModeStore((state) => state.hydrated);
  const signInRead = useAuthStore(({ isLoading, holdsSignIn }) => holdsSignIn || !isLoading);
  return instituteRead && lookRead && signInRead;
}
