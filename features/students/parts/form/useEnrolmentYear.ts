import { dayOf } from '../../../../core/dates';
import { useAcademicYears } from '../../../academic/queries';
import { useViewedYearId } from '../../../academic/viewedYear';

/**
 * The viewed year, if it begins after the active one, so that students can already be enrolled in it. Undefined
 * otherwise: new students then go to the active year, because in an archived year nobody would see them.
 */
export function useEnrolmentYear() {
  const viewedId = useViewedYearId();
  const { data: years = [] } = useAcademicYears();
  const viewed = years.find(({ id }) => id === viewedId);
  const active = years.find(({ isActive }) => isActive);
  return viewed && active && dayOf(viewed.startDate)! > dayOf(active.startDate)! ? viewed : undefined;
}
