import type { PagedList } from './records';

/**
 * The `placeholderData` of a list: the rows of the former page or filter stay until the new ones have come. An empty list
 * doesn't: it would say "nothing found" of a search that is still under way, and people would enter the record again.
 */
export const keepPreviousRows = <List extends Pick<PagedList<unknown>, 'data'>>(previous: List | undefined) =>
  previous?.data?.length ? previous : undefined;
