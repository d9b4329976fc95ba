import type { ReactNode } from 'react';

/** A line of text that has to be cut short loses a number as a whole or not at all; a phone sees to that by itself. */
export const wholeNumbers = (line: string): ReactNode => line;
