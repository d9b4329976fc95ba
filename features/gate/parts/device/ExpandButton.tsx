/*
 * Draws a centred strip with a label and a chevron that points up when open and down when closed.
 * It holds no state: the parent owns the open flag, changes it in the toggle callback and renders
 * the expanding content itself.
 */
import { StyleSheet } from 'react-native';

import { Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon } from '../../../../ui/icons';

interface Props {
  label: string;
  isOpen: boolean;
  onToggle: () => void;
  tone?: 'danger';
}

/** A button that expands and collapses the content beside it. */
export function ExpandButton({ label, isOpen, onToggle, tone }: Props) {
  const { danger, primaryText } = theme();
  // One colour for both label and chevron, so they can't differ.
  const color = tone === 'danger' ? danger : primaryText;
  return (
    <Press aria-expanded={isOpen} onPress={onToggle} style={styles.strip}>
      <Text style={[styles.label, { color }]}>{label}</Text>
      <Ionicon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={color} />
    </Press>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, minHeight: 44 },
  label: { fontSize: 13.5, fontWeight: '600' },
});
