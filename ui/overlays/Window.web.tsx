import { useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';

import { useStableCallback } from '../../core/useStableCallback';
import type { WindowProps } from './Window';

const DURATION_MS = 250;

const TAB_STOP = '[tabindex="0"], input, textarea';

const away = { fade: { opacity: 0 }, slide: { transform: 'translateY(100%)' } };
const here = { fade: { opacity: 1 }, slide: { transform: 'none' } };

/**
 * A modal dialog with a focus trap, which returns the focus when it closes. react-native-web's Modal opens as fast, but
 * focuses its first field, which brings up a phone's keyboard. The browser's `<dialog>` makes the whole page beneath
 * inert, which takes longer than rendering what most windows hold.
 */
export function Window({ visible, motion, label, description, onClose, children }: WindowProps) {
  const dialog = useRef<HTMLDivElement>(null);
  const end = useRef<HTMLDivElement>(null);
  const opener = useRef(document.activeElement);
  const [gone, setGone] = useState(false);
  const close = useStableCallback(onClose);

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
    // Focusing before the first paint would force an extra layout of the page.
    void coming.ready.then(() => {
      if (!open || element.contains(document.activeElement)) return;
      opener.current = document.activeElement;
      focus(element);
    });

    // Newer windows come later in the document, so this one covers whatever precedes it.
    const isCovered = (other: Node) => element.compareDocumentPosition(other) === Node.DOCUMENT_POSITION_PRECEDING;
    const keepFocus = ({ target }: FocusEvent) => isCovered(target as Node) && focus(element);
    const handleKey = ({ key, shiftKey, isComposing }: KeyboardEvent) => {
      const windows = document.querySelectorAll('[aria-modal=true]');
      if (isComposing || windows[windows.length - 1] !== element) return;
      if (key === 'Escape') close();
      // Going back from the first control, the browser would scroll the page beneath to its last one.
      const isAtStart = [element, element.querySelector(TAB_STOP)].includes(document.activeElement as HTMLElement);
      if (key === 'Tab' && shiftKey && isAtStart) focus(end.current);
    };
    document.addEventListener('focusin', keepFocus);
    // In the capture phase, because text fields stop the propagation of their key events.
    document.addEventListener('keydown', handleKey, true);
    return () => {
      document.removeEventListener('focusin', keepFocus);
      document.removeEventListener('keydown', handleKey, true);
      open = false;
      // Deferred until after React's commit, which ends by restoring the previous focus.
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
      aria-description={description || undefined}
      tabIndex={-1}
      // React events bubble through portals: a click in here would also press whatever renders the window.
      onClick={(event) => event.stopPropagation()}
      style={{ ...cover, pointerEvents: visible ? 'auto' : 'none' }}
    >
      {children}
      <div ref={end} tabIndex={-1} />
    </div>,
    // React adds some hundred event listeners to a new portal container; the root has them already.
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
