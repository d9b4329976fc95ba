/*
 * Draws the form of a dialog that asks for a reason, and keeps no state of its own. The typed
 * text, the failure and the busy flag come from the caller, which also does the work when
 * confirmed.
 */
import { StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { ButtonRow, DButton } from '../board';
import { TextField } from '../inputs';
import { FailureLine } from '../kit';
import { Sheet } from './Sheet';

interface Props {
  visible: boolean;
  title: string;
  text: string;
  placeholder: string;
  /**
   * As typed, with any spaces around it. The trimming here only decides whether the confirm button
   * is enabled, so a reason of mere spaces doesn't count.
   */
  reason: string;
  onChangeReason: (reason: string) => void;
  failure?: string;
  confirmLabel: string;
  busyLabel: string;
  busy: boolean;
  /**
   * Gets no argument; the caller already has the reason.
   */
  onConfirm: () => void;
  onClose: () => void;
  /** The prefix of the field's and the button's test identifiers. */
  testID?: string;
}

/** Asks for the reason before money is taken back. The reason is required. */
export function ReasonDialog(props: Props) {
  // The two button labels stay in props, because only one of them is shown at a time, depending on
  // busy.
  const { visible, title, text, placeholder, reason, onChangeReason, failure, busy, onConfirm, onClose, testID } =
    props;
  return (
    <Sheet visible={visible} title={title} onClose={onClose}>
      <Text style={[styles.text, { color: theme().ink2 }]}>{text}</Text>
      <TextField
        multiline
        accessibilityLabel="السبب"
        placeholder={placeholder}
        value={reason}
        onChangeText={onChangeReason}
        testID={testID ? `${testID}-reason` : 'reason-input'}
      />
      <FailureLine text={failure} />
      <ButtonRow>
        <DButton block label="تراجع" variant="ghost" disabled={busy} onPress={onClose} style={styles.button} />
        <DButton
          block
          label={busy ? props.busyLabel : props.confirmLabel}
          variant="danger"
          disabled={!reason.trim()}
          loading={busy}
          onPress={onConfirm}
          style={styles.button}
          testID={testID ? `${testID}-confirm` : 'reason-confirm'}
        />
      </ButtonRow>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 13.5, lineHeight: 21 },
  button: { paddingHorizontal: 8 },
});
