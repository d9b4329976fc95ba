import type { YmdDate } from '../../core/dates';
import type { Institute } from '../institute';
import type { SectionRecord, YearRecord } from './records';

export const activeYearOf = ({ years }: Institute) => years.all().find(({ isActive }) => isActive);

/** There is no school outside of the year's dates. */
export const isWithinYear = ({ startDate, endDate }: YearRecord, date: YmdDate) => date >= startDate && date <= endDate;

export const yearOf = ({ years }: Institute, { academicYearId }: SectionRecord) => years.get(academicYearId);
