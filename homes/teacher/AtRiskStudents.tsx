/*
 * Lists the students who need follow-up, each with tags for the reasons and two meters for average
 * and attendance. The reading comes in from the parent; `Loaded` receives it with the note for an
 * empty list and passes the students on to be drawn as rows. Nothing here fetches or filters, so
 * the order of the rows is the order of the data.
 */
import { StyleSheet, View } from 'react-native';

import { pct } from '../../core/figures';
import { sectionLabel } from '../../features/academic/rules';
import type { AtRiskStudent } from '../../features/reports/records';
import { BoardSection, EmptyNote, InitialsAvatar, ProgressBar, Row, Tag, Text, theme } from '../../ui';
import { Loaded, type Reading } from '../../ui/lists';

export const AtRiskStudents = ({ query }: { query: Reading<AtRiskStudent[]> }) => (
  <BoardSection title="طلاب يحتاجون متابعة" icon="alert" flush testID="section-at-risk">
    <Loaded query={query} empty={<EmptyNote icon="check" text="لا طلاب دون العتبات حاليًا." />}>
      {(students) => students.map((student) => <StudentRow key={student.studentId} {...student} />)}
    </Loaded>
  </BoardSection>
);

/**
 * `figures` gathers the fields not named here, among them the two percentages. Tags follow `flags`
 * alone and are not derived from the percentages, so a student flagged only for attendance still
 * gets both meters.
 */
function StudentRow({ fullName, gradeName, sectionName, flags, ...figures }: AtRiskStudent) {
  const { danger, secondary } = theme();
  return (
    <Row
      leading={<InitialsAvatar name={fullName} tone="sec" />}
      title={fullName}
      subtitle={sectionLabel(gradeName, sectionName || '—')}
      extra={
        <View style={styles.column}>
          <View style={styles.tags}>
            {flags.includes('LOW_AVG') && <Tag label="معدّل منخفض" tone="bad" />}
            {flags.includes('LOW_ATTENDANCE') && <Tag label="حضور منخفض" tone="warn" />}
          </View>
          <View style={styles.meters}>
            <RiskMeter label="المعدل" value={figures.weightedAveragePercent} color={danger} />
            <RiskMeter label="الحضور" value={figures.attendanceRatePercent} color={secondary} />
          </View>
        </View>
      }
    />
  );
}

interface MeterProps {
  label: string;
  /**
   * May be null or missing when there is no figure.
   */
  value?: number | null;
  color: string;
}

/**
 * The bar needs a number, so a missing value is drawn as 0, while the text gets the raw value
 * through `pct`.
 */
function RiskMeter({ label, value, color }: MeterProps) {
  const { ink, ink3 } = theme();
  return (
    <View style={styles.meter}>
      <View style={styles.meterHead}>
        <Text style={[styles.label, { color: ink3 }]}>{label}</Text>
        <Text style={[styles.value, { color: ink }]}>{pct(value)}</Text>
      </View>
      <ProgressBar pct={value ?? 0} color={color} />
    </View>
  );
}

/**
 * Both meters have `flex: 1` and share the width equally: in a column 300 wide, each gets (300 -
 * 14) / 2 = 143.
 */
const styles = StyleSheet.create({
  column: { gap: 8, marginTop: 6 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  meters: { flexDirection: 'row', gap: 14 },
  meter: { flex: 1, gap: 4 },
  meterHead: { flexDirection: 'row', justifyContent: 'space-between' },
  label: { fontSize: 11 },
  value: { fontSize: 12, fontWeight: '700' },
});
