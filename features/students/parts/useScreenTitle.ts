import { useLayoutEffect } from 'react';

import { useAppNavigation } from '../../../core/navigation';

/** Sets the screen's title to a person's name. Without a name, the navigator's title stays. */
export function useScreenTitle(name: string | undefined) {
  const navigation = useAppNavigation();
  useLayoutEffect(() => {
    if (name) navigation.setOptions({ title: name });
  }, [navigation, name]);
}
