/*
 * Draws the marks of one student as lines over time, one for each subject, with a PDF export,
 * filter chips and a colour legend. The screen settles whose marks to show and loads the points;
 * Lines is rendered only when at least one point has arrived. Lines then turns the points into
 * chart series through subjectLines and keeps the chip choice as local state. That choice narrows
 * only the chart, while the legend and the chips go on listing every subject.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { shortDate } from '../../../core/months';
import { useAuth } from '../../../core/session/operations';
import { Chip, PdfExportCard, Text, theme } from '../../../ui';
import { Swatch } from '../../../ui/charts/Legends';
import { Ionicon } from '../../../ui/icons';
import { Loaded } from '../../../ui/lists';
import { exportStudentPerformancePdf } from '../api';
import { LineChart, Screen, SectionLabel, spacing, StateView, Surface, typography } from '../kit';
import { m10Strings } from '../kit/texts';
import { explainTrend } from '../parts/failureTexts';
import { usePerformanceTrend, useSubjectOptions } from '../queries';
import type { PerformanceTrendData } from '../records';
import type { ReportRoutes } from '../routes';
import { subjectLines } from '../trend';

const { trend } = m10Strings;

/** One student's marks over time. */
export function PerformanceTrendScreen({ route }: NativeStackScreenProps<ReportRoutes, 'PerformanceTrend'>) {
  const { user } = useAuth();
  // A student in the route wins over the signed-in user's own studentId. Without either it stays
  // undefined, and the screen shows a message instead of the chart.
  const studentId = route.params?.studentId ?? user?.studentId;
  // Called before the check for a missing id, because hooks must run in the same order on every
  // render.
  const performance = usePerformanceTrend(studentId);

  if (!studentId) return <StateView title={trend.noStudent} />;
  return (
    <Screen onRefresh={performance.refetch}>
      <Loaded query={performance} failureTitle={trend.loadError} explain={explainTrend}>
        {({ points = [] }) =>
          points.length > 0 ? <Lines points={points} studentId={studentId} /> : <StateView title={trend.empty} />
        }
      </Loaded>
    </Screen>
  );
}

/**
 * A component of its own, so that its hooks can depend on loaded points without being called
 * conditionally in the screen.
 */
function Lines({ points, studentId }: PerformanceTrendData & { studentId: string }) {
  const subjects = useSubjectOptions();
  // Null means all subjects. Pressing the active chip again also returns to null.
  const [chosen, setChosen] = useState<string | null>(null);
  const { ink, ink2 } = theme();
  // Every line has one value per date, so its values match the x labels by index. With maths
  // marked 70 and then 90 on the same day, the later point in the list gives 90; a subject without
  // a mark that day gets null. Colours are assigned before the chart filters the lines, so a
  // subject keeps its colour when it is shown alone.
  const { dates, lines } = subjectLines(points, subjects.data);
  return (
    <>
      <View style={styles.heading}>
        <Ionicon name="trending-up-outline" size={18} color={ink2} />
        <SectionLabel>{`${trend.title} — ${trend.pointsCount(points.length)}`}</SectionLabel>
      </View>
      <Surface>
        <LineChart xLabels={dates.map(shortDate)} series={chosen ? lines.filter(({ key }) => key === chosen) : lines} />
      </Surface>
      <PdfExportCard
        note="بشعار المعهد — للمشاركة مع وليّ الأمر أو الطباعة"
        exports={[
          {
            key: 'performance',
            title: 'تقرير أداء الطالب',
            caption: 'متوسط كل مادة وسجلّ التقييمات بتواريخها',
            icon: 'trending-up-outline',
            // Receives only the student's id, so the chosen chip has no influence on the exported
            // report.
            run: () => exportStudentPerformancePdf(studentId),
          },
        ]}
      />
      <View style={styles.chips}>
        <Chip stretch label={trend.allSubjects} active={!chosen} onPress={() => setChosen(null)} />
        {lines.map(({ key, label }) => (
          <Chip
            key={key}
            stretch
            label={label}
            active={key === chosen}
            onPress={() => setChosen(key === chosen ? null : key)}
          />
        ))}
      </View>
      <Surface style={styles.legend}>
        {lines.map(({ key, label, color }) => (
          <View key={key} style={styles.subject}>
            <Swatch color={color} />
            <Text style={[typography.caption, { color: ink }]}>{label}</Text>
          </View>
        ))}
      </Surface>
    </>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  legend: { gap: spacing.sm },
  subject: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
});
