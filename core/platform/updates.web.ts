import type { UpdateService } from './updates';

/** A browser loads the newest app by itself. */
export const loadUpdates = (): UpdateService | null => null;
