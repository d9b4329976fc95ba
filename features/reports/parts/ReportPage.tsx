import type { ReactElement, ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import type { DateRange, QuickRangeKey } from '../../../core/dateRanges';
import { type PdfExport, PdfExportCard, Text, theme } from '../../../ui';
import { LongList, NotRefreshed, type Reading } from '../../../ui/lists';
import { DateRangeField, StateView } from '../kit';
import { explainReport } from './failureTexts';

interface Props<Row> {
  /** Selects what the report covers. */
  picker: ReactElement;
  /** What a refresh does until something is selected. */
  refetchChoices: () => Promise<unknown>;
  range: DateRange;
  onRange: (range: DateRange, quick: QuickRangeKey | null) => void;
  /** Null until something is selected, because there is nothing to request before. */
  report: Reading<unknown> | null;
  pdf: PdfExport;
  pdfNote: string;
  failureTitle: string;
  emptyTitle: string;
  /** The overall figures, above the rows. */
  summary: ReactNode;
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  renderRow: (row: Row) => ReactElement;
  gap?: number;
}

/**
 * A report below its filters, which also stay while it loads, is empty or has failed. Schools have hundreds of
 * students, so the page is a virtualized list, with everything else in its header.
 */
export function ReportPage<Row>(props: Props<Row>) {
  const { picker, refetchChoices, range, onRange, report, pdf, pdfNote, summary, rows, emptyTitle } = props;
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
      // Always a query: without one the list is built differently, and the first choice would remount the filters.
      // The figures begin in the header. If a refetch fails, the error is shown there, above all of them.
      query={
        report
          ? { ...report, error: summary ? null : report.error }
          : { data: null, error: null, refetch: refetchChoices }
      }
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
