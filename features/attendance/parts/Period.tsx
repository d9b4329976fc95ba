/*
 * Supplies the date span for attendance summaries, the two fields that change it and the tiles
 * that show the resulting figures. The span lives in the caller, which passes it to the fields and
 * takes back a whole new span on each change.
 */
import { StyleSheet, View } from 'react-native';

import { firstOfMonth, todayYMD } from '../../../core/dates';
import { useSuggested } from '../../../core/useSuggested';
import { StatTile } from '../../../ui';
import { DateField, DateRangeRow } from '../../../ui/pickers/DateRangeField';
import type { DateSpan } from '../api';
import type { StaffAttendanceSummary } from '../records';

/** The days from the first of the month to today, until others are chosen. */
export const usePeriod = () => useSuggested<DateSpan>(() => ({ fromDate: firstOfMonth(), toDate: todayYMD() }));

interface FieldsProps {
  value: DateSpan;
  onChange: (span: DateSpan) => void;
}

/**
 * Each field replaces its own end and copies the other from `value`. With a span from the 1st to
 * the 15th, choosing the 10th as the start reports the 10th to the 15th. Neither field offers a
 * day after today.
 */
export const PeriodFields = ({ value, onChange }: FieldsProps) => (
  <DateRangeRow>
    <DateField
      label="من تاريخ"
      value={value.fromDate}
      maxYMD={todayYMD()}
      onChange={(fromDate) => onChange({ ...value, fromDate })}
      testID="period-from"
    />
    <DateField
      label="إلى تاريخ"
      value={value.toDate}
      maxYMD={todayYMD()}
      onChange={(toDate) => onChange({ ...value, toDate })}
      testID="period-to"
    />
  </DateRangeRow>
);

interface TilesProps {
  summary: StaffAttendanceSummary;
  /**
   * The caller words the tiles, and the record type makes it supply all four labels.
   */
  labels: Record<'present' | 'late' | 'absent' | 'rate', string>;
}

export const PeriodTiles = ({ summary, labels }: TilesProps) => {
  const { present, late, absent, attendanceRatePercent } = summary;
  return (
    <View style={styles.tiles}>
      <View style={styles.pair}>
        <StatTile label={labels.present} value={present} icon="checkmark-circle-outline" tone="success" />
        <StatTile label={labels.late} value={late} icon="time-outline" tone="warning" />
      </View>
      <View style={styles.pair}>
        <StatTile label={labels.absent} value={absent} icon="close-circle-outline" tone="danger" />
        <StatTile label={labels.rate} value={rateText(attendanceRatePercent)} icon="stats-chart-outline" />
      </View>
    </View>
  );
};

/**
 * The loose comparison catches null and undefined but not 0, so a rate of 0 shows as "0%" and a
 * missing one as "—".
 */
export const rateText = (rate: number | null | undefined) => (rate == null ? '—' : `${rate}%`);

const styles = StyleSheet.create({ tiles: { gap: 12 }, pair: { flexDirection: 'row', gap: 12 } });
