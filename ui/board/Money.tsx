/*
 * Writes an amount of money as a whole number with grouped digits, in a colour and with a mark
 * that follow its direction. A currency is joined on with a no-break space.
 */
import type { StyleProp, TextStyle } from 'react-native';

import { SIGNS } from '../../core/money';
import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';

const wholes = new Intl.NumberFormat('en-US');

/**
 * The `|| 0` catches NaN and also negative zero, which the formatter would write as "-0".
 */
export const fmtNum = (n: number) => wholes.format(Math.round(n) || 0);

interface Props {
  amount?: number | string | null;
  sign?: 'in' | 'out' | 'none';
  currency?: string;
  size?: number;
  style?: StyleProp<TextStyle>;
}

export function Money({ amount, sign = 'none', currency, size = 15, style }: Props) {
  const { success, danger, ink } = theme();
  const { mark, color } = {
    in: { mark: SIGNS.in, color: success },
    out: { mark: SIGNS.out, color: danger },
    none: { mark: '', color: ink },
  }[sign];
  // The mark comes from `sign` alone, so the number's own minus is dropped: -300 with "in" reads
  // as 300 coming in. A string must be in a form `Number` accepts: "1500.50" gives 1,501, but one
  // with grouping commas gives 0.
  const figure = mark + fmtNum(Math.abs(Number(amount) || 0));
  return (
    <Text style={[{ fontSize: size, color }, font(700, 'display'), style]} numberOfLines={1}>
      {currency ? `${figure}\u00a0${currency}` : figure}
    </Text>
  );
}
