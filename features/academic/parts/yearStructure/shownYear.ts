import { useEffect, useEffectEvent } from 'react';

import type { AcademicYear } from '../../records';
import { activeYearOf } from '../../rules';
import { useSetViewedYear, useViewedYearId } from '../../viewedYear';

const NEWEST_OFFERED = 4;

export const newestFirst = (years: AcademicYear[] = []) =>
  [...years].sort((a, b) => b.startDate.localeCompare(a.startDate));

/** The viewed year, or else the active one. If that doesn't exist, it is the newest year. */
export const shownYearOf = (years: AcademicYear[], viewedId: string | undefined): AcademicYear | undefined =>
  (viewedId ? years.find(({ id }) => id === viewedId) : activeYearOf(years)) ?? years[0];

/** The years that the switch offers: the newest ones, and the shown one however old it is. */
export function offeredYears(years: AcademicYear[], shown: AcademicYear | undefined): AcademicYear[] {
  const newest = years.slice(0, NEWEST_OFFERED);
  return !shown || newest.includes(shown) ? newest : [...newest, shown];
}

/**
 * The year that the screen shows, and a function that shows another one. `years` must be sorted newest first. The
 * viewed year is updated to match, so that other screens list records of the same year.
 */
export function useShownYear(years: AcademicYear[], askedId: string | undefined) {
  const viewedId = useViewedYearId();
  const setViewedYear = useSetViewedYear();
  const shown = shownYearOf(years, viewedId);
  const show = (yearId?: string) => {
    const year = years.find(({ id }) => id === yearId);
    if (year) setViewedYear(year.isActive ? null : { id: year.id, name: year.name });
  };

  const followShown = useEffectEvent(() => show(shown?.id));
  const isFollowed = !shown || viewedId === (shown.isActive ? undefined : shown.id);
  useEffect(() => {
    if (!isFollowed) followShown();
  }, [isFollowed]);

  // Must run after the effect above, so that the year asked for wins over the one shown so far.
  const showAsked = useEffectEvent(() => show(askedId));
  useEffect(() => showAsked(), [askedId, years.length]);

  return [shown, show] as const;
}
