import type { CanvasProps } from './ChalkCanvas';

const cover = { position: 'absolute', top: 0, insetInlineStart: 0, pointerEvents: 'none' } as const;

/** A browser's drawing covers its parent without a view around it. */
export const ChalkCanvas = ({ w, h, children }: CanvasProps) => (
  <svg aria-hidden width={w} height={h} style={cover}>
    {children}
  </svg>
);
