import { clamp } from '../../core/clamp';

/** A share as it can be drawn: 0 to 100, and 0 for what is no number. */
export const clampPercent = (pct: number | null | undefined) => (Number.isFinite(pct) ? clamp(pct!, 0, 100) : 0);
