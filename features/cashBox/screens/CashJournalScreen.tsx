/*
 * Joins the journal's shared state to two queries and lays out the result. The period gives a
 * range; the summary is fetched for that range alone, while the list is also narrowed by the
 * filters, the chosen day and the page. The tiles, the analysis, the filter sheet and the footer
 * all act on the one `journal` object, so a change in any of them leads to new query parameters
 * here. Opening an entry or starting a new one leaves through the navigator.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useOneAtATime } from '../../../core/useOneAtATime';
import { useStableCallback } from '../../../core/useStableCallback';
import { useToday } from '../../../core/useToday';
import { DButton, EmptyState, Screen, SectionHeader, Segmented, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { LongList, usePager } from '../../../ui/lists';
import { BoxAnalysis } from '../parts/BoxAnalysis';
import { BoxHead } from '../parts/BoxHead';
import { Count } from '../parts/Count';
import { EntryRow } from '../parts/EntryRow';
import { FilterSheet } from '../parts/FilterSheet';
import { JournalFooter } from '../parts/JournalFooter';
import { IncomeTiles } from '../parts/SourceLines';
import { filterText, isLine, useJournalFilters } from '../parts/useJournalFilters';
import { useCashEntries, useCashSummary } from '../queries';
import type { CashEntry } from '../records';
import type { CashRoutes } from '../routes';
import { PERIODS, rangeFor } from '../rules';
import { buildBoxLines } from '../words';

/**
 * Goes to both the query and the pager. The two must agree, or the number of pages won't fit what
 * the server returns.
 */
const PAGE_SIZE = 20;
const PERIOD_TABS = PERIODS.map(({ key: value, label }) => ({ value, label }));

/** The balance of the cash box, its charts and the list of all entries. */
export function CashJournalScreen({ navigation }: NativeStackScreenProps<CashRoutes, 'CashJournal'>) {
  // `period` isn't one of the filters: `isActive` ignores it, and clearing the filters leaves it
  // as it is.
  const journal = useJournalFilters();
  const { period, filters, page, isActive } = journal;
  const [showsAnalysis, setShowsAnalysis] = useState(false);
  const [filtering, setFiltering] = useState(false);

  const today = useToday();
  // Keeps the same object until the period or the date changes. A new day moves the end of the
  // range without any input.
  const range = useMemo(() => rangeFor(period, today), [period, today]);
  // Takes no filters, so the balance and the tiles keep describing the whole period while the list
  // is narrowed.
  const summary = useCashSummary(range);
  // `day` is taken out because the request has no such parameter. It replaces both ends of the
  // range instead: with 'month' and the day 2026-03-05, the list runs from 2026-03-05 to
  // 2026-03-05, while the summary still covers the month.
  const { day, ...narrowed } = filters;
  const listed = day ? { from: day, to: day } : range;
  const entries = useCashEntries({ ...narrowed, ...listed, page, limit: PAGE_SIZE });
  // Until the pager knows a total, the heading counts 0.
  const { pageCount, total = 0 } = usePager({ query: entries, page, setPage: journal.setPage, pageSize: PAGE_SIZE });
  // Without data the lines are built from an empty list. `isKnown` lets the tiles tell this apart
  // from a period that really has no entries.
  const lines = useMemo(() => buildBoxLines(summary.data?.bySource ?? []), [summary.data]);
  const open = useStableCallback((id: string) => navigation.navigate('CashEntryDetail', { id }));
  // Depends on `open` alone, so the list gets the same render function for as long as `open` keeps
  // its identity, whatever else changes on the screen.
  const renderEntry = useCallback((entry: CashEntry) => <EntryRow entry={entry} onOpen={open} />, [open]);
  const { primaryText } = theme();
  // Replaces the list's own `refetch` in the query handed to `LongList`, so that refreshing the
  // list renews the balance and totals with it.
  const [refetch] = useOneAtATime(() => Promise.all([summary.refetch(), entries.refetch()]));

  // The header is part of the list and scrolls with it, while the footer and the filter sheet
  // stand outside. `BoxAnalysis` is mounted only while it is expanded, so any state of its own is
  // lost on closing; the chosen day survives, because it is held in `journal`.
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={{ ...entries, refetch }}
        failureTitle="تعذّر تحميل الصندوق"
        data={entries.data?.data ?? []}
        page={page}
        keyOf={({ id }) => id}
        gap={8}
        renderItem={renderEntry}
        header={
          <>
            <BoxHead query={summary} />
            <Segmented options={PERIOD_TABS} value={period} onChange={journal.setPeriod} testID="journal-period" />
            <IncomeTiles
              lines={lines}
              isKnown={!!summary.data}
              isChosen={(line) => isLine(filters, line)}
              onPress={journal.toggleLine}
            />
            <Press
              aria-expanded={showsAnalysis}
              onPress={() => setShowsAnalysis(!showsAnalysis)}
              style={styles.toggle}
              testID="journal-analysis-toggle"
            >
              <Text style={[styles.stripText, { color: primaryText }]}>
                {showsAnalysis ? 'إخفاء التحليل' : 'عرض التحليل البياني'}
              </Text>
              <Ionicon name={showsAnalysis ? 'chevron-up' : 'chevron-down'} size={16} color={primaryText} />
            </Press>
            {showsAnalysis && <BoxAnalysis summary={summary.data} range={range} lines={lines} journal={journal} />}
            <View style={styles.head}>
              <View style={styles.title}>
                <SectionHeader title="تفاصيل الحركة" trailing={<Count count={total} />} />
              </View>
              <DButton
                small
                label="تصفية"
                icon="filter"
                iconAfter="chevD"
                variant={isActive ? 'primary' : 'ghost'}
                onPress={() => setFiltering(true)}
                testID="journal-filter-open"
              />
            </View>
            {isActive && (
              <Press onPress={journal.clear} style={styles.strip} testID="journal-clear-filters">
                <Text numberOfLines={2} style={[styles.stripText, { color: primaryText }]}>
                  {`${filterText(filters)} — مسح التصفية`}
                </Text>
              </Press>
            )}
          </>
        }
        empty={
          <EmptyState
            icon="cash"
            title="لا قيود بهذه التصفية في هذه الفترة"
            description="الأقساط والرواتب تظهر هنا تلقائياً حين تُدفع أو تُصرف. وللتبرّع أو الفاتورة اضغط «وارد» أو «صادر» أسفل الشاشة."
          />
        }
      />
      <JournalFooter
        page={page}
        pages={pageCount}
        onPage={journal.setPage}
        onNew={(direction) => navigation.navigate('CashEntryForm', { direction })}
      />
      <FilterSheet visible={filtering} onClose={() => setFiltering(false)} journal={journal} range={range} />
    </Screen>
  );
}

/**
 * `minWidth: 0` lets the title shrink beside the filter button. `stripText` serves both the
 * analysis toggle and the strip that clears the filters.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1, minWidth: 0 },
  toggle: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  strip: { minHeight: 44, justifyContent: 'center' },
  stripText: { fontSize: 13, fontWeight: '600' },
});
