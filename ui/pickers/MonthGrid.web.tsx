import type { KeyboardEventHandler, PointerEvent, RefObject } from 'react';
import { StyleSheet } from 'react-native';

import { useLook } from '../../core/platform/useLook';
import { font, typeset } from '../../core/text/fonts';
import { alpha } from '../../core/theme/color';
import { theme } from '../../core/theme/engine';
import { clickByKey, pressIn } from '../board/pressing';
import { useFocusHeir } from '../overlays';
import { arrowKeys } from './arrowKeys';
import { describeWeeks, formatChalkDate } from './calendarDays';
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
  const plain = useLook([number, { color: ink }]);
  const marked = useLook([number, font(700, 'display'), { color: ink }]);
  const closed = useLook([number, styles.closed, { color: alpha(ink3, 0.35) }]);
  const { onKeyDown: moveByKey } = arrowKeys(7) as { onKeyDown: KeyboardEventHandler };
  const focusHeir = useFocusHeir() as RefObject<any> | undefined;
  return (
    <div
      ref={focusHeir}
      {...useLook(styles.grid)}
      onKeyDown={(event) => {
        moveByKey(event);
        clickByKey(event);
      }}
      onPointerDown={fadeUnderFinger}
    >
      {SHORT_DAY_NAMES.map((name) => (
        <div key={name} {...weekday}>
          {name}
        </div>
      ))}
      {describeWeeks(shown, value, range).flatMap((week, row) =>
        week.map((day, column) =>
          day ? (
            <div
              key={day.day}
              {...(day.disabled ? closed : day.selected || day.today ? marked : plain)}
              role="button"
              aria-label={formatChalkDate(day.day)}
              aria-pressed={day.selected}
              aria-disabled={day.disabled || undefined}
              tabIndex={day.entry ? 0 : -1}
              data-testid={`cal-day-${day.day}`}
              onClick={day.disabled ? undefined : () => onPick(day.day)}
            >
              <DayMark {...day} />
              {day.number}
            </div>
          ) : (
            <div key={`${row} ${column}`} />
          ),
        ),
      )}
    </div>
  );
}

function fadeUnderFinger(event: PointerEvent<HTMLElement>) {
  const day = (event.target as HTMLElement).closest<HTMLElement>('[role=button]:not([aria-disabled])');
  if (day) pressIn(event, (pressed) => (day.style.opacity = pressed ? '0.7' : ''));
}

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
    fontFamily: 'System',
    cursor: 'pointer',
    touchAction: 'manipulation',
    userSelect: 'none',
  },
  closed: { cursor: 'default' },
} as Record<string, object>);
