import type { KeyboardEvent } from 'react';

/** Enter and Space press an element with the role of a button, Enter one of a link, as with native ones. */
export function clickByKey(event: KeyboardEvent<HTMLElement>, role?: string) {
  const isMeant =
    event.target === event.currentTarget && (event.key === 'Enter' || (event.key === ' ' && role !== 'link'));
  if (!isMeant) return;
  event.preventDefault();
  if (!event.repeat) event.currentTarget.click();
}
