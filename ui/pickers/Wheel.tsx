import { memo, useCallback, useEffect, useRef } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';

import { clamp } from '../../core/clamp';
import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Press } from '../board';
import { arrowKeys, tabStop } from '../../core/platform/arrowKeys';
import { ROW_HEIGHT, WHEEL_HEIGHT } from './wheelLayout';
import { WheelScroller } from './WheelScroller';

/** Not every browser fires `scrollend`, so a scroll counts as ended after this long without movement. */
const STILL_MS = 100;

interface Props {
  items: readonly (string | number)[];
  index: number;
  /** Must be memoized, because it is passed to every row and a new function would re-render them all. */
  onTurn: (index: number) => void;
  textOf?: (item: string | number) => string;
  width: number;
  testID: string;
}

/** The row in the band counts as chosen even while the wheel still turns, so that confirming takes what is shown. */
export function Wheel({ items, index, onTurn, textOf = String, width, testID }: Props) {
  const scroller = useRef<ScrollView>(null);
  const taken = useRef(index);
  const stillness = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** True during the animated scroll to a tapped row: the rows that pass by must not be chosen. */
  const gliding = useRef(false);

  const take = useCallback(
    (row: number) => {
      if (row === taken.current) return;
      taken.current = row;
      onTurn(row);
    },
    [onTurn],
  );
  const glideTo = useCallback((row: number, animated: boolean) => {
    gliding.current = true;
    scroller.current?.scrollTo({ y: row * ROW_HEIGHT, animated });
    clearTimeout(stillness.current);
    stillness.current = setTimeout(() => (gliding.current = false), STILL_MS);
  }, []);
  const choose = useCallback(
    (row: number) => {
      take(row);
      glideTo(row, true);
    },
    [take, glideTo],
  );

  useEffect(() => {
    const placing = setTimeout(() => glideTo(taken.current, false));
    return () => {
      clearTimeout(placing);
      clearTimeout(stillness.current);
    };
  }, [glideTo]);

  const onOffset = (offset: number) => {
    const row = clamp(Math.round(offset / ROW_HEIGHT), 0, items.length - 1);
    if (!gliding.current) take(row);
    clearTimeout(stillness.current);
    stillness.current = setTimeout(() => {
      gliding.current = false;
      take(row);
    }, STILL_MS);
  };

  return (
    <View {...arrowKeys(1, choose)} style={{ width, height: WHEEL_HEIGHT }}>
      <WheelScroller
        ref={scroller}
        onOffset={onOffset}
        rows={items.map((item, row) => (
          <WheelRow
            key={item}
            row={row}
            text={textOf(item)}
            selected={row === index}
            onChoose={choose}
            testID={`${testID}-${item}`}
          />
        ))}
      />
    </View>
  );
}

interface RowProps {
  row: number;
  text: string;
  selected: boolean;
  onChoose: (row: number) => void;
  testID: string;
}

const WheelRow = memo(function WheelRow({ row, text, selected, onChoose, testID }: RowProps) {
  return (
    <Press
      aria-selected={selected}
      {...tabStop(selected)}
      onPress={() => onChoose(row)}
      testID={testID}
      style={styles.row}
      pressedStyle={null}
    >
      <Text style={[styles.text, font(700, 'display'), { color: theme().ink }]}>{text}</Text>
    </Press>
  );
});

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 24, lineHeight: 32 },
});
