import { useEffect, useEffectEvent } from 'react';

import type { AcademicYear } from '../../records';
import { activeYearOf } from '../../rules';
import { useSetViewedYear, useViewedYearId } from '../../viewedYear';

const OFFERED = 4;

export const newestFirst = (years: AcademicYear[] = []) =>
  [...years].sort((a, b) => b.startDate.localeCompare(a.startDate));

/** The viewed year, or the active one when none is; a year that is gone gives way to the newest. */
export const shownYearOf = (years: AcademicYear[], viewedId: string | undefined): AcademicYear | undefined =>
  (viewedId ? years.find(({ id }) => id === viewedId) : activeYearOf(years)) ?? years[0];

/** The years to switch between: the newest, and the shown one however old it is. */
export function offeredYears(years: AcademicYear[], shown: AcademicYear | undefined): AcademicYear[] {
  const newest = years.slice(0, OFFERED);
  return !shown || newest.includes(shown) ? newest : [...newest, shown];
}

/**
 * The year on show, newest years given first, and how to show another. The viewed year follows it, so that the lists of
 * other screens are of the same year.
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

  // After the one above: whoever asks for a year gets it, also where another one would be shown.
  const showAsked = useEffectEvent(() => show(askedId));
  useEffect(() => showAsked(), [askedId, years.length]);

  return [shown, show] as const;
}
