import { createSearchMatcher } from '../../core/text/search';
import type { DeviceUserMapping } from './records';

/** In display order. */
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

/** The links that match the filter and whose name or number contains the search text. */
export function findLinks(links: DeviceUserMapping[], key: LinkFilter, search: string): DeviceUserMapping[] {
  const isFound = createSearchMatcher(search);
  return links.filter((link) => matchesFilter(link, key) && isFound(`${link.displayName ?? ''} ${link.devicePin}`));
}
