import type { MouseEvent as ReactMouseEvent, PointerEvent } from 'react';

/** A finger that only scrolls over a button doesn't press it in. */
const DELAY_MS = 50;
const LONG_PRESS_MS = 300;
/** A finger is never quite still. */
const SLIP_PX = 10;

let lastDown: Event | undefined;

/** Shows a button of a browser as pressed while a finger lies on it, and tells of a long press, which is no click. */
export function pressIn(down: PointerEvent<HTMLElement>, show: (pressed: boolean) => void, onLongPress?: () => void) {
  const { nativeEvent, currentTarget: button, clientX, clientY } = down;
  // Of buttons that lie inside each other, the innermost hears of it first.
  if (nativeEvent === lastDown || nativeEvent.button !== 0) return;
  lastDown = nativeEvent;

  const gesture = new AbortController();
  const { signal } = gesture;
  const look = setTimeout(show, DELAY_MS, true);
  const lift = () => {
    clearTimeout(look);
    clearTimeout(long);
    show(false);
    // The click that belongs to it is still to come.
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
  // A phone's browser answers a long press with a menu of its own.
  if (onLongPress) button.addEventListener('contextmenu', drop, { signal });
}

function drop(event: Event) {
  event.preventDefault();
  event.stopPropagation();
}

/**
 * Whether the menu key or Shift+F10 asks for a button's menu, which is what a long press opens. A right click still
 * brings the browser's own.
 */
export function isMenuKey({ button, nativeEvent, currentTarget }: ReactMouseEvent) {
  const { pointerType } = nativeEvent as globalThis.PointerEvent;
  return button !== 2 && pointerType !== 'touch' && currentTarget === document.activeElement;
}
