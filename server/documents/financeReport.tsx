/*
 * Lays out the finance report from figures that are already computed; nothing is added up here.
 * The first block holds the period's collections, cash movement and payment methods, then the
 * overall position. The second holds the months of a year, and pdfOf starts it on a new sheet.
 */
import { type CashRange, formatMoney } from '../../core/money';
import { LEVANT_MONTHS } from '../../core/months';
import { cashMethodLabel } from '../../features/cashBox/words';
import type { CollectionsReport, MonthlyCollections } from '../../features/cashBox/records';
import type { Institute } from '../institute';
import { periodText } from './cashStatement';
import { Line, pdfOf, Table } from './frame';

/**
 * Labels get three fifths of the width and amounts two. Without titles, Table draws no header.
 */
const pair = [{ share: 3 }, { share: 2 }];

/** The finance report as the app shows it, to print and to file. */
export function financeReport(
  institute: Institute,
  range: CashRange,
  report: CollectionsReport,
  { year, months, total }: MonthlyCollections,
): Promise<Buffer> {
  // Called as a function, not used as a component, so that the result is a Table element itself.
  // The sheet splitting in pdfOf recognises tables by their element type; a wrapper component
  // would count as one line and never be split.
  const lines = (...rows: [string, number?][]) => (
    <Table columns={pair} rows={rows.map(([label, amount]) => [label, formatMoney(amount)])} />
  );
  // Months count from 1 and the names from 0, so month 1 takes the name at index 0. The year's
  // total follows as the last row of the same table.
  return pdfOf(institute, { title: 'التقرير المالي', about: periodText(range) }, [
    <>
      <Line kind="heading">{`المحصَّل في الفترة: ${formatMoney(report.collected)}`}</Line>
      <Line kind="note">{`الدفعات: ${report.collectedCount} · الملغاة: ${report.reversedCount} بقيمة ${formatMoney(report.reversed)}`}</Line>
      <Line kind="heading">حركة الصندوق في الفترة</Line>
      {lines(
        ['رسوم الطلاب المحصَّلة', report.collected],
        ['وارد آخر (تبرّعات وغيرها)', report.otherIncome],
        ['رواتب الأساتذة', report.teacherSalaries],
        ['رواتب الموظفين', report.staffSalaries],
        ['مصاريف أخرى', report.otherExpenses],
        ['صافي الصندوق', report.netCash],
      )}
      <Line kind="heading">التحصيل حسب طريقة الدفع</Line>
      {report.byMethod.length > 0 ? (
        lines(...report.byMethod.map(({ method, amount }): [string, number] => [cashMethodLabel(method), amount]))
      ) : (
        <Line>لا دفعات في هذه الفترة.</Line>
      )}
      <Line kind="heading">الوضع المالي الحالي</Line>
      {lines(
        ['إجمالي المستحقّ', report.expectedTotal],
        ['المحصَّل', report.paidTotal],
        ['المتبقّي', report.outstandingTotal],
        ['منه متأخّر', report.overdueTotal],
      )}
    </>,
    <>
      <Line kind="heading">{`التحصيل عبر أشهر السنة ${year}`}</Line>
      {lines(...months.map(({ month, collected }): [string, number] => [LEVANT_MONTHS[month - 1]!, collected]), [
        'إجمالي السنة',
        total,
      ])}
    </>,
  ]);
}
