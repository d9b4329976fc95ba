import type { ComponentType } from 'react';

type Page = () => Promise<{ default: ComponentType }>;

/** One page a family of the design system; each is loaded only when it is looked at. */
export const pages: Record<string, Page> = {
  board: () => import('./board'),
  chalk: () => import('./chalk'),
  controls: () => import('./controls'),
  icons: () => import('./icons'),
};
