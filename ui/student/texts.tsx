/*
 * Draws a heading, a row with a label and its value, and a forward arrow. Sizes and spacing sit in
 * a static style sheet, while colours are read from `theme()` during each render and added inline,
 * so they aren't fixed when the module loads.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { alignEnd } from '../../core/platform/direction';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { spacing, typography } from './tokens';

export function SectionLabel({ children }: { children: string }) {
  return (
    <Text role="heading" style={[styles.section, { color: theme().ink }]}>
      {children}
    </Text>
  );
}

interface InfoRowProps {
  label: string;
  /**
   * Null and undefined show a dash, but 0 is shown as it is.
   */
  value?: string | number | null;
  /**
   * Takes the place of the value text unless it is null or undefined, and `value` is then ignored.
   * Even `false` counts as given and leaves that side empty.
   */
  valueNode?: ReactNode;
  /**
   * Leaves out the hairline below the row.
   */
  last?: boolean;
}

export function InfoRow({ label, value, valueNode, last }: InfoRowProps) {
  const { ink, ink2, line } = theme();
  return (
    <View style={[styles.row, !last && { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: line }]}>
      <Text style={[styles.label, { color: ink2 }]}>{label}</Text>
      {valueNode ?? <Text style={[styles.value, { color: ink }]}>{value ?? '—'}</Text>}
    </View>
  );
}

/** Points forward: bidirectional text mirrors this character. */
export function Chevron() {
  return (
    <Text aria-hidden style={[styles.chevron, { color: theme().ink3 }]}>
      ›
    </Text>
  );
}

const styles = StyleSheet.create({
  section: { ...typography.label, marginTop: spacing.xs, marginBottom: -spacing.xs },
  row: {
    flexDirection: 'row',
    // An e-mail address gets a line of its own before it breaks.
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: spacing.md,
    paddingVertical: spacing.sm,
  },
  label: { ...typography.body, flexShrink: 1 },
  value: { ...typography.body, flexShrink: 1, marginStart: 'auto', fontWeight: '600', textAlign: alignEnd },
  chevron: { fontSize: 24, fontWeight: '400' },
});
