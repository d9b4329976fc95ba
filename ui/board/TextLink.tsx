/*
 * Draws a line of text that acts as a link, with a touch area reaching 10 points or more beyond
 * it.
 */
import { StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Press } from './Press';

type Props = {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  /** For destructive actions. */ tone?: 'bad';
  testID?: string;
};

export function TextLink({ label, disabled, tone, ...rest }: Props) {
  const { primaryText, danger } = theme();
  return (
    <Press role="link" hitSlop={10} disabled={disabled} style={[styles.link, disabled && styles.disabled]} {...rest}>
      <Text style={[styles.label, { color: tone === 'bad' ? danger : primaryText }]}>{label}</Text>
    </Press>
  );
}

/**
 * Centring the link also keeps its pressable area as narrow as the label, where a column would
 * stretch it.
 */
const styles = StyleSheet.create({
  link: { alignSelf: 'center' },
  disabled: { opacity: 0.5 },
  label: { fontSize: 13.5, fontWeight: '600', textAlign: 'center' },
});
