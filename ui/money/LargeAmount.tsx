import { StyleSheet } from 'react-native';

import { CURRENCY } from '../../core/money';
import { Text } from '../../core/text/Text';

interface Props {
  /** Without the currency, which stands beside it in a smaller type. */
  figure: string;
  size: number;
  color: string;
  currencyColor?: string;
}

/** The one figure that a page is about. */
export const LargeAmount = ({ figure, size, color, currencyColor = color }: Props) => (
  <Text style={[styles.figure, { fontSize: fitting(size, figure), color }]}>
    {`${figure}\u00a0`}
    <Text style={{ fontSize: size / 2, color: currencyColor }}>{CURRENCY}</Text>
  </Text>
);

/** A long figure is drawn smaller: cut short it would be another one. */
const fitting = (size: number, figure: string) => size * Math.min(1, 7 / figure.length);

const styles = StyleSheet.create({ figure: { flexShrink: 1, fontWeight: '700' } });
