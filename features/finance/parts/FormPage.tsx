/*
 * Gives the finance forms a common page: the fields scroll, while the submit button stays in the
 * footer. The page keeps no state; the form that uses it decides what the hint says, when the
 * button is disabled and when sending is under way.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button, centeredColumn, FailureLine, KeyboardAwareScreen, spacing, Text, theme } from '../../../ui';

interface Props {
  children: ReactNode;
  /** Why nothing can be sent yet. */
  hint?: string;
  /** Why the last try failed. */
  failure?: string;
  submitLabel: string;
  onSubmit: () => void;
  /**
   * Not derived from the hint: a form that shows one must also set this, or the button stays
   * active beneath it.
   */
  disabled: boolean;
  sending: boolean;
  submitTestID?: string;
}

/** A form whose button stays in sight, under the first thing that is still missing. */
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
          <Button label={submitLabel} onPress={onSubmit} disabled={disabled} loading={sending} testID={submitTestID} />
        </View>
      }
    >
      {children}
      <FailureLine text={failure} />
    </KeyboardAwareScreen>
  );
}

/**
 * The shared column is spread first, so that the gap and padding given here win over its own.
 */
const styles = StyleSheet.create({
  column: { ...centeredColumn, gap: 14, padding: spacing.md, paddingTop: spacing.xs },
  footer: { gap: 8, paddingHorizontal: spacing.md, paddingVertical: 12 },
  hint: { fontSize: 13, textAlign: 'center' },
});
