/*
 * Draws the month as one CSS grid of native buttons, after a row of weekday names. The days share
 * three looks, closed, marked and plain, made before the loop. The grid itself listens for clicks,
 * keys and presses, and openDayOf leads from the element that was hit to its button, whose value
 * is the date handed to onPick.
 */
import type { KeyboardEventHandler, PointerEvent, RefObject } from 'react';
import { StyleSheet } from 'react-native';

import { formatChalkDate } from '../../core/dates';
import { useLook } from '../../core/platform/useLook';
import { font, typeset } from '../../core/text/fonts';
import { alpha } from '../../core/theme/color';
import { theme } from '../../core/theme/engine';
import { pressIn } from '../board/pressing';
import { useFocusHeir } from '../overlays';
import { arrowKeys } from './arrowKeys';
import { describeWeeks } from './calendarDays';
import { DayMark } from './DayMark';
import {
  DAY_HEIGHT,
  DAY_TEXT,
  HEADER_HEIGHT,
  SHORT_DAY_NAMES,
  WEEKDAY_TEXT,
  type MonthGridProps,
} from './monthGridParts';

/** A month is forty buttons: as plain elements that share their looks, they don't hold up the browser of a cheap phone. */
export function MonthGrid({ shown, value, range, onPick }: MonthGridProps) {
  const { ink, ink3 } = theme();
  const weekday = useLook([styles.weekday, typeset(WEEKDAY_TEXT), { color: ink3 }]);
  const number = [styles.day, typeset(DAY_TEXT)];
  const plain = useLook(number);
  const marked = useLook([number, font(700, 'display')]);
  // The paleness lies in the text colour; opacity on the button would fade a mark drawn inside it
  // as well.
  const closed = useLook([number, styles.closed, { color: alpha(ink3, 0.35) }]);
  const { onKeyDown: moveByKey } = arrowKeys(7) as { onKeyDown: KeyboardEventHandler };
  const focusHeir = useFocusHeir() as RefObject<any> | undefined;
  return (
    <div
      ref={focusHeir}
      {...useLook([styles.grid, { color: ink }])}
      onKeyDown={moveByKey}
      onPointerDown={fadeUnderFinger}
      onClick={({ target }) => {
        const day = openDayOf(target);
        if (day) onPick(day.value);
      }}
    >
      {SHORT_DAY_NAMES.map((name) => (
        <div key={name} {...weekday}>
          {name}
        </div>
      ))}
      {describeWeeks(shown, value, range).flatMap((week, row) =>
        week.map((day, column) => {
          // The blank keeps the days after it in their weekday's column. Its key needs the row
          // too: the weeks end up in one flat list, where column 6 of the first and of the last
          // week would clash.
          if (!day) return <div key={`${row} ${column}`} />;
          // A closed day can be marked as well: it takes the closed look but still draws its mark.
          const isMarked = day.selected || day.today;
          return (
            <button
              key={day.day}
              {...(day.disabled ? closed : isMarked ? marked : plain)}
              value={day.day}
              aria-label={formatChalkDate(day.day)}
              aria-pressed={day.selected}
              aria-disabled={day.disabled || undefined}
              tabIndex={day.entry ? 0 : -1}
              data-testid={`cal-day-${day.day}`}
            >
              {isMarked ? [<DayMark key="mark" {...day} />, day.number] : day.number}
            </button>
          );
        }),
      )}
    </div>
  );
}

/**
 * Gives null for weekday names, blanks and closed days. An open day must carry no aria-disabled at
 * all, since even the value false would fail this selector.
 */
const openDayOf = (target: EventTarget) =>
  (target as HTMLElement).closest<HTMLButtonElement>('button:not([aria-disabled])');

function fadeUnderFinger(event: PointerEvent<HTMLElement>) {
  const day = openDayOf(event.target);
  // The callback holds on to the button that was pressed first, so the fade is lifted from that
  // one wherever the pointer has gone since.
  if (day) pressIn(event, (pressed) => (day.style.opacity = pressed ? '0.7' : ''));
}

/**
 * In a day, position and zIndex 0 open a stacking context, so layers inside it are stacked among
 * themselves and can't slip behind the grid.
 */
const styles = StyleSheet.create({
  grid: { display: 'grid', gridTemplateColumns: 'repeat(7, minmax(0, 1fr))' },
  weekday: { height: HEADER_HEIGHT, fontFamily: 'System', textAlign: 'center', whiteSpace: 'nowrap' },
  day: {
    position: 'relative',
    zIndex: 0,
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    height: DAY_HEIGHT,
    padding: 0,
    borderWidth: 0,
    backgroundColor: 'transparent',
    color: 'inherit',
    fontFamily: 'System',
    cursor: 'pointer',
    touchAction: 'manipulation',
    userSelect: 'none',
  },
  closed: { cursor: 'default' },
} as Record<string, object>);
