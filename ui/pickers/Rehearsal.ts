import type { ReactNode } from 'react';

/** A phone's app arrives compiled: its first run is as fast as the next. */
export const Rehearsal = (_props: { children: ReactNode }) => null;
