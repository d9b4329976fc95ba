/*
 * Shows a picked value or its placeholder in a framed row that calls onOpen when pressed. Given
 * clear, it puts a second button where the arrow would be. It keeps no state: the value comes in
 * as shown, and presses go out through the callbacks.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Press } from '../board';
import { Icon, type IconName } from '../icons';
import { FieldFrame, underline, type FieldNotes } from '../inputs';

interface Props extends FieldNotes {
  icon: IconName;
  /** The chosen value in words; without one the placeholder stands in its place. */
  shown?: string;
  placeholder: string;
  invalid?: boolean;
  onOpen: () => void;
  /**
   * The memo compares by identity, so an object written inline in the parent's render would defeat
   * it, just as a new onOpen would.
   */
  clear?: { label: string; onPress: () => void };
  testID?: string;
}

/** A field whose value is picked in a sheet. Memoized: it needn't re-render for the sheet to open. */
export const PickerField = memo(function PickerField(props: Props) {
  // The label and the error stay in notes, because the frame needs them as well as the code below.
  const { icon, shown, placeholder, invalid, onOpen, clear, testID, ...notes } = props;
  const { ink, ink2, ink3, line } = theme();
  // Also goes into the aria-label, which is read in place of the button's content and would
  // otherwise hide the value.
  const text = shown ?? placeholder;
  // The two buttons are siblings, not nested, so pressing clear doesn't open the picker too.
  return (
    <FieldFrame kind="picked" {...notes}>
      <View style={[styles.control, underline(invalid || notes.error ? 'wrong' : 'resting')]}>
        <Press
          onPress={onOpen}
          aria-label={notes.label && `${notes.label}: ${text}`}
          testID={testID}
          style={styles.opener}
          pressedStyle={{ opacity: 0.7 }}
        >
          <Icon name={icon} size={18} color={ink3} />
          <Text numberOfLines={1} style={[styles.value, { color: shown ? ink : ink3 }]}>
            {text}
          </Text>
          {!clear && <Icon name="chevD" size={16} color={ink3} />}
        </Press>
        {clear && (
          <Press
            onPress={clear.onPress}
            hitSlop={8}
            aria-label={clear.label}
            testID={testID && `${testID}-clear`}
            style={[styles.clear, { backgroundColor: line }]}
          >
            <Icon name="x" size={13} color={ink2} strokeWidth={2.4} />
          </Press>
        )}
      </View>
    </FieldFrame>
  );
});

const styles = StyleSheet.create({
  control: { flexDirection: 'row', alignItems: 'center', gap: 10, height: 48, paddingHorizontal: 4 },
  opener: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, alignSelf: 'stretch' },
  value: { flex: 1, fontSize: 15 },
  clear: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
});
