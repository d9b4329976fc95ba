/*
 * Adds no records: `addMessages` takes an institute and leaves it unchanged.
 */
import type { Institute } from './records';

export function addMessages(_alnoor: Institute): void {}
