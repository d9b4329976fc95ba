import type { KeyboardEvent } from 'react';
import type { Role } from 'react-native';

interface Pressed {
  role: Role;
  selected?: boolean;
  press?: () => void;
}

/**
 * In a browser a chosen button is "pressed", not "selected"; and its pressables answer the space bar only as buttons, and
 * no key at all as links.
 */
export function pressSemantics({ role, selected, press }: Pressed) {
  if (role === 'button') return { role, 'aria-pressed': selected };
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
