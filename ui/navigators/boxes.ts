import type { CSSProperties } from 'react';

/** Fills what its parent leaves free. */
export const column: CSSProperties = {
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minHeight: 0,
};

/** Lies over its whole parent. */
export const cover: CSSProperties = { position: 'absolute', inset: 0, display: 'flex', flexDirection: 'column' };
