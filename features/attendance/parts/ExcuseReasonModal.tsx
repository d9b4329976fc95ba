/*
 * Asks for an excuse reason in a centred overlay, either typed or picked from quick chips. The
 * modal supplies the window and passes its other props on to the dialog, which holds the draft
 * text. Everything that depends on validity comes from the trimmed draft, and saving hands that
 * trimmed text to the caller. Nothing here stores the reason or closes the window.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Chip, DButton, font, ltr, Text, theme } from '../../../ui';
import { ChalkDisc } from '../../../ui/chalk';
import { Icon } from '../../../ui/icons';
import { TextInput } from '../../../ui/inputs';
import { OverlayWindow, SheetBody } from '../../../ui/overlays';
import { EXCUSE_REASON_MAX_LENGTH } from '../rules';

/**
 * The texts double as React keys and as the values compared with the draft, so they have to be
 * distinct. Pressing a chip replaces the whole draft and does not append to it.
 */
export const EXCUSE_QUICK_REASONS = ['مرض', 'مراجعة طبية', 'ظرف عائلي', 'سفر', 'نشاط مدرسي'];

interface DialogProps {
  studentName?: string;
  /**
   * Null, undefined and an empty string all start with an empty draft.
   */
  initialReason?: string | null;
  onCancel: () => void;
  /** Gets the trimmed reason. The caller has to close the dialog. */
  onSave: (reason: string) => void;
}

/** Asks for the reason of an excuse, which is required. */
export const ExcuseReasonModal = ({ visible, ...dialog }: DialogProps & { visible: boolean }) => (
  <OverlayWindow
    visible={visible}
    placement="center"
    label="سبب العذر"
    onClose={dialog.onCancel}
    testID="excuse-dialog"
  >
    {/* Each opening starts from the stored reason. */}
    <ExcuseReasonDialog key={dialog.initialReason ?? ''} {...dialog} />
  </OverlayWindow>
);

/**
 * Separate from the window so that the key set above can reset it: a different `initialReason`
 * mounts a new dialog, whereas `useState` alone would keep the old draft.
 */
export function ExcuseReasonDialog({ studentName, initialReason, onCancel, onSave }: DialogProps) {
  // Kept untrimmed, so that spaces survive while typing. The counter shows the length of this raw
  // text, the same text that `maxLength` limits.
  const [text, setText] = useState(initialReason ?? '');
  // The highlighted chip, the hint and the save button all follow this value. Typing "سفر " with a
  // trailing space counts as 4 characters, still highlights the "سفر" chip and saves 3 characters.
  // Blanks alone leave saving disabled.
  const reason = text.trim();
  const { surface, glassLine, primarySoft, primaryText, danger, ink2 } = theme();
  return (
    <View style={[styles.card, { backgroundColor: surface, borderColor: primaryText }]}>
      <SheetBody style={styles.body} contentStyle={styles.content}>
        <ChalkDisc size={46} color={primaryText} fill={primarySoft} seed={3}>
          <Icon name="file" size={20} color={primaryText} />
        </ChalkDisc>
        <Text role="heading" style={[styles.title, font(700, 'display'), { color: primaryText }]}>
          سبب العذر
        </Text>
        {!!studentName && (
          <Text numberOfLines={1} style={{ color: ink2 }}>
            {studentName}
          </Text>
        )}
        <View style={styles.quick}>
          {EXCUSE_QUICK_REASONS.map((quick) => (
            <Chip key={quick} label={quick} active={quick === reason} onPress={() => setText(quick)} />
          ))}
        </View>
        <TextInput
          multiline
          value={text}
          onChangeText={setText}
          maxLength={EXCUSE_REASON_MAX_LENGTH}
          placeholder="اكتب سبب العذر…"
          aria-label="سبب العذر"
          style={[styles.input, { borderColor: glassLine }]}
          testID="excuse-reason"
        />
        <View style={styles.notes}>
          <Text style={[styles.hint, { color: reason ? ink2 : danger }]}>
            {reason ? 'يظهر هذا السبب للطالب وولي الأمر.' : 'السبب إجباري لحالة «بعذر».'}
          </Text>
          <Text style={[styles.count, { color: ink2 }]}>{ltr(`${text.length}/${EXCUSE_REASON_MAX_LENGTH}`)}</Text>
        </View>
      </SheetBody>
      <View style={styles.buttons}>
        <View style={styles.button}>
          <DButton block variant="ghost" label="إلغاء" onPress={onCancel} testID="excuse-cancel" />
        </View>
        <View style={styles.button}>
          <DButton block label="حفظ" disabled={!reason} onPress={() => onSave(reason)} testID="excuse-save" />
        </View>
      </View>
    </View>
  );
}

/**
 * The card and its body may shrink when height is short. The button row sits outside the body and
 * does not shrink, so cancel and save keep their size.
 */
const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: 380,
    flexShrink: 1,
    alignSelf: 'center',
    gap: 12,
    padding: 18,
    borderWidth: 1.5,
    borderRadius: 22,
  },
  body: { flexGrow: 0, flexShrink: 1 },
  content: { alignItems: 'center', gap: 12 },
  title: { fontSize: 18 },
  quick: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 10 },
  input: {
    alignSelf: 'stretch',
    minHeight: 96,
    padding: 12,
    borderWidth: 1,
    borderRadius: 10,
    textAlignVertical: 'top',
  },
  notes: { alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'space-between', gap: 10 },
  hint: { flex: 1, fontSize: 12.5 },
  count: { fontSize: 12.5 },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
});
