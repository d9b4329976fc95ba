import { toTenths } from '../../core/rounding';
import type { AdminOverview, AdminSectionsOverview, FigurePeriod } from '../../features/reports/records';

export type SectionMetric = 'achievement' | 'attendance' | 'grades';
export type SectionRow = AdminSectionsOverview['sections'][number];

export const PERIODS: { value: FigurePeriod; label: string }[] = [
  { value: 'today', label: 'اليوم' },
  { value: 'week', label: 'الأسبوع' },
  { value: 'month', label: 'الشهر' },
  { value: 'all', label: 'الكل' },
];

/** The average of the chosen period, or the server's overall average if the period has none. */
export const schoolAverage = (
  period: FigurePeriod,
  { schoolWeightedAveragePercent }: AdminOverview['headline'],
  summary?: AdminSectionsOverview['summary'],
) => (period === 'all' ? null : summary?.gradesPercent) ?? schoolWeightedAveragePercent;

/** The mean of all series for each month, oldest first. Months without values are left out. */
export const monthlySchoolAverage = ({ periods, series }: AdminOverview['performanceTrend']) =>
  periods.flatMap((_, index) => {
    const values = series.map(({ points }) => points[index]).filter((value) => Number.isFinite(value)) as number[];
    return values.length ? [values.reduce((sum, value) => sum + value, 0) / values.length] : [];
  });

/** The change from the previous month to the latest one, or null if it is negligible. */
export function monthlyChange(averages: number[]) {
  const [before, latest] = averages.slice(-2);
  if (before === undefined || latest === undefined) return null;
  const change = latest - before;
  return Math.abs(change) < 0.05 ? null : { up: change > 0, text: `${Math.abs(toTenths(change))}` };
}

export const metricValue = (row: SectionRow, metric: SectionMetric) => row[`${metric}Percent`];

/** Sorts the best sections first and those without a value last. Sections without students are left out. */
export const rankedSections = (sections: SectionRow[], metric: SectionMetric) =>
  sections
    .filter(({ studentCount }) => studentCount > 0)
    .sort((a, b) => (metricValue(b, metric) ?? -1) - (metricValue(a, metric) ?? -1));

/** The day's attendance rates in whole percent, or null if nothing was recorded. */
export function dayShares({ present, late, absent }: AdminOverview['weeklyAttendance'][number]) {
  const counted = present + late + absent;
  if (!counted) return null;
  return { attended: Math.round(((present + late) / counted) * 100), late: Math.round((late / counted) * 100) };
}
