import type { KeyboardEvent } from 'react';
import type { Role } from 'react-native';

/** The browser's pressable answers the space bar only as a button, and no key at all as a link. */
export function activationKeys(role: Role, press: (() => void) | undefined) {
  if (!press || role === 'button') return {};
  const key = role === 'link' ? 'Enter' : ' ';
  return {
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== key || event.target !== event.currentTarget) return;
      event.preventDefault();
      if (!event.repeat) press();
    },
  };
}
