/*
 * Shows a centred dialog that asks for a written reason before a payment or the like is undone. It
 * is fully controlled: visibility, text, progress and failure come in as props, and typing,
 * confirming and closing go back out through the callbacks.
 */
import { StyleSheet, View } from 'react-native';

import { font, FailureLine, Text, TextField, theme } from '../../../ui';
import { ButtonRow, DButton } from '../../../ui/board';
import { OverlayWindow } from '../../../ui/overlays';

/**
 * With testID 'x' the field is 'x-reason' and the button 'x-confirm'; without one they are
 * 'reason-input' and 'reason-confirm'.
 */
interface Props {
  visible: boolean;
  title: string;
  text: string;
  placeholder: string;
  /**
   * Held by the caller, so the text survives closing until the caller clears it.
   */
  reason: string;
  onChangeReason: (reason: string) => void;
  failure?: string;
  confirmLabel: string;
  busyLabel: string;
  busy: boolean;
  /**
   * The button is disabled while the reason is empty or only blanks, but the text is not trimmed
   * on its way out; that is left to the caller.
   */
  onConfirm: () => void;
  /**
   * Serves the overlay as well as the cancel button. Only the button is disabled while busy, so
   * the caller must be able to take this call at that time.
   */
  onClose: () => void;
  /** Of which the field and the button are parts. */
  testID?: string;
}

/** Asks why money is taken back; without a reason it isn't. */
export function ReasonDialog(props: Props) {
  const { visible, title, text, placeholder, reason, onChangeReason, failure, busy, onConfirm, onClose, testID } =
    props;
  // Read on each render, because the style sheet below is built once and would hold on to the
  // colours of that moment.
  const { surface, glassLine, ink, ink2 } = theme();
  return (
    <OverlayWindow visible={visible} placement="center" label={title} onClose={onClose}>
      <View style={[styles.card, { backgroundColor: surface, borderColor: glassLine }]}>
        <Text role="heading" style={[styles.title, font(600, 'display'), { color: ink }]}>
          {title}
        </Text>
        <Text style={[styles.text, { color: ink2 }]}>{text}</Text>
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
      </View>
    </OverlayWindow>
  );
}

const styles = StyleSheet.create({
  card: { width: '100%', maxWidth: 400, gap: 12, padding: 20, borderWidth: 1, borderRadius: 24 },
  title: { fontSize: 17 },
  text: { fontSize: 13.5, lineHeight: 21 },
  button: { paddingHorizontal: 8 },
});
