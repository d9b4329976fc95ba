/*
 * Tells the teacher what comes next: the next class with the minutes left until it, or a short
 * text when there is none. Everything follows from the classes and the time passed in, so the card
 * keeps no state and counts down only as the parent renders it with a new time.
 */
import { StyleSheet, View } from 'react-native';

import { formatTimeRange, type HhmmTime } from '../../core/dates';
import { ltr } from '../../core/text/arabic';
import { sectionLabel } from '../../features/academic/rules';
import { Glass, Text, theme, Well } from '../../ui';
import { inMinutesText, minutesUntil, nextClass, type TeacherClass } from './day';

interface Props {
  classes: TeacherClass[];
  nowHHMM: HhmmTime;
  /**
   * Used only when no class is left, and omitted if it is null, missing or empty.
   */
  serverTime?: HhmmTime | null;
}

/** Shown while no class is running. */
export function NextClassCard({ classes, nowHHMM, serverTime }: Props) {
  const { ink, ink3, primaryText } = theme();
  const next = nextClass(classes, nowHHMM);
  // Separates a finished day from a free one, since `next` is missing in both. An empty list gives
  // the calendar icon and "لا حصص لك اليوم."; three classes that are all over give the check icon
  // and "انتهت حصصك اليوم."
  const hadLessons = classes.length > 0;
  return (
    <Glass padded testID="next-class">
      <View style={styles.row}>
        <Well icon={next ? 'clock' : hadLessons ? 'check' : 'calendar'} />
        {next ? (
          <View style={styles.main}>
            <Text style={[styles.when, { color: primaryText }]}>
              {`حصتك التالية ${inMinutesText(minutesUntil(next.startTime, nowHHMM))}`}
            </Text>
            <Text style={[styles.title, { color: ink }]} numberOfLines={1}>
              {next.subjectName}
            </Text>
            <Text style={[styles.faint, { color: ink3 }]}>
              {`${sectionLabel(next.gradeName, next.sectionName)} · ${formatTimeRange(next.startTime, next.endTime)}`}
            </Text>
          </View>
        ) : (
          <View style={styles.main}>
            <Text style={[styles.title, { color: ink }]}>{hadLessons ? 'انتهت حصصك اليوم.' : 'لا حصص لك اليوم.'}</Text>
            {!!serverTime && <Text style={[styles.faint, { color: ink3 }]}>{`بتوقيت النظام ${ltr(serverTime)}`}</Text>}
          </View>
        )}
      </View>
    </Glass>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  main: { flex: 1, gap: 2 },
  when: { fontSize: 12.5, fontWeight: '700' },
  title: { fontSize: 16, fontWeight: '700' },
  faint: { fontSize: 12 },
});
