/*
 * Lists the school years with the state of their reports and starts the generation of those not
 * yet saved. Two queries are joined by year id, so each row knows whether a report exists and from
 * which day. A press either navigates to the saved report or goes through a confirmation to the
 * mutation. While that runs, the year's id is held in state and its row shows a progress text.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { showFailure } from '../../../core/writes/news';
import { ListRow, ltr, showAppAlert, theme } from '../../../ui';
import { Ionicon } from '../../../ui/icons';
import { allOf, Loaded } from '../../../ui/lists';
import { useAcademicYears } from '../../academic/queries';
import type { AcademicYear } from '../../academic/records';
import { Screen, StateView } from '../kit';
import { useGenerateYearReport, useYearReports } from '../queries';
import type { ReportRoutes } from '../routes';

/** The school years. Pressing one opens its saved report, or offers to generate it. */
export function YearReportsScreen({ navigation }: NativeStackScreenProps<ReportRoutes, 'YearReports'>) {
  // Joined into one query, so that the rows are drawn with both lists at hand and a refresh covers
  // both. With the years alone, saved reports would look as if they were still to be generated.
  const both = allOf({ reports: useYearReports(), years: useAcademicYears() });
  const { mutateAsync: generate } = useGenerateYearReport();
  const [generating, setGenerating] = useState<string | null>(null);

  // Never rejects because of a failed generation, since the failure is caught and shown. The
  // dialog button can therefore discard the promise with void.
  const save = async (yearId: string) => {
    setGenerating(yearId);
    try {
      await generate(yearId);
    } catch (error) {
      showFailure('تعذّر توليد التقرير', error);
    }
    // Reached after success and after a failure alike, so the row does not keep its progress text
    // when the request is refused.
    setGenerating(null);
  };
  // Asks first and starts nothing by itself; only the confirming button calls save.
  const offer = ({ id, name }: AcademicYear) =>
    showAppAlert(
      'توليد التقرير',
      `توليد تقرير السنة "${ltr(name)}" بأرقام اللحظة الحالية وحفظه؟\n\nيُعاد توليده تلقائياً عند أرشفة السنة، فتُستبدل هذه اللقطة بأرقام نهاية السنة.`,
      [
        { text: 'إلغاء', style: 'cancel' },
        { text: 'توليد', onPress: () => void save(id) },
      ],
    );

  return (
    <Screen onRefresh={both.refetch}>
      <Loaded query={both} failureTitle="تعذّر تحميل تقارير السنوات">
        {({ reports, years }) => {
          if (years.length === 0) return <StateView title="لا توجد سنوات دراسية بعد" />;
          // Maps a year's id to the day of its report: a generatedAt of 2025-06-30T08:15:00Z is
          // kept as 2025-06-30. A year missing from the map has no report, and both the row's look
          // and its press action rest on that.
          const savedOn = new Map(reports.map((report) => [report.academicYearId, report.generatedAt.slice(0, 10)]));
          return years.map((year) => (
            <YearRow
              key={year.id}
              year={year}
              savedOn={savedOn.get(year.id)}
              generating={year.id === generating}
              onPress={() =>
                savedOn.has(year.id)
                  ? navigation.navigate('YearReportDetail', { academicYearId: year.id, yearName: year.name })
                  : offer(year)
              }
            />
          ));
        }}
      </Loaded>
    </Screen>
  );
}

interface RowProps {
  year: AcademicYear;
  /** When the report was saved. */
  savedOn?: string;
  /**
   * True for the row whose report is being generated; the progress text then replaces the usual
   * subtitle.
   */
  generating: boolean;
  onPress: () => void;
}

function YearRow({ year, savedOn, generating, onPress }: RowProps) {
  const { primaryText, primarySoft, ink3, line } = theme();
  return (
    <ListRow
      title={year.name}
      subtitle={generating ? 'جارٍ التوليد…' : stateOf(year, savedOn)}
      leading={
        <View style={[styles.badge, { backgroundColor: savedOn ? primarySoft : line }]}>
          <Ionicon
            name={savedOn ? 'document-text' : 'add-circle-outline'}
            size={20}
            color={savedOn ? primaryText : ink3}
          />
        </View>
      }
      onPress={onPress}
      testID={`year-report-${year.id}`}
    />
  );
}

/**
 * Gives one of four texts. A saved report comes first and is shown with its day and whether the
 * year is active; without one, the text invites a press and differs only by the active flag.
 */
function stateOf({ isActive }: AcademicYear, savedOn?: string) {
  if (savedOn) return `تقرير محفوظ · ${ltr(savedOn)} · ${isActive ? 'السنة الجارية' : 'مؤرشفة'}`;
  return isActive ? 'السنة الجارية — لا لقطة بعد، اضغط للتوليد' : 'لا تقرير محفوظ — اضغط للتوليد';
}

const styles = StyleSheet.create({
  badge: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
});
