import type { IconName } from '../icons';

/** Names of the outline icon font, which some tabs are declared with, and the kit's drawing for each. */
const DRAWN_FOR = {
  'speedometer-outline': 'gauge',
  'grid-outline': 'grid',
  'people-outline': 'users',
  'calendar-outline': 'calendar',
  'home-outline': 'home',
  'school-outline': 'cap',
  'clipboard-outline': 'clipboard',
  'wallet-outline': 'wallet',
  'cash-outline': 'cash',
  'person-add-outline': 'userPlus',
  'swap-horizontal-outline': 'swap',
  'bar-chart-outline': 'chart',
  'person-outline': 'user',
  'document-text-outline': 'file',
  'documents-outline': 'file',
  'folder-open-outline': 'file',
  'archive-outline': 'box',
} satisfies Record<string, IconName>;

type OutlineName = keyof typeof DRAWN_FOR;

export type TabIcon = IconName | OutlineName;

export const tabIcon = (name: TabIcon = 'grid'): IconName =>
  name in DRAWN_FOR ? DRAWN_FOR[name as OutlineName] : (name as IconName);
