/*
 * Draws a choice of a grid as a div that acts as a button. A click and the Enter and Space keys
 * end in the same handler, so the check for a disabled cell stands in one place. Pointer events
 * fade the cell by writing its inline opacity, without a render.
 */
import type { CSSProperties, KeyboardEvent, PointerEvent } from 'react';
import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { textScale, typefaceFor } from '../../core/text/fonts';
import type { GridCellProps } from './GridCell';

/** Two plain elements: drawing a month of the kit's buttons and texts holds up the browser of a cheap phone. */
export function GridCell(props: GridCellProps) {
  const { text, label, selected, disabled, entry, onPress, style, textStyle, testID, children } = props;
  return (
    <div
      role="button"
      aria-label={label}
      aria-pressed={selected}
      aria-disabled={disabled}
      tabIndex={entry ? 0 : -1}
      data-testid={testID}
      onClick={(event) => {
        event.stopPropagation();
        if (!disabled) onPress();
      }}
      onKeyDown={clickByKey}
      {...(!disabled && fading)}
      style={{ ...box, cursor: disabled ? 'default' : 'pointer', ...asCss(style) }}
    >
      {children}
      <span style={{ ...words, ...asCss([textStyle, textScale(textStyle), typefaceFor(textStyle)]) }}>{text}</span>
    </div>
  );
}

function clickByKey(event: KeyboardEvent<HTMLElement>) {
  if (event.key !== 'Enter' && event.key !== ' ') return;
  event.preventDefault();
  event.stopPropagation();
  // A held key repeats its keydown, so only the first one clicks. The default is prevented for the
  // repeats too, or a held Space would scroll the page.
  if (!event.repeat) event.currentTarget.click();
}

const fadeTo = (opacity: string) => (event: PointerEvent<HTMLElement>) => {
  event.currentTarget.style.opacity = opacity;
};
/**
 * The empty string takes the inline opacity away again, also when a finger slides off without
 * lifting.
 */
const fading = { onPointerDown: fadeTo('0.7'), onPointerUp: fadeTo(''), onPointerLeave: fadeTo('') };

/** For the styles of a grid, whose words mean the same in a browser. */
const asCss = (style: StyleProp<TextStyle>) => StyleSheet.flatten(style) as CSSProperties;

const box = { position: 'relative', boxSizing: 'border-box', display: 'flex', touchAction: 'manipulation' } as const;
const words = { position: 'relative', whiteSpace: 'nowrap', fontFamily: 'system-ui' } as const;
