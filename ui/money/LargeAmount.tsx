import { StyleSheet, useWindowDimensions } from 'react-native';

import { CURRENCY } from '../../core/money';
import { Text } from '../../core/text/Text';

interface Props {
  /** Without the currency, which is added in a smaller font size. */
  figure: string;
  size: number;
  color: string;
  currencyColor?: string;
}

/** The one figure that a page is about. */
export function LargeAmount({ figure, size, color, currencyColor = color }: Props) {
  // Long figures get a smaller font size, because a truncated one would read as a different amount.
  const lettersAtFullSize = Math.min(7, (useWindowDimensions().width - 130) / 37);
  const fontSize = size * Math.min(1, lettersAtFullSize / figure.length);
  return (
    <Text style={[styles.figure, { fontSize, color }]}>
      {`${figure}\u00a0`}
      <Text style={{ fontSize: size / 2, color: currencyColor }}>{CURRENCY}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({ figure: { flexShrink: 1, fontWeight: '700' } });
