import { dayOf } from '../../../../core/dates';
import { useAcademicYears } from '../../../academic/queries';
import { useViewedYearId } from '../../../academic/viewedYear';

/**
 * The year that is being browsed, if students can be enrolled in it already: one that begins after the active year.
 * Undefined for the active year; in an archived one a new student would vanish.
 */
export function useOfferedYear() {
  const viewedId = useViewedYearId();
  const { data: years = [] } = useAcademicYears();
  const viewed = years.find(({ id }) => id === viewedId);
  const active = years.find(({ isActive }) => isActive);
  return viewed && active && dayOf(viewed.startDate)! > dayOf(active.startDate)! ? viewed : undefined;
}
