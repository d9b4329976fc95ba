/*
 * Shows the institute's finances for a chosen period, with PDF exports of the same figures. The
 * selected period and today's date give one range, which drives both the report query and the
 * period exports, so a printed report covers the dates on screen. The monthly chart has a query of
 * its own that ignores the period. It is nested in the report's loaded content, so it appears only
 * once the report has arrived. Collected draws the headline amount from the same report that feeds
 * the sections below it.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { CURRENCY, formatMoney, formatMoneyCompact } from '../../core/money';
import { useToday } from '../../core/useToday';
import { Card, Hero, HeroText, PdfExportCard, SectionHeader, Segmented, Text, theme, typography } from '../../ui';
import { Ionicon } from '../../ui/icons';
import { pageContent, ScrollingPage } from '../../ui/kit';
import { Loaded } from '../../ui/lists';
import { Amount, useColumnWidth } from '../../ui/money';
import { exportArrearsPdf, exportCashStatementPdf, exportFinanceReportPdf } from './downloads';
import { CashMovement } from './parts/report/CashMovement';
import { MethodsCard } from './parts/report/MethodsCard';
import { MonthlyCollectionsChart } from './parts/report/MonthlyCollectionsChart';
import { YearStanding } from './parts/report/YearStanding';
import { useCollections, useMonthlyCollections } from './queries';
import type { CollectionsReport } from './records';
import { type PeriodKey, PERIODS, rangeFor } from './rules';

/**
 * Segmented takes value and label, so the key of each period is renamed here. Its onChange
 * therefore hands back a period key that setPeriod can store directly.
 */
const PERIOD_TABS = PERIODS.map(({ key: value, label }) => ({ value, label }));

/** The institute's finances on one page, for the screen and for printing. The screen around it provides the header. */
export function FinanceReportView() {
  const [period, setPeriod] = useState<PeriodKey>('month');
  // Both the range and the highlighted month of the chart depend on this date. For '2026-03-04',
  // slice(5, 7) gives '03', which becomes month 3.
  const today = useToday();
  // Recomputed when the period or the day changes, so a page left open past midnight moves to the
  // new range once useToday returns the new date. Otherwise the same object is kept between
  // renders.
  const range = useMemo(() => rangeFor(period, today), [period, today]);
  const report = useCollections(range);
  // No year is passed, so the server picks the current one. The section header shows the year from
  // the reply instead of working it out on the device.
  const monthly = useMonthlyCollections();
  // Covers both queries, because the chart would otherwise keep old months beside a fresh report.
  // The returned promise resolves after both refetches have finished.
  const refresh = () => Promise.all([report.refetch(), monthly.refetch()]);
  // The assertion holds because period starts as 'month' and then changes only to values taken
  // from PERIODS. Removing 'month' from PERIODS would break the first render.
  const periodLabel = PERIODS.find(({ key }) => key === period)!.label;

  return (
    <ScrollingPage onRefresh={refresh} contentContainerStyle={styles.page}>
      <Segmented options={PERIOD_TABS} value={period} onChange={setPeriod} testID="report-period" />
      <PdfExportCard
        note={`بشعار المعهد وهويّته · الفترة: ${periodLabel}`}
        exports={[
          {
            key: 'report',
            title: 'التقرير المالي',
            caption: 'المحصَّل، حركة الصندوق، طرق الدفع، الأشهر، الوضع الحالي',
            icon: 'stats-chart-outline',
            // The closure carries the range of the current render, so an export started after
            // switching tabs uses the new period. The arrears export takes no range and is passed
            // as it is.
            run: () => exportFinanceReportPdf(range),
          },
          {
            key: 'statement',
            title: 'كشف الصندوق',
            caption: 'رصيد أوّل المدّة وكل حركة برصيدها بعدها',
            icon: 'file-tray-full-outline',
            run: () => exportCashStatementPdf(range),
          },
          {
            key: 'arrears',
            title: 'الذمم المتأخّرة',
            caption: 'كل قسطٍ تجاوز موعده — حتى اليوم',
            icon: 'alert-circle-outline',
            run: exportArrearsPdf,
          },
        ]}
      />
      <Loaded query={report} failureTitle="تعذّر تحميل التقرير">
        {(data) => (
          <>
            <Collected report={data} periodLabel={periodLabel} />
            <SectionHeader title="حركة الصندوق في الفترة" />
            <CashMovement
              inLines={[
                { label: 'رسوم الطلاب المحصَّلة', value: data.collected, icon: 'school-outline' },
                { label: 'وارد آخر (تبرّعات وغيرها)', value: data.otherIncome, icon: 'gift-outline' },
              ]}
              outLines={[
                { label: 'رواتب الأساتذة', value: data.teacherSalaries, icon: 'person-outline' },
                { label: 'رواتب الموظفين', value: data.staffSalaries, icon: 'people-outline' },
                { label: 'مصاريف أخرى', value: data.otherExpenses ?? data.expenses, icon: 'receipt-outline' },
              ]}
              net={data.netCash}
            />
            <SectionHeader
              title="التحصيل عبر أشهر السنة"
              trailing={monthly.data && <Text style={{ color: theme().ink2 }}>{monthly.data.year}</Text>}
            />
            <Card style={styles.card}>
              <Loaded query={monthly}>
                {({ months, peak, total }) => (
                  <>
                    <MonthlyCollectionsChart months={months} peak={peak} highlightMonth={Number(today.slice(5, 7))} />
                    <Text style={[styles.foot, { color: theme().ink2 }]}>
                      {`إجمالي السنة ${formatMoney(total)} · العمود الذهبي هو الشهر الجاري`}
                    </Text>
                  </>
                )}
              </Loaded>
            </Card>
            <SectionHeader title="التحصيل حسب طريقة الدفع" />
            <MethodsCard byMethod={data.byMethod} collected={data.collected} />
            <SectionHeader title="الوضع المالي الحالي" />
            <YearStanding report={data} />
          </>
        )}
      </Loaded>
    </ScrollingPage>
  );
}

