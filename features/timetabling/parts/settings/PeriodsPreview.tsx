/*
 * Lists the periods with their time ranges, and the break that follows a period below it, under
 * the number of weekly slots. All values come from the record that is passed in, so edits in a
 * form don't appear here before they are saved.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { colors, SectionCard, Text, typography } from '../../../../ui';
import type { TimetableSettingsRecord } from '../../records';
import { breakAfter, periodLabel, slotRange } from '../../time';

/** The period times of the saved settings. */
export function PeriodsPreview({ settings }: { settings: TimetableSettingsRecord }) {
  // `periods` is cut to `periodsPerDay` below, so a record with more periods than that shows only
  // the day's first ones.
  const { periods, periodsPerDay, breaks, weeklySlots } = settings;
  return (
    <SectionCard style={styles.card}>
      <Text role="heading" style={styles.title}>
        معاينة الخانات
      </Text>
      <Text style={styles.hint}>{weeklySlots} خانة أسبوعياً · حسب آخر إعدادات محفوظة</Text>
      {periods.slice(0, periodsPerDay).map((period) => {
        // A break belongs to the period before it and is null if none follows, which leaves out
        // the line.
        const minutes = breakAfter(breaks, period.index);
        return (
          <Fragment key={period.index}>
            <View style={styles.period}>
              <Text style={styles.label}>{periodLabel(period.index)}</Text>
              <Text style={styles.time}>{slotRange(period)}</Text>
            </View>
            {minutes !== null && <Text style={styles.break}>── استراحة {minutes} د ──</Text>}
          </Fragment>
        );
      })}
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6 },
  title: { ...typography.subtitle, color: colors.text },
  hint: { ...typography.caption, color: colors.textMuted },
  period: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, paddingVertical: 4 },
  label: { ...typography.body, fontWeight: '700', color: colors.text },
  time: { ...typography.body, color: colors.text },
  break: { ...typography.caption, textAlign: 'center', color: colors.textMuted },
});
