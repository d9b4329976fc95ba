import { StyleSheet } from 'react-native';

import { Text } from '../../../ui';
import { CURRENCY } from '../rules';

interface Props {
  /** Without the currency, which stands beside it in a smaller type. */
  figure: string;
  size: number;
  color: string;
  currencyColor?: string;
}

/** The one figure that a page is about. */
export const LargeAmount = ({ figure, size, color, currencyColor = color }: Props) => (
  <Text numberOfLines={1} style={[styles.figure, { fontSize: size, color }]}>
    {/* The marks keep figure and currency in their order, as in every other amount. */}
    {`\u2066${figure} `}
    <Text style={{ fontSize: size / 2, color: currencyColor }}>{CURRENCY}</Text>
    {'\u2069'}
  </Text>
);

const styles = StyleSheet.create({ figure: { flexShrink: 1, fontWeight: '700' } });