/**
 * Shows the amount collected and the number of payments, with a missing count shown as 0. The line
 * about reversed payments appears only for a count above zero. Its condition is turned into a
 * boolean because a bare 0 would be rendered as text outside a Text element, which React Native
 * rejects.
 */
function Collected({ report, periodLabel }: { report: CollectionsReport; periodLabel: string }) {
  const { onPrimary } = theme();
  const { collected, collectedCount, reversed, reversedCount } = report;
  return (
    <Hero>
      <HeroText style={styles.line}>المحصَّل في الفترة</HeroText>
      <Amount
        text={`${formatMoneyCompact(collected)} ${CURRENCY}`}
        size={36}
        room={useColumnWidth() - 40}
        color={onPrimary}
        testID="report-collected"
      />
      <View style={styles.row}>
        <Ionicon name="receipt-outline" size={15} color={onPrimary} />
        <HeroText style={styles.line}>{`${collectedCount ?? 0} دفعة · ${periodLabel}`}</HeroText>
      </View>
      {!!reversedCount && (
        <View style={styles.row}>
          <Ionicon name="return-down-back-outline" size={15} color={onPrimary} />
          <HeroText style={styles.line}>
            {`أُلغيت ${reversedCount} دفعة بقيمة ${formatMoney(reversed)} في هذه الفترة`}
          </HeroText>
        </View>
      )}
    </Hero>
  );
}

/**
 * The shared page style is spread first, so the gap given here wins over one it may contain.
 */
const styles = StyleSheet.create({
  page: { ...pageContent, gap: 14 },
  card: { gap: 10 },
  line: { ...typography.caption, flexShrink: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 4 },
  foot: { fontSize: 12, textAlign: 'center' },
});
