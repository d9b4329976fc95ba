import type { KeyboardEvent } from 'react';

/** The keys that press a browser's own buttons and links also press an element that only stands for one. */
export function clickByKey(event: KeyboardEvent<HTMLElement>, role?: string) {
  const isMeant =
    event.target === event.currentTarget && (event.key === 'Enter' || (event.key === ' ' && role !== 'link'));
  if (!isMeant) return;
  event.preventDefault();
  if (!event.repeat) event.currentTarget.click();
}
