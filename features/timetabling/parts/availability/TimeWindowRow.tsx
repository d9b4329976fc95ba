/*
 * Edits one availability window through three selects: the day, the start and the end. The row
 * keeps no copy of the window; each choice sends the parent a new object with one field replaced.
 * The choices come from the timetable settings, so only working days and slot boundaries are
 * offered.
 */
import { StyleSheet, View } from 'react-native';

import { formatTime12 } from '../../../../core/dates';
import { DAY_NAMES_AR } from '../../../../core/weekdays';
import { colors, Text, typography } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon } from '../../../../ui/icons';
import type { AvailabilityWindow, TimetableSettingsRecord } from '../../records';
import { slotBoundaryTimes, workingDaysSorted } from '../../time';
import { InlineSelect } from '../InlineSelect';

interface Props {
  window: AvailabilityWindow;
  settings: TimetableSettingsRecord;
  /**
   * Shown under the selects. The row itself doesn't compare the two times, so the check on their
   * order belongs to whoever passes this text.
   */
  error?: string;
  onChange: (window: AvailabilityWindow) => void;
  /** Undefined for people who may only read. */
  onRemove?: () => void;
}

export function TimeWindowRow({ window, settings, error, onChange, onRemove }: Props) {
  // The label is in 12-hour form, but the value handed back is the unformatted one. A saved time
  // that is no longer a boundary, say after the lesson length changed, matches no option and shows
  // as «—».
  const times = slotBoundaryTimes(settings).map((value) => ({ value, label: formatTime12(value) }));
  // A missing `onRemove` locks the selects too and doesn't just hide the bin, so a caller who
  // wants an editable row has to pass it.
  const disabled = !onRemove;
  return (
    <View style={styles.window}>
      <View style={styles.row}>
        <InlineSelect
          title="اليوم"
          minWidth={0}
          value={window.dayOfWeek}
          options={workingDaysSorted(settings).map((value) => ({ value, label: DAY_NAMES_AR[value] }))}
          disabled={disabled}
          onChange={(dayOfWeek) => onChange({ ...window, dayOfWeek })}
        />
        <Text style={styles.word}>من</Text>
        <InlineSelect
          title="من الساعة"
          minWidth={0}
          value={window.fromTime}
          options={times}
          disabled={disabled}
          onChange={(fromTime) => onChange({ ...window, fromTime })}
        />
        <View style={styles.row}>
          <Text style={styles.word}>إلى</Text>
          <InlineSelect
            title="إلى الساعة"
            minWidth={0}
            value={window.toTime}
            options={times}
            disabled={disabled}
            onChange={(toTime) => onChange({ ...window, toTime })}
          />
        </View>
        {onRemove && (
          <Press aria-label="حذف النافذة" hitSlop={8} onPress={onRemove}>
            <Ionicon name="trash-outline" size={20} color={colors.danger} />
          </Press>
        )}
      </View>
      {error && <Text style={styles.error}>{error}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  window: { gap: 4 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  word: { ...typography.caption, color: colors.textMuted },
  error: { ...typography.caption, color: colors.danger },
});
