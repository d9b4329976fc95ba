import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { centeredColumn, spacing } from '../../core/theme/tokens';
import { Button, Card, FailureLine, SectionLabel } from '../kit';
import { KeyboardAwareScreen } from '../inputs';

interface Props {
  children: ReactNode;
  /** Why nothing can be sent yet; of several demands, `unmetDemand` finds the one to tell. */
  hint?: string;
  /** Why the last try failed. */
  failure?: string;
  submitLabel: string;
  onSubmit: () => void;
  disabled: boolean;
  /** Puts a spinner in the label's place. */
  sending?: boolean;
  submitTestID?: string;
}

/** A form whose button stays in sight, under the first thing that is still missing and why the last press failed. */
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

/** A card of the form, under its heading. */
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
