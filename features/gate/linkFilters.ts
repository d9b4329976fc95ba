import { holdsWords } from '../../core/text/search';
import type { DeviceUserMapping } from './records';

/** In the order of their chips. */
export const LINK_FILTERS = [
  { key: 'ALL', label: 'الكل' },
  { key: 'STUDENT', label: 'الطلاب' },
  { key: 'STAFF', label: 'المعلّمون' },
  { key: 'INACTIVE', label: 'المعطَّلون' },
] as const;

export type LinkFilter = (typeof LINK_FILTERS)[number]['key'];

export function matchesFilter({ subjectType, isActive }: DeviceUserMapping, key: LinkFilter): boolean {
  if (key === 'INACTIVE') return !isActive;
  return key === 'ALL' || (subjectType === 'STAFF') === (key === 'STAFF');
}

/** The links of this filter whose name or number holds what was typed. */
export function findLinks(links: DeviceUserMapping[], key: LinkFilter, search: string): DeviceUserMapping[] {
  const isFound = holdsWords(search);
  return links.filter((link) => matchesFilter(link, key) && isFound(`${link.displayName ?? ''} ${link.devicePin}`));
}
