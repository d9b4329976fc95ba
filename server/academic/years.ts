import type { YmdDate } from '../../core/dates';
import { isAfterActiveYear } from '../../features/academic/rules';
import type { Institute } from '../institute';
import type { SectionRecord, YearRecord } from './records';

export const activeYearOf = ({ years }: Institute) => years.all().find(({ isActive }) => isActive);

/** There is no school outside of the year's dates. */
export const isWithinYear = ({ startDate, endDate }: YearRecord, date: YmdDate) => date >= startDate && date <= endDate;

/**
 * Whether nobody can join the year any more. One that was activated too early is archived as well while the year before
 * it goes on, but its students are yet to come.
 */
export const isPast = ({ years }: Institute, { id, isArchived }: YearRecord): boolean =>
  isArchived && !isAfterActiveYear(years.all(), id);

export const yearOf = ({ years }: Institute, { academicYearId }: SectionRecord) => years.get(academicYearId);
