import { classOf } from '../../core/platform/useLook';
import type { CanvasProps } from './ChalkCanvas';

const cover = classOf({ position: 'absolute', inset: 0, pointerEvents: 'none' });

/** A browser's drawing covers its parent without a view around it. */
export const ChalkCanvas = ({ w, h, children }: CanvasProps) => (
  <svg aria-hidden width={w} height={h} className={cover}>
    {children}
  </svg>
);
