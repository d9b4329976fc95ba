/*
 * Shows where the cash box's money came from and went, and lets the user narrow the journal from
 * the same cards. The summary supplies the days and categories, while the source lines come
 * ready-made from the caller. Taps on a line or a day go to the shared journal filters, and the
 * highlights are read back from them, so this component keeps no selection of its own.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../core/dates';
import type { CashRange } from '../../../core/money';
import { Card, SectionHeader, Text, theme } from '../../../ui';
import { useColumnWidth } from '../../../ui/money';
import { buildChartDays } from '../chartDays';
import type { CashSummary } from '../records';
import type { BoxLine } from '../words';
import { CashFlowChart } from './CashFlowChart';
import { CategoryBars } from './CategoryBars';
import { SourceLines } from './SourceLines';
import { isLine, type Journal } from './useJournalFilters';

interface Props {
  /**
   * Absent until the summary is available. The day and category cards are then left out, but the
   * source lines stay, with isKnown set to false.
   */
  summary?: CashSummary;
  /**
   * Should be the range the summary was fetched for, because the chart fills the days of this
   * range with the summary's figures.
   */
  range: CashRange;
  lines: readonly BoxLine[];
  journal: Journal;
}

/** Breaks down income and expenses by source, by day and by category. */
export function BoxAnalysis({ summary, range, lines, journal }: Props) {
  const { filters, narrow, toggleLine } = journal;
  // Stays undefined without a summary. The memo avoids rebuilding the days when only a filter
  // changes, provided the caller keeps the same range object. A single day gets no chart, since
  // there is nothing to compare it with.
  const days = useMemo(() => summary && buildChartDays(summary.days, range), [summary, range]);
  const column = useColumnWidth();
  return (
    <>
      <Card style={styles.card}>
        <SectionHeader title="مصادر الحركة" />
        <SourceLines
          lines={lines}
          isKnown={!!summary}
          isChosen={(line) => isLine(filters, line)}
          onPress={toggleLine}
        />
      </Card>
      {days && days.length > 1 && (
        <Card style={styles.card}>
          <SectionHeader
            title="حركة الصندوق يوماً بيوم"
            link={filters.day && 'إلغاء تحديد اليوم'}
            onLink={() => narrow({ day: undefined })}
          />
          <CashFlowChart
            days={days}
            selected={filters.day}
            onSelect={(day) => narrow({ day })}
            availableWidth={column - 32}
          />
          {filters.day && (
            <Text
              style={[styles.note, { color: theme().ink2 }]}
            >{`القائمة أدناه: ${formatDate(filters.day)} وحده`}</Text>
          )}
        </Card>
      )}
      {summary && summary.byCategory.length > 0 && (
        <Card style={styles.card}>
          <SectionHeader title="التوزيع على البنود" />
          <View style={styles.card}>
            <CategoryBars rows={summary.byCategory} />
          </View>
        </Card>
      )}
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: 14 }, note: { fontSize: 12.5 } });
