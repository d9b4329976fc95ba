/*
 * Shows a waiting screen whose progress is estimated from the clock. A timer hook supplies the
 * elapsed seconds, their share of the budget drives the bar and the stage marks, and cancelling is
 * passed to the caller.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button, colors, ProgressBar, Screen, Text, typography } from '../../../../ui';

/** The server doesn't report progress, so each stage counts as done after its share of the expected time. */
const STAGES = [
  { label: 'فحص الجدوى', doneAt: 0.05 },
  { label: 'البناء الأولي', doneAt: 0.45 },
  { label: 'التحسين', doneAt: 1 },
];

/**
 * The budget is in seconds and must be above 0, as it is the divisor. With 60, the second stage
 * begins at 3 s and the third at 27 s.
 */
export function GenerationProgress({ budget, onCancel }: { budget: number; onCancel: () => void }) {
  const elapsed = useElapsedSeconds();
  // Capped at 1, because the server may take longer than the budget. The bar then stays full and
  // the hint changes, but the screen waits until the caller removes it.
  const progress = Math.min(1, elapsed / budget);
  return (
    <Screen style={styles.page}>
      <Text role="heading" style={styles.title}>
        جارٍ توليد الجدول…
      </Text>
      <ProgressBar pct={100 * progress} height={10} />
      <Text style={styles.seconds}>
        الثانية {Math.min(budget, Math.ceil(elapsed))} من {budget}
      </Text>
      {STAGES.map(({ label, doneAt }, index) => {
        // A stage begins where the one before it is done; the first has no predecessor and begins
        // at 0.
        const hasBegun = progress >= (STAGES[index - 1]?.doneAt ?? 0);
        return (
          <View key={label} style={styles.stage}>
            <Text style={styles.text}>{label}</Text>
            <Text style={styles.text}>{progress >= doneAt ? '✅' : hasBegun ? '⏳' : '—'}</Text>
          </View>
        );
      })}
      <Text style={styles.hint}>
        {progress === 1 ? 'يُنهي الخادم آخر تحسين…' : 'لا تُغلق الشاشة — التوليد جارٍ على الخادم.'}
      </Text>
      <Button label="إلغاء" variant="secondary" onPress={onCancel} />
    </Screen>
  );
}

function useElapsedSeconds() {
  const [elapsed, setElapsed] = useState(0);
  useEffect(() => {
    const start = Date.now();
    // Measured from the start time instead of counting ticks, so late or skipped ticks don't make
    // the figure drift.
    const timer = setInterval(() => setElapsed((Date.now() - start) / 1000), 200);
    return () => clearInterval(timer);
  }, []);
  return elapsed;
}

const styles = StyleSheet.create({
  page: { justifyContent: 'center', gap: 16 },
  title: { ...typography.heading, textAlign: 'center', color: colors.text },
  seconds: { ...typography.caption, textAlign: 'center', color: colors.textMuted },
  stage: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  text: { ...typography.body, color: colors.text },
  hint: { ...typography.caption, textAlign: 'center', color: colors.textMuted },
});
