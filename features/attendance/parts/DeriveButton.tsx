/*
 * Asks for confirmation, runs the `derive` it was given and tells the user how it ended. A press
 * opens the alert, and the alert's second button starts `run`. While that is pending, `running`
 * disables the button and changes its label. The result's counts go through `saysDone` into the
 * message, and a rejection goes to `showFailure` instead.
 */
import { StyleSheet, View } from 'react-native';

import { useOneAtATime } from '../../../core/useOneAtATime';
import { usePlace } from '../../../core/usePlace';
import { showFailure } from '../../../core/writes/news';
import { Button, showAppAlert, Text, theme } from '../../../ui';
import { ChalkRule } from '../../../ui/chalk';
import type { DeriveResult } from '../records';

interface Props {
  label: string;
  question: string;
  message: string;
  derive: () => Promise<DeriveResult>;
  saysDone: (processed: number, skipped: number) => string;
  hint: string;
}

/** Makes the server derive a day's attendance from the gate readings again, after a confirmation. */
export function DeriveButton({ label, question, message, derive, saysDone, hint }: Props) {
  const rememberPlace = usePlace();
  const [run, running] = useOneAtATime(async () => {
    // Taken before the await, so it stands for where the user was when the run started, not when
    // the answer came.
    const place = rememberPlace();
    try {
      const { processed, skipped } = await derive();
      // One skipped entry is enough for `report`: 30 processed and 2 skipped gives `report` with
      // `saysDone(30, 2)`.
      const say = skipped.length > 0 ? place.report : place.tell;
      say('تم الاشتقاق', saysDone(processed, skipped.length));
    } catch (failure) {
      showFailure('تعذّر الاشتقاق', failure);
    }
  });
  const ask = () =>
    showAppAlert(question, message, [
      { text: 'إلغاء', style: 'cancel' },
      { text: 'إعادة اشتقاق', onPress: () => void run() },
    ]);
  const { ink, ink2 } = theme();
  return (
    <View style={styles.block}>
      <ChalkRule color={ink} opacity={0.18} />
      <Button
        variant="secondary"
        label={running ? '...جارٍ الاشتقاق' : label}
        disabled={running}
        onPress={ask}
        testID="derive-day"
      />
      <Text style={[styles.hint, { color: ink2 }]}>{hint}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: 12 }, hint: { fontSize: 12.5, textAlign: 'center' } });
