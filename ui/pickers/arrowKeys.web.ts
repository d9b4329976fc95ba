import type { KeyboardEvent } from 'react';

/** The arrow keys move the focus among the buttons inside a view that stand in rows of `columns`, from the right. */
export const arrowKeys = (columns: number, onMove?: (index: number) => void) => ({
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
    const steps: Record<string, number> = { ArrowLeft: 1, ArrowRight: -1, ArrowDown: columns, ArrowUp: -columns };
    const step = steps[event.key];
    if (!step) return;
    event.preventDefault();
    const buttons = Array.from(event.currentTarget.querySelectorAll<HTMLElement>('[tabindex]'));
    const from = buttons.indexOf(document.activeElement as HTMLElement);
    const next = buttons[from + step];
    if (!next) return;
    buttons[from]!.tabIndex = -1;
    next.tabIndex = 0;
    next.focus();
    onMove?.(from + step);
  },
});

/** The tab key stops once at the whole group, not at each of its buttons. */
export const tabStop = (isEntry: boolean) => ({ tabIndex: isEntry ? (0 as const) : (-1 as const) });
