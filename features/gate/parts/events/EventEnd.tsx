import { StyleSheet, View } from 'react-native';

import { KitBadge, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Icon } from '../../../../ui/icons';
import type { GateEvent } from '../../records';
import { eventWords, wordFor } from '../../words';

interface Props {
  event: GateEvent;
  /** Only for people who may remove the event from their log. */
  onRemove?: () => void;
  removing: boolean;
}

/** The event's type and the remove button, at the end of its row. */
export const EventEnd = ({ event: { id, type }, onRemove, removing }: Props) => (
  <View style={styles.end} testID={`gate-event-${id}`}>
    <KitBadge label={wordFor(eventWords, type)} tone={type === 'CHECK_IN' ? 'success' : 'neutral'} />
    {onRemove && (
      <Press
        onPress={onRemove}
        disabled={removing}
        hitSlop={10}
        aria-label="حذف الحدث من السجل"
        style={removing && styles.dimmed}
      >
        <Icon name="trash" size={18} color={theme().danger} />
      </Press>
    )}
  </View>
);

const styles = StyleSheet.create({
  end: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  dimmed: { opacity: 0.4 },
});
