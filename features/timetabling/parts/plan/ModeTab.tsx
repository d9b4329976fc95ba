import { StyleSheet } from 'react-native';

import { colors, radius, Text, typography } from '../../../../ui';
import { Press } from '../../../../ui/board';

interface Props {
  label: string;
  active: boolean;
  onPress: () => void;
}

export function ModeTab({ label, active, onPress }: Props) {
  return (
    <Press role="tab" aria-selected={active} onPress={onPress} style={[styles.tab, active && styles.active]}>
      <Text style={[styles.label, active && styles.activeLabel]}>{label}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  tab: {
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.pill,
    backgroundColor: colors.white,
  },
  active: { backgroundColor: colors.brandNavy, borderColor: colors.brandNavy },
  label: { ...typography.caption, color: colors.text },
  activeLabel: { fontWeight: '700', color: colors.white },
});
