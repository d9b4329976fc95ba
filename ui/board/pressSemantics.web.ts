import type { KeyboardEvent } from 'react';
import type { Role } from 'react-native';

interface Pressed {
  role: Role;
  selected?: boolean;
  press?: () => void;
}

/**
 * Asked for a button, the platform makes a button element, and a browser allows none inside another: but a row that is
 * pressed may hold one. So the role is written onto a plain element.
 */
const asButton = (element: unknown) => (element as HTMLElement | null)?.setAttribute('role', 'button');

export function pressSemantics({ role, selected, press }: Pressed) {
  if (role === 'button') return { ref: asButton, 'aria-pressed': selected };
  // Of other roles the platform's pressable answers no space bar, and links not even the enter key.
  const key = role === 'link' ? 'Enter' : ' ';
  return {
    role,
    'aria-selected': selected,
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== key || event.target !== event.currentTarget) return;
      event.preventDefault();
      if (!event.repeat) press?.();
    },
  };
}
