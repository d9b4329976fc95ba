/*
 * Shows a weekday's name and, for today, draws a chalk ellipse sized to the measured cell. The
 * first render has no size yet, so the circle appears only after layout.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { font, Text, theme } from '../../../../ui';
import { ChalkCanvas, ChalkStroke, roughEllipsePath, useLayoutSize } from '../../../../ui/chalk';

interface Props {
  name: string;
  isToday: boolean;
}

/** The name of a weekday, with a hand-drawn circle around today's. */
export function DayName({ name, isToday }: Props) {
  const [size, measured] = useLayoutSize();
  const { ink, ink2, secondary } = theme();
  // The third argument comes from the width and the name's length, so 70 wide with 5 letters gives
  // 215 each time. Other days skip the path altogether.
  const circle = useMemo(
    () => (isToday && size ? roughEllipsePath(size.w, size.h, size.w * 3 + name.length, 1.2) : undefined),
    [isToday, size, name],
  );
  return (
    <View {...measured} style={styles.cell}>
      {circle && size && (
        <ChalkCanvas w={size.w} h={size.h}>
          <ChalkStroke d={circle} color={secondary} opacity={0.95} width={1.8} />
        </ChalkCanvas>
      )}
      <Text numberOfLines={1} style={[styles.name, font(isToday ? 700 : 600), { color: isToday ? ink : ink2 }]}>
        {name}
      </Text>
    </View>
  );
}

/**
 * The cell stretches to its parent's width, so the circle spans the column and not just the
 * letters.
 */
const styles = StyleSheet.create({
  cell: { alignSelf: 'stretch', alignItems: 'center', paddingHorizontal: 4, paddingVertical: 7 },
  name: { fontSize: 13.5, textAlign: 'center' },
});
