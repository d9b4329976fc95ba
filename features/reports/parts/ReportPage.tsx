import type { ReactElement, ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import type { DateRange, QuickRangeKey } from '../../../core/dateRanges';
import { type PdfExport, PdfExportCard, Text, theme } from '../../../ui';
import { LongList, NotRefreshed, type Reading } from '../../../ui/lists';
import { DateRangeField, StateView } from '../kit';
import { explainReport } from './failureTexts';

interface Props<Row> {
  /** Chooses whom the report is about. */
  picker: ReactElement;
  range: DateRange;
  onRange: (range: DateRange, quick: QuickRangeKey | null) => void;
  /** Null until somebody is chosen: nothing is asked for yet. */
  report: Reading<unknown> | null;
  pdf: PdfExport;
  pdfNote: string;
  failureTitle: string;
  emptyTitle: string;
  /** The figures of the whole, above the rows. */
  summary: ReactNode;
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  renderRow: (row: Row) => ReactElement;
  gap?: number;
}

/**
 * The filters of a report stay on top, whatever becomes of it. A whole school has hundreds of students, so the page is a
 * list of them, and all else is its header.
 */
export function ReportPage<Row>(props: Props<Row>) {
  const { picker, range, onRange, report, pdf, pdfNote, summary, rows, emptyTitle } = props;
  const unchosen = <Text style={[styles.unchosen, { color: theme().ink2 }]}>اختر من القائمة لعرض التقرير</Text>;
  return (
    <LongList
      data={rows}
      keyOf={props.keyOf}
      renderItem={props.renderRow}
      gap={props.gap}
      // The header fills the first page.
      pageful={2}
      itemHeight={90}
      // The figures begin in the header, and a failure to refresh them stands above them all.
      query={report ? { ...report, error: summary ? null : report.error } : undefined}
      failureTitle={props.failureTitle}
      explain={explainReport}
      empty={report ? summary ? undefined : <StateView title={emptyTitle} /> : unchosen}
      header={
        <>
          {picker}
          <DateRangeField {...range} onChange={onRange} />
          {report && <PdfExportCard note={pdfNote} exports={[pdf]} />}
          {summary && report?.error && (
            <NotRefreshed error={report.error} refetch={report.refetch} explain={explainReport} />
          )}
          {summary}
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  unchosen: { fontSize: 14, textAlign: 'center', paddingVertical: 24 },
});
