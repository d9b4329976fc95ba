import { useEffect, useState } from 'react';

/**
 * Gives the focus back to where it was when the window around it goes away. The platform does so too, but not for a
 * window whose own input takes the focus at once: it looks too late to see where the focus came from.
 */
export function FocusReturn() {
  const [opener] = useState(() => document.activeElement);
  useEffect(
    () => () => {
      if (opener instanceof HTMLElement && opener.isConnected) opener.focus();
    },
    [opener],
  );
  return null;
}
