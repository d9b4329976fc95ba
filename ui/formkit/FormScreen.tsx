/*
 * Puts a form's fields in a scrolling page that makes way for the keyboard, with the error and
 * buttons after them in the same scroll. It holds no state: the caller runs the save and the
 * deletion and reports their progress through the props.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Text } from '../../core/text/Text';
import { centeredColumn, colors, spacing, typography } from '../../core/theme/tokens';
import { Press } from '../board';
import { Button } from '../kit';
import { KeyboardAwareScreen } from '../inputs';

interface Props {
  children: ReactNode;
  onSubmit: () => void;
  submitLabel?: string;
  isSubmitting?: boolean;
  error?: string | null;
  /**
   * Blocks saving only; the delete button follows `isDeleting`.
   */
  disabled?: boolean;
  /** Shows a delete button. Asking for confirmation is up to the caller. */
  onDelete?: () => void;
  deleteLabel?: string;
  isDeleting?: boolean;
}

/** A form page: the fields, and below them the error, the save button and the delete button. */
export function FormScreen(props: Props) {
  const { children, onSubmit, submitLabel = 'حفظ', isSubmitting, error, disabled } = props;
  const { onDelete, deleteLabel = 'حذف', isDeleting } = props;
  const { bottom } = useSafeAreaInsets();
  return (
    <KeyboardAwareScreen
      contentContainerStyle={[styles.column, { paddingBottom: Math.max(bottom, spacing.lg) }]}
      failure={error}
    >
      {children}
      {!!error && (
        <Text aria-live="polite" style={styles.error}>
          {error}
        </Text>
      )}
      <Button
        label={isSubmitting ? '...جارٍ الحفظ' : submitLabel}
        disabled={disabled || isSubmitting}
        onPress={onSubmit}
      />
      {onDelete && (
        <Press disabled={isDeleting} onPress={onDelete} style={[styles.delete, isDeleting && styles.deleting]}>
          <Text style={styles.deleteLabel}>{isDeleting ? '...جارٍ الحذف' : deleteLabel}</Text>
        </Press>
      )}
    </KeyboardAwareScreen>
  );
}

const styles = StyleSheet.create({
  column: { ...centeredColumn, gap: spacing.md, padding: spacing.md },
  error: { ...typography.body, color: colors.danger },
  delete: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.danger,
  },
  deleting: { opacity: 0.5 },
  deleteLabel: { ...typography.body, fontWeight: '600', color: colors.danger },
});
