import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';

export type FieldNotes = { label?: string; hint?: string; error?: string };

type Props = FieldNotes & {
  /** What stands under the label: something to type in, or a button that opens a picker. */
  kind: 'typed' | 'picked';
  children: ReactNode;
};

/** The frame of every field: its label, the underlined control, and what is wrong with it or else a hint. */
export function FieldFrame({ kind, label, hint, error, children }: Props) {
  const { ink2, ink3, danger } = theme();
  return (
    <View style={styles.column}>
      {!!label && <Text style={[styles.label, styles[`${kind}Label`], { color: ink2 }]}>{label}</Text>}
      {children}
      {error ? (
        <Text accessibilityLiveRegion="polite" style={[styles.note, styles[`${kind}Error`], { color: danger }]}>
          {error}
        </Text>
      ) : (
        !!hint && <Text style={[styles.note, { color: ink3 }]}>{hint}</Text>
      )}
    </View>
  );
}

/** The line of chalk under a field's control. */
export function underline(state: 'resting' | 'focused' | 'wrong') {
  const { danger, primaryText, glassLine } = theme();
  return { borderBottomWidth: 1.5, borderColor: { resting: glassLine, focused: primaryText, wrong: danger }[state] };
}

const styles = StyleSheet.create({
  column: { gap: 6 },
  label: { fontWeight: '600' },
  typedLabel: { fontSize: 13 },
  pickedLabel: { fontSize: 13.5 },
  note: { fontSize: 12 },
  typedError: { fontWeight: '600' },
  pickedError: { fontWeight: '400' },
});
