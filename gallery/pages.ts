/*
 * Maps a page name to a function that imports the page's module. Nothing is loaded until an entry
 * is called; the promise then yields the module, whose default export is the component to render.
 */
import type { ComponentType } from 'react';

/**
 * The same shape React.lazy takes, so a page module needs a default export.
 */
type Page = () => Promise<{ default: ComponentType }>;

/** One page per component family, loaded on demand. */
export const pages: Record<string, Page> = {
  // Paths are literal strings because bundlers find dynamic imports by reading the source, not by
  // running it.
  art: () => import('./art'),
  attendance: () => import('./attendance'),
  board: () => import('./board'),
  calendar: () => import('./calendar'),
  chalk: () => import('./chalk'),
  charts: () => import('./charts'),
  controls: () => import('./controls'),
  figures: () => import('./figures'),
  filter: () => import('./filter'),
  formkit: () => import('./formkit'),
  frames: () => import('./frames'),
  headers: () => import('./headers'),
  icons: () => import('./icons'),
  inputs: () => import('./inputs'),
  kit: () => import('./kit'),
  money: () => import('./money'),
  monthChart: () => import('./monthChart'),
  overlays: () => import('./overlays'),
  phone: () => import('./phone'),
  pickers: () => import('./pickers'),
  reports: () => import('./reports'),
  settings: () => import('./settings'),
  student: () => import('./student'),
  switches: () => import('./switches'),
  tabbar: () => import('./tabbar'),
  tokens: () => import('./tokens'),
  weekBoard: () => import('./weekBoard'),
};
