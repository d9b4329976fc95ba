import { useEffect } from 'react';

import { announce } from './platform/announce';

/** Announces a text that comes up while the focus stays elsewhere, as in the field of a search that finds nothing. */
export function useAnnouncement(text: string | false | undefined) {
  useEffect(() => {
    if (text) announce(text);
  }, [text]);
}
