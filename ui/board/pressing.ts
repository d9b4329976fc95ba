import type { MouseEvent as ReactMouseEvent, PointerEvent } from 'react';

/** Delays the pressed look, so that buttons don't flash while someone scrolls. */
const DELAY_MS = 50;
const LONG_PRESS_MS = 300;
/** A finger is never quite still. Moving farther than this cancels the long press. */
const SLIP_PX = 10;

let lastDown: Event | undefined;

/** Shows a button as pressed while a finger is on it, and detects long presses, whose click is then suppressed. */
export function pressIn(down: PointerEvent<HTMLElement>, show: (pressed: boolean) => void, onLongPress?: () => void) {
  const { nativeEvent, currentTarget: button, clientX, clientY } = down;
  // With nested buttons the event reaches the innermost one first, and only that one is pressed.
  if (nativeEvent === lastDown || nativeEvent.button !== 0) return;
  lastDown = nativeEvent;

  const gesture = new AbortController();
  const { signal } = gesture;
  const look = setTimeout(show, DELAY_MS, true);
  const lift = () => {
    clearTimeout(look);
    clearTimeout(long);
    show(false);
    // The click event fires after `pointerup`, and the listener that suppresses it must still be there.
    setTimeout(() => gesture.abort());
  };
  const long = setTimeout(() => {
    if (!onLongPress) return;
    button.addEventListener('click', drop, { capture: true, signal });
    show(false);
    onLongPress();
  }, DELAY_MS + LONG_PRESS_MS);

  for (const end of ['pointerup', 'pointercancel']) window.addEventListener(end, lift, { signal });
  button.addEventListener('pointerleave', lift, { signal });
  const slip = (move: MouseEvent) => Math.hypot(move.clientX - clientX, move.clientY - clientY) > SLIP_PX && lift();
  button.addEventListener('pointermove', slip, { signal });
  // Mobile browsers open their own context menu on a long press.
  if (onLongPress) button.addEventListener('contextmenu', drop, { signal });
}

function drop(event: Event) {
  event.preventDefault();
  event.stopPropagation();
}

/**
 * Whether the context menu was requested by the menu key or Shift+F10, which stand in for a long press. A right click
 * still opens the browser's own menu.
 */
export function isMenuKey({ button, nativeEvent, currentTarget }: ReactMouseEvent) {
  const { pointerType } = nativeEvent as globalThis.PointerEvent;
  return button !== 2 && pointerType !== 'touch' && currentTarget === document.activeElement;
}
