import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { centeredColumn, spacing } from '../../core/theme/tokens';
import { Button, Card, FailureLine, SectionLabel } from '../kit';
import { KeyboardAwareScreen } from '../inputs';

interface Props {
  children: ReactNode;
  /** What is still missing before the form can be submitted; `unmetDemand` finds it. */
  hint?: string;
  /** Why the last try failed. */
  failure?: string;
  submitLabel: string;
  onSubmit: () => void;
  disabled: boolean;
  /** Shows a spinner instead of the label. */
  sending?: boolean;
  submitTestID?: string;
}

/** A form with a fixed footer that holds the hint, the last error and the submit button. */
export function FormPage({ children, hint, failure, submitLabel, onSubmit, disabled, sending, submitTestID }: Props) {
  return (
    <KeyboardAwareScreen
      contentContainerStyle={styles.column}
      footer={
        <View style={styles.footer}>
          {!!hint && (
            <Text aria-live="polite" style={[styles.hint, { color: theme().ink2 }]}>
              {hint}
            </Text>
          )}
          <FailureLine text={failure} />
          <Button label={submitLabel} onPress={onSubmit} disabled={disabled} loading={sending} testID={submitTestID} />
        </View>
      }
    >
      {children}
    </KeyboardAwareScreen>
  );
}

export const FormSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <>
    <SectionLabel>{title}</SectionLabel>
    <Card style={styles.card}>{children}</Card>
  </>
);

const styles = StyleSheet.create({
  column: { ...centeredColumn, gap: 14, padding: spacing.md, paddingTop: spacing.xs },
  card: { gap: spacing.md },
  footer: { gap: 8, paddingHorizontal: spacing.md, paddingVertical: 12 },
  hint: { fontSize: 13, textAlign: 'center' },
});
