/*
 * Shows the class in progress on a coloured panel, with its time, a bar for the elapsed part and a
 * button for a new assessment. The parent decides which class is running and binds it to
 * `onAssess`; the panel only displays it.
 */
import { StyleSheet, View } from 'react-native';

import { formatTimeRange } from '../../core/dates';
import { num } from '../../core/figures';
import { secondaryOnPrimary } from '../../core/theme/engine';
import { sectionLabel } from '../../features/academic/rules';
import { DButton, font, Hero, HeroChip, HeroText, ProgressBar, theme } from '../../ui';
import { elapsedShare, type TeacherClass } from './day';

interface Props {
  running: TeacherClass;
  /**
   * The bar is worked out from this at each render. There is no timer here, so the bar moves only
   * when the parent passes a new time.
   */
  now: string;
  onAssess: () => void;
}

export function RunningClass({ running, now, onAssess }: Props) {
  const { startTime, endTime, subjectName, gradeName, sectionName, studentCount } = running;
  const { onPrimary } = theme();
  // A count of 0 or a missing one gives an empty text, which `filter(Boolean)` below drops
  // together with its separator. The line then shows the section alone, without a trailing dot.
  const students = studentCount ? `${num(studentCount)} طالباً` : '';
  return (
    <Hero testID="class-now">
      <View style={styles.column}>
        <View style={styles.head}>
          <HeroChip>
            <View style={[styles.dot, { backgroundColor: secondaryOnPrimary() }]} />
            <HeroText style={styles.small}>حصة جارية الآن</HeroText>
          </HeroChip>
          <HeroText style={styles.small}>{formatTimeRange(startTime, endTime)}</HeroText>
        </View>
        <HeroText style={[styles.subject, font(700, 'display')]}>{subjectName}</HeroText>
        <HeroText style={styles.small}>
          {[sectionLabel(gradeName, sectionName), students].filter(Boolean).join(' · ')}
        </HeroText>
        <ProgressBar pct={elapsedShare(running, now)} color={onPrimary} track="rgba(255,255,255,0.2)" />
        <DButton
          label="تقييم لهذه الشعبة"
          icon="clipboard"
          variant="onHero"
          onPress={onAssess}
          testID="now-new-assessment"
        />
      </View>
    </Hero>
  );
}

/**
 * The radius of the dot is half its side, 4 of 8, which makes it a circle.
 */
const styles = StyleSheet.create({
  column: { gap: 10 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  small: { fontSize: 12.5 },
  subject: { fontSize: 24 },
});
