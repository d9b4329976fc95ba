import { useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';

import { useSteadyCallback } from '../../core/useSteadyCallback';
import type { WindowProps } from './Window';

const DURATION_MS = 250;

const away = { fade: { opacity: 0 }, slide: { transform: 'translateY(100%)' } };
const here = { fade: { opacity: 1 }, slide: { transform: 'none' } };

/**
 * A dialog over the page that keeps the focus inside and gives it back. The platform's own opens as fast, but gives the
 * focus to its first field, which brings up a phone's keyboard. The browser's own would also mark the whole page beneath
 * as out of reach, which takes longer than to draw what most windows hold.
 */
export function Window({ visible, motion, label, onClose, children }: WindowProps) {
  const dialog = useRef<HTMLDivElement>(null);
  const opener = useRef(document.activeElement);
  const [gone, setGone] = useState(false);
  const close = useSteadyCallback(onClose);

  useLayoutEffect(() => {
    const element = dialog.current!;
    if (!visible) {
      const leaving = element.animate([here[motion], away[motion]], { duration: DURATION_MS, easing: 'ease-in' });
      leaving.onfinish = () => setGone(true);
      return () => leaving.cancel();
    }
    const focus = (other: Element | null) => (other as HTMLElement | null)?.focus({ preventScroll: true });
    let open = true;
    const coming = element.animate([away[motion], here[motion]], { duration: DURATION_MS, easing: 'ease-out' });
    // Once the window is painted: before, the browser would have to lay out the page for the focus alone.
    void coming.ready.then(() => {
      if (!open || element.contains(document.activeElement)) return;
      opener.current = document.activeElement;
      focus(element);
    });

    // Windows follow each other in the page, so what comes before this one is covered by it.
    const isCovered = (other: Node) => element.compareDocumentPosition(other) === Node.DOCUMENT_POSITION_PRECEDING;
    const keepFocus = ({ target }: FocusEvent) => isCovered(target as Node) && focus(element);
    const closeByKey = ({ key, isComposing }: KeyboardEvent) => {
      const windows = document.querySelectorAll('[aria-modal=true]');
      if (key === 'Escape' && !isComposing && windows[windows.length - 1] === element) close();
    };
    document.addEventListener('focusin', keepFocus);
    // Before the field that has the focus hears of it: a field keeps its keys to itself.
    document.addEventListener('keydown', closeByKey, true);
    return () => {
      document.removeEventListener('focusin', keepFocus);
      document.removeEventListener('keydown', closeByKey, true);
      open = false;
      // Only afterwards: React itself keeps the focus where it was while it draws.
      queueMicrotask(() => {
        const { activeElement } = document;
        if (activeElement === document.body || element.contains(activeElement)) focus(opener.current);
      });
    };
  }, [visible, motion, close]);

  if (gone) return null;
  return createPortal(
    <div
      ref={dialog}
      role="dialog"
      aria-modal={visible}
      aria-label={label}
      tabIndex={-1}
      // What holds the opener isn't pressed along.
      onClick={(event) => event.stopPropagation()}
      style={{ ...cover, pointerEvents: visible ? 'auto' : 'none' }}
    >
      {children}
    </div>,
    // Where React listens already: anywhere else it would first add some hundred listeners.
    document.getElementById('root')!,
  );
}

const cover = {
  display: 'flex',
  flexDirection: 'column',
  position: 'fixed',
  inset: 0,
  zIndex: 9999,
  outline: 'none',
} as const;
