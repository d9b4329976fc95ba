/*
 * Gives the colours for drawing a board, picked by the theme's mode: a chalkboard in dark mode, a
 * marker board otherwise. Both builders fill the same set, so drawing code needs no colours of its
 * own for either board.
 */
import { alpha } from '../../core/theme/color';
import { theme, themeMode } from '../../core/theme/engine';
import { CHALK, MARKER } from '../../core/theme/looks';

/** Colours of the board's frame, ledge, eraser and tape. */
export interface BoardKit {
  /** True on the marker board, false on the chalkboard. */
  marker: boolean;
  /** Stops of the frame's gradient, from top to bottom. */
  frame: readonly [string, string, string];
  /**
   * Lighter than the gradient's first stop on both boards, as `frameEdgeBottom` is darker than its
   * last.
   */
  frameEdgeTop: string;
  frameEdgeBottom: string;
  frameGrain: string;
  frameInk: string;
  /**
   * The same colour as `writing` on both boards.
   */
  frameInkActive: string;
  writing: string;
  tool: string;
  wipe: string;
  /**
   * Full chalk on the chalkboard, but only a faint trace of marker on the other.
   */
  dust: string;
  eraserTop: string;
  eraserTopEdge: string;
  eraserFace: string;
  eraserFaceDust: string;
  tape: string;
}

/**
 * Reads the mode at each call, so a kit that is kept goes stale when the theme changes.
 */
export function boardKit(): BoardKit {
  return themeMode() === 'dark' ? chalkboard() : markerBoard();
}

/**
 * The tool and the eraser's top follow the theme's primary colours.
 */
function markerBoard(): BoardKit {
  const { primary, primaryStrong } = theme();
  return {
    marker: true,
    frame: ['#f1f3f5', '#d5dade', '#b9c0c6'],
    frameEdgeTop: '#ffffff',
    frameEdgeBottom: '#9aa2a9',
    frameGrain: 'rgba(60,70,80,0.18)',
    frameInk: 'rgba(29,34,38,0.55)',
    frameInkActive: MARKER,
    writing: MARKER,
    tool: primary,
    wipe: alpha(MARKER, 0.045),
    dust: alpha(MARKER, 0.18),
    eraserTop: primary,
    eraserTopEdge: primaryStrong,
    eraserFace: '#e3e6e9',
    eraserFaceDust: alpha(MARKER, 0.25),
    tape: alpha(MARKER, 0.12),
  };
}

function chalkboard(): BoardKit {
  return {
    marker: false,
    frame: ['#8a6240', '#6a472b', '#573a22'],
    frameEdgeTop: '#a57b55',
    frameEdgeBottom: '#3f2916',
    frameGrain: 'rgba(40,24,10,0.28)',
    frameInk: 'rgba(246,234,214,0.62)',
    frameInkActive: CHALK,
    writing: CHALK,
    tool: CHALK,
    wipe: alpha(CHALK, 0.08),
    dust: CHALK,
    eraserTop: '#b98a5c',
    eraserTopEdge: '#8a6240',
    eraserFace: '#34383d',
    eraserFaceDust: alpha(CHALK, 0.35),
    tape: alpha(CHALK, 0.55),
  };
}
