/*
 * Draws the marked month as one CSS grid of native buttons, with the weekday names as its first
 * row. The days carry no handlers of their own: clicks and keys bubble up to the grid, which finds
 * the button that was hit and reads the date from its value. The days share two looks for font and
 * measures, while the colours that differ from day to day are added inline.
 */
import type { CSSProperties, KeyboardEventHandler } from 'react';
import { StyleSheet } from 'react-native';

import { useLook } from '../../core/platform/useLook';
import { font, typeset } from '../../core/text/fonts';
import { theme } from '../../core/theme/engine';
import { arrowKeys } from './arrowKeys';
import {
  CELL_HEIGHT,
  DOT_SIZE,
  type MarkedDay,
  type MarkedMonthProps,
  numberOf,
  REST_DAY_TINT,
} from './markedMonthParts';

/** Forty buttons with their dots: as plain elements they don't hold up the browser of a cheap phone. */
export function MarkedMonth({ weekdays, weeks, onPick }: MarkedMonthProps) {
  const { ink3 } = theme();
  const weekday = useLook([styles.weekday, typeset({ fontSize: 11.5, lineHeight: 18 }), { color: ink3 }]);
  const number = [styles.cell, typeset({ fontSize: 14, lineHeight: 20 })];
  // The looks are made before the loop, because a hook can't be called once per day of a list
  // whose length may change.
  const plain = useLook(number);
  const marked = useLook([number, font(700, 'display')]);
  const { onKeyDown: moveByKey } = arrowKeys(7) as { onKeyDown: KeyboardEventHandler };
  // The borders between weeks are dropped here; the seven columns of the grid wrap the days into
  // rows again, which needs seven days in each week.
  const days = weeks.flat();
  const entry = days.find(({ selected }) => selected) ?? days.find(({ outside }) => !outside);
  return (
    <div
      {...useLook(styles.grid)}
      onKeyDown={moveByKey}
      onClick={({ target }) => {
        // A click may land on a dot or on the count, so the search climbs to the button around it.
        // In a gap or on an outside day it finds none, and nothing is picked.
        const day = (target as HTMLElement).closest<HTMLButtonElement>('button:not([aria-disabled])');
        if (day) onPick(day.value);
      }}
    >
      {weekdays.map((name) => (
        <div key={name} {...weekday}>
          {name}
        </div>
      ))}
      {days.map((day) => {
        const look = day.selected || day.today ? marked : plain;
        // For a day that can be picked aria-disabled is left out and not set to false: React would
        // write the false out, and the selector above asks only whether the attribute is there.
        return (
          <button
            key={day.day}
            className={look.className}
            style={{ ...look.style, ...groundOf(day) }}
            value={day.day}
            aria-label={day.label}
            aria-pressed={day.selected}
            aria-disabled={day.outside || undefined}
            tabIndex={day === entry ? 0 : -1}
            data-testid={`day-${day.day}`}
          >
            {numberOf(day)}
            <span style={dots}>
              {day.dots.map((color, index) => (
                <span key={index} style={{ ...dot, backgroundColor: day.selected ? 'currentColor' : color }} />
              ))}
              {day.more > 0 && <span style={more} data-testid={`more-${day.day}`}>{`+${day.more}`}</span>}
            </span>
          </button>
        );
      })}
    </div>
  );
}

/**
 * Outside days return early, without tint or border colour. For the others selection wins: a
 * selected rest day that is also today gets the primary ground and a transparent border.
 */
function groundOf({ outside, selected, today, restDay }: MarkedDay): CSSProperties {
  const { ink, ink3, primary, primaryText, onPrimary } = theme();
  if (outside) return { color: ink3, opacity: 0.5, cursor: 'default' };
  return {
    color: selected ? onPrimary : ink,
    backgroundColor: selected ? primary : restDay ? REST_DAY_TINT : 'transparent',
    borderColor: today && !selected ? primaryText : 'transparent',
  };
}

const dots: CSSProperties = { display: 'flex', alignItems: 'center', gap: 2, height: 10 };
const dot: CSSProperties = { width: DOT_SIZE, height: DOT_SIZE, borderRadius: '50%' };
const more: CSSProperties = { fontSize: 9, lineHeight: '10px' };

const styles = StyleSheet.create({
  grid: { display: 'grid', gridTemplateColumns: 'repeat(7, minmax(0, 1fr))', gap: 2 },
  weekday: { fontFamily: 'System', textAlign: 'center', whiteSpace: 'nowrap' },
  cell: {
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    height: CELL_HEIGHT,
    padding: 0,
    borderWidth: 1.5,
    borderStyle: 'solid',
    borderRadius: 10,
    fontFamily: 'System',
    cursor: 'pointer',
    touchAction: 'manipulation',
    userSelect: 'none',
  },
} as Record<string, object>);
