/*
 * Draws a row of numbered marks for a wizard and reports a press on one as a step number. The
 * parent owns both `step` and `reached`; each mark's state is worked out from these two on every
 * render and decides its colours, its content and whether it can be pressed. Labels serve as React
 * keys, so they must differ from one another.
 */
import { StyleSheet, View } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { useAnnouncement } from '../../core/useAnnouncement';
import { Press } from '../board';
import { ChalkCircle } from '../chalk';
import { Icon } from '../icons';

interface Props {
  labels: readonly string[];
  /** Both counted from 1. */
  step: number;
  /**
   * The furthest step opened so far. It stays put when the person goes back, which keeps the later
   * steps open to them.
   */
  reached: number;
  onChange: (step: number) => void;
}

/** The step indicator of a wizard. Any step already reached can be opened again. */
export function Steps({ labels, step, reached, onChange }: Props) {
  // `step` must lie between 1 and the number of labels. The `!` only quiets the type check, and a
  // step out of range would put "undefined" into the announcement.
  useAnnouncement(nameOf(step, labels[step - 1]!));
  return (
    <View testID="year-wizard-steps" style={styles.row}>
      {labels.map((label, index) => (
        <StepMark
          key={label}
          number={index + 1}
          label={label}
          state={stateOf(index + 1, step, reached)}
          onPress={() => onChange(index + 1)}
        />
      ))}
    </View>
  );
}

const nameOf = (number: number, label: string) => `الخطوة ${number}: ${label}`;

type StepState = 'current' | 'done' | 'open' | 'closed';

/**
 * With `step` 2 and `reached` 3, step 1 is done, 2 is current, 3 is open and 4 is closed. The
 * current step is tested first, because it may also be the furthest one reached.
 */
function stateOf(number: number, step: number, reached: number): StepState {
  if (number === step) return 'current';
  if (number > reached) return 'closed';
  return number < reached ? 'done' : 'open';
}

interface MarkProps {
  number: number;
  label: string;
  state: StepState;
  onPress: () => void;
}

function StepMark({ number, label, state, onPress }: MarkProps) {
  const { primary, primaryText, onPrimary, success, ink3 } = theme();
  const isCurrent = state === 'current';
  // The colour of the label and the mark. The current step's circle is filled with `primary`
  // instead, so its number needs `onPrimary` to stand out.
  const color = { current: primaryText, done: success, open: ink3, closed: ink3 }[state];
  return (
    <Press
      aria-label={nameOf(number, label)}
      aria-current={isCurrent ? 'step' : undefined}
      disabled={isCurrent || state === 'closed'}
      onPress={onPress}
      style={[styles.step, state === 'closed' && styles.closed]}
    >
      <View style={styles.circle}>
        <ChalkCircle
          size={SIZE}
          color={isCurrent ? primary : color}
          fill={isCurrent ? primary : undefined}
          seed={number}
        />
        {state === 'done' ? (
          <Icon name="check" size={16} color={color} />
        ) : (
          <Text style={[styles.number, font(700), { color: isCurrent ? onPrimary : color }]}>{number}</Text>
        )}
      </View>
      <Text style={[styles.label, isCurrent && font(700), { color }]}>{label}</Text>
    </Press>
  );
}

const SIZE = 34;

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center', gap: 4, paddingVertical: 4 },
  closed: { opacity: 0.5 },
  circle: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 14 },
  label: { fontSize: 12.5 },
});
