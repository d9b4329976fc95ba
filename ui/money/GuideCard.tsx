/*
 * Shows a guide that folds and unfolds when its head is pressed. Whether it is open is kept in the
 * card itself, so the parent isn't told of a change. While it is closed, the steps are not
 * rendered at all.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { spacing, typography } from '../../core/theme/tokens';
import { Glass, Press } from '../board';
import { ChalkDisc } from '../chalk';
import { Ionicon, type IoniconName } from '../icons';

export type GuideStep = { icon: IoniconName; title: string; body: string };

interface Props {
  title: string;
  /** The titles must be unique, because they serve as React keys. */
  steps: readonly GuideStep[];
  /**
   * Read only when the card mounts; a later change neither opens nor closes it.
   */
  initiallyOpen?: boolean;
  /**
   * With "guide" the head gets "guide-toggle"; without it the head has no identifier.
   */
  testID?: string;
}

/** A collapsible step-by-step guide. */
export function GuideCard({ title, steps, initiallyOpen = false, testID }: Props) {
  const [open, setOpen] = useState(initiallyOpen);
  const { accentSoft, primaryText } = theme();
  return (
    <Glass style={{ backgroundColor: accentSoft }}>
      <Press
        aria-expanded={open}
        onPress={() => setOpen(!open)}
        style={styles.head}
        testID={testID && `${testID}-toggle`}
      >
        <ChalkDisc size={30} color={primaryText}>
          <Ionicon name="bulb-outline" size={16} color={primaryText} />
        </ChalkDisc>
        <Text style={[styles.title, styles.fill, { color: primaryText }]}>{title}</Text>
        <Ionicon name={open ? 'chevron-up' : 'chevron-down'} size={18} color={primaryText} />
      </Press>
      {open && (
        <View style={styles.steps}>
          {steps.map((step, index) => (
            <Step key={step.title} {...step} number={index + 1} isLast={index === steps.length - 1} />
          ))}
        </View>
      )}
    </Glass>
  );
}

/**
 * One step: a numbered badge on a rail, beside its icon, title and body. The last step has no line
 * below its badge, since no other follows.
 */
function Step({ icon, title, body, number, isLast }: GuideStep & { number: number; isLast: boolean }) {
  const { ink, ink2, line, primary, onPrimary, primaryText } = theme();
  return (
    <View style={styles.step}>
      <View style={styles.rail}>
        <View style={[styles.badge, { backgroundColor: primary }]}>
          <Text style={[styles.number, { color: onPrimary }]}>{number}</Text>
        </View>
        {!isLast && <View style={[styles.line, { backgroundColor: line }]} />}
      </View>
      <View style={[styles.fill, !isLast && styles.followed]}>
        <View style={styles.stepHead}>
          <Ionicon name={icon} size={16} color={primaryText} />
          <Text style={[styles.title, { color: ink }]}>{title}</Text>
        </View>
        <Text style={[styles.body, { color: ink2 }]}>{body}</Text>
      </View>
    </View>
  );
}

/**
 * The rail is stretched to the height of its row, and the line fills what the badge leaves of it.
 * The gap between steps is therefore padding on the text column, which makes the row taller: a
 * margin between the rows would break the line before the next badge.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 52, paddingHorizontal: spacing.md },
  fill: { flex: 1 },
  title: { fontSize: 14, fontWeight: '700' },
  steps: { paddingHorizontal: spacing.md, paddingBottom: spacing.md },
  step: { flexDirection: 'row', gap: 10 },
  rail: { alignItems: 'center' },
  badge: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 12, fontWeight: '700' },
  line: { flex: 1, width: 2 },
  followed: { paddingBottom: 14 },
  stepHead: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 24 },
  body: { ...typography.caption, lineHeight: 19 },
});
