/*
 * Puts a small caption above a gallery sample and stacks the children below it with a gap, or lets
 * them wrap side by side when `row` is set.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';

interface Props {
  /** What is shown, in the words of the code. */
  name: string;
  row?: boolean;
  children: ReactNode;
}

export function Shown({ name, row, children }: Props) {
  return (
    <View style={{ gap: 10 }}>
      <Text style={{ fontSize: 11, color: theme().ink3 }}>{name}</Text>
      <View style={{ gap: 12, ...(row && { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' }) }}>
        {children}
      </View>
    </View>
  );
}
