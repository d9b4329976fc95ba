/*
 * Creates the collection of stored year reports and merges its type into Institute, so that both
 * change together.
 */
import type { YearReport } from '../../features/reports/records';
import { Collection } from '../collection';

export type YearReportRecord = YearReport & { id: string; academicYearId: string };

export const reportRecords = () => ({ yearReports: new Collection<YearReportRecord>('year-report') });

declare module '../institute' {
  interface Institute extends ReturnType<typeof reportRecords> {}
}
