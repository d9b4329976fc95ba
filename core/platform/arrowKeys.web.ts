import { type KeyboardEvent, type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';

const buttonsOf = (group: HTMLElement) =>
  Array.from(group.querySelectorAll<HTMLElement>('[tabindex]:not([aria-disabled="true"])'));

/** Roving tabindex: the group is a single tab stop, at this button. */
const stopAt = (buttons: HTMLElement[], stop: HTMLElement | undefined) =>
  buttons.forEach((button) => (button.tabIndex = button === stop ? 0 : -1));

/** The arrow keys move the focus among the buttons inside a view that stand in rows of `columns`, from the right. */
export const arrowKeys = (columns: number, onMove?: (index: number) => void) => ({
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
    const steps: Record<string, number> = { ArrowLeft: 1, ArrowRight: -1, ArrowDown: columns, ArrowUp: -columns };
    const step = steps[event.key];
    if (!step) return;
    event.preventDefault();
    const buttons = buttonsOf(event.currentTarget);
    const from = buttons.indexOf(document.activeElement as HTMLElement);
    const next = buttons[from + step];
    if (!next) return;
    stopAt(buttons, next);
    next.focus();
    onMove?.(from + step);
  },
});

/** Whether the tab key stops at this button of a group. */
export const tabStop = (isEntry: boolean) => ({ tabIndex: isEntry ? (0 as const) : (-1 as const) });

const CHOSEN = '[aria-checked="true"], [aria-selected="true"], [aria-pressed="true"], [aria-current="true"]';

/** Roving tabindex for a row or column of choices: Tab stops at the chosen one, the arrow keys move among them. */
export function useChoiceKeys() {
  const group = useRef<HTMLElement>(null);
  useEffect(() => {
    const buttons = buttonsOf(group.current!);
    const focused = buttons.find((button) => button === document.activeElement);
    stopAt(buttons, focused ?? buttons.find((button) => button.matches(CHOSEN)) ?? buttons[0]);
  });
  return { ref: group as unknown as RefObject<View>, ...arrowKeys(1) };
}

/** For a view with a search field and the choices that it finds: Enter and the arrow down lead from the field to them. */
export const searchKeys = {
  onKeyDownCapture: (event: KeyboardEvent<HTMLElement>) => {
    const isToResults = event.key === 'Enter' || event.key === 'ArrowDown';
    if (!isToResults || !(event.target instanceof HTMLInputElement)) return;
    event.preventDefault();
    event.currentTarget.querySelector<HTMLElement>('[role="radio"][tabindex="0"], [role="checkbox"]')?.focus();
  },
};
