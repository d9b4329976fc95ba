/*
 * Shows a screen's help in a bottom sheet: first its points with an offer of the guide, then the
 * guide one step at a time. A single step number in state decides which of the two sheets is
 * drawn, and the footer buttons move it. The points of both sheets go through the same component,
 * which takes one string or a list.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { ButtonRow, DButton, Tag } from '../board';
import { BottomSheet, useOpenings } from '../overlays';
import type { HelpEntry, HelpText } from './help';

type Props = HelpEntry & { visible: boolean; onClose: () => void };

/** Before the guide's first step. */
const OVERVIEW = -1;

/** How a screen is used in a few lines and, where there is a guide, a whole task step by step. */
export function HelpModal(props: Props) {
  // The count is the key, so whenever it changes the sheet mounts anew and the step is back at
  // `OVERVIEW`. At 0 nothing is mounted.
  const opening = useOpenings(props.visible);
  return opening > 0 && <Help key={opening} {...props} />;
}

function Help({ visible, onClose, title, body, guide }: Props) {
  const [step, setStep] = useState(OVERVIEW);
  // At -1 the lookup gives undefined, as it does without a guide, and both lead to the overview
  // below.
  const current = guide?.steps[step];
  if (!guide || !current) {
    const footer = (
      <View style={styles.overviewButtons}>
        {guide && (
          <DButton
            label="ابدأ الدليل التفاعلي خطوة بخطوة"
            variant="soft"
            icon="spark"
            block
            onPress={() => setStep(0)}
          />
        )}
        <DButton label="فهمت" block onPress={onClose} />
      </View>
    );
    return (
      <BottomSheet visible={visible} title={title} onClose={onClose} footer={footer}>
        <Points text={body} />
      </BottomSheet>
    );
  }

  // With three steps the last has index 2. There the closing button takes the place of the next
  // one, so the step can't run past the end.
  const isLast = step === guide.steps.length - 1;
  const footer = (
    <ButtonRow>
      <DButton label="السابق" variant="ghost" disabled={step === 0} onPress={() => setStep(step - 1)} />
      {isLast ? (
        <DButton label="تم" onPress={onClose} />
      ) : (
        <DButton label="التالي" iconAfter="chevL" onPress={() => setStep(step + 1)} />
      )}
    </ButtonRow>
  );
  return (
    <BottomSheet visible={visible} title={guide.title} onClose={onClose} footer={footer}>
      <View style={styles.stepHead}>
        <Tag tone="pri" label={`خطوة ${step + 1} من ${guide.steps.length}`} />
        <Text role="heading" style={[styles.stepTitle, font(600, 'display'), { color: theme().ink }]}>
          {current.title}
        </Text>
      </View>
      <Points text={current.body} />
    </BottomSheet>
  );
}

/**
 * A lone string becomes a list of one and gets no bullet. The text of a point is its key, so the
 * points of one list must differ from each other.
 */
function Points({ text }: { text: HelpText }) {
  const { ink2, primaryText } = theme();
  const points = typeof text === 'string' ? [text] : text;
  return points.map((point) => (
    <View key={point} style={styles.point}>
      {points.length > 1 && <View style={[styles.bullet, { backgroundColor: primaryText }]} />}
      <Text style={[styles.pointText, { color: ink2 }]}>{point}</Text>
    </View>
  ));
}

const styles = StyleSheet.create({
  overviewButtons: { gap: 8 },
  stepHead: { gap: 8 },
  stepTitle: { fontSize: 16 },
  point: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  bullet: { width: 6, height: 6, borderRadius: 3, marginTop: 11 },
  pointText: { flex: 1, fontSize: 14, lineHeight: 25 },
});
