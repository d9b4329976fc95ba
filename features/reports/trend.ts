import { seriesColor } from '../../ui/charts/palette';
import type { PerformanceTrendData, SubjectOption } from './records';

export interface SubjectLine {
  key: string;
  label: string;
  color: string;
  /** One value for each date, or null. */
  data: (number | null)[];
}

/** One line for each subject, over all dates with marks. Until the subjects are loaded, their ids are the labels. */
export function subjectLines(points: PerformanceTrendData['points'], subjects: readonly SubjectOption[] = []) {
  const dates = [...new Set(points.map(({ date }) => date.slice(0, 10)))].sort();
  const ids = [...new Set(points.map(({ subjectId }) => subjectId))];
  const lines = ids.map((id, index): SubjectLine => ({
    key: id,
    label: subjects.find((subject) => subject.id === id)?.name ?? id,
    color: seriesColor(index),
    data: dates.map(
      (day) => points.filter((point) => point.subjectId === id && point.date.startsWith(day)).at(-1)?.percent ?? null,
    ),
  }));
  return { dates, lines };
}
