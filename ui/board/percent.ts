import { clamp } from '../../core/clamp';

/** Limits a percentage to 0–100; anything but a finite number counts as 0. */
export const clampPercent = (pct: number | null | undefined) => (Number.isFinite(pct) ? clamp(pct!, 0, 100) : 0);
