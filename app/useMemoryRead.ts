import { useEffect } from 'react';

import { useInstituteStore } from '../core/institute/store';
import { useAuthStore } from '../core/session/store';
import { useThemeModeStore } from '../core/theme/lookStore';

/** False until the phone has told what it remembers: whatever was drawn before would be replaced after a moment. */
export function useMemoryRead() {
  useEffect(() => {
    void useInstituteStore.getState().hydrate();
    void useThemeModeStore.getState().hydrate();
  }, []);
  const instituteRead = useInstituteStore((state) => state.hydrated);
  const lookRead = useThemeModeStore((state) => state.hydrated);
  const signInRead = useAuthStore(({ isLoading, holdsSignIn }) => holdsSignIn || !isLoading);
  return instituteRead && lookRead && signInRead;
}
