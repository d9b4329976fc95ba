import { useLayoutEffect } from 'react';

import { useAppNavigation } from '../../../core/navigation';

/** Titles the screen with a person's name; without one it keeps the title that its stack gave it. */
export function useScreenTitle(name: string | undefined) {
  const navigation = useAppNavigation();
  useLayoutEffect(() => {
    if (name) navigation.setOptions({ title: name });
  }, [navigation, name]);
}
