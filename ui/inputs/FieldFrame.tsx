import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';

export type FieldNotes = { label?: string; hint?: string; error?: string };

type Props = FieldNotes & {
  /** What stands under the label: something to type in, a button that opens a picker, or any control of a plain form. */
  kind: 'typed' | 'picked' | 'form';
  children: ReactNode;
};

/** The frame of every field: its label, the underlined control, and what is wrong with it or else a hint. */
export function FieldFrame({ kind, label, hint, error, children }: Props) {
  const { ink, ink2, ink3, danger } = theme();
  const [labelColor, hintColor] = kind === 'form' ? [ink, ink2] : [ink2, ink3];
  return (
    <View style={[styles.column, kind === 'form' && styles.formColumn]}>
      {!!label && <Text style={[styles.label, styles[`${kind}Label`], { color: labelColor }]}>{label}</Text>}
      {children}
      {error ? (
        <Text accessibilityLiveRegion="polite" style={[styles.note, styles[`${kind}Error`], { color: danger }]}>
          {error}
        </Text>
      ) : (
        !!hint && <Text style={[styles.note, kind === 'form' && styles.formNote, { color: hintColor }]}>{hint}</Text>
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
  formColumn: { gap: 4 },
  label: { fontWeight: '600' },
  typedLabel: { fontSize: 13 },
  pickedLabel: { fontSize: 13.5 },
  formLabel: { fontSize: 15 },
  note: { fontSize: 12 },
  formNote: { fontSize: 13 },
  typedError: { fontWeight: '600' },
  pickedError: { fontWeight: '400' },
  formError: { fontWeight: '400' },
});
