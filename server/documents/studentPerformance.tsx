/*
 * Turns a student's marks into a PDF with two tables, or a single line if there are no marks. The
 * institute supplies the subjects and their names, and the points are matched to them by
 * `subjectId`.
 */
import { formatChalkDate } from '../../core/dates';
import { pct } from '../../core/figures';
import type { PerformanceTrendData } from '../../features/reports/records';
import type { Institute } from '../institute';
import { Line, pdfOf, Table } from './frame';

/** Each subject's average, then every mark with its day. */
export function studentPerformancePdf(institute: Institute, { points }: PerformanceTrendData, studentName: string) {
  const subjects = institute.subjects.all().flatMap(({ id, name }) => {
    const percents = points.filter(({ subjectId }) => subjectId === id).map(({ percent }) => percent);
    // A plain mean in which each mark weighs the same: 70, 80 and 90 add up to 240, and 240 / 3
    // gives 80.
    const sum = percents.reduce((total, percent) => total + percent, 0);
    // The empty array makes `flatMap` drop a subject without marks, which also avoids dividing by
    // 0.
    return percents.length ? [[name, percents.length, pct(sum / percents.length)]] : [];
  });
  return pdfOf(institute, { title: 'تقرير أداء الطالب', about: studentName }, [
    points.length === 0 ? (
      <Line>لا توجد تقييمات لهذا الطالب بعد.</Line>
    ) : (
      <>
        <Line kind="heading">متوسط كل مادة</Line>
        <Table
          columns={[{ title: 'المادة', share: 3 }, { title: 'التقييمات' }, { title: 'المتوسط' }]}
          rows={subjects}
        />
        <Line kind="heading">سجلّ التقييمات</Line>
        <Table
          columns={[{ title: 'التاريخ', share: 2 }, { title: 'المادة', share: 3 }, { title: 'العلامة' }]}
          rows={points.map(({ date, subjectId, percent }) => [
            formatChalkDate(date),
            institute.subjects.get(subjectId).name,
            pct(percent),
          ])}
        />
      </>
    ),
  ]);
}
