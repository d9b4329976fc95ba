import { useMemo, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { centeredColumn } from '../../core/theme/tokens';
import { IconButton } from '../board';
import { useReducedMotion } from '../chalk';
import { Moving } from './Moving';
import { OverlayWindow } from './OverlayWindow';
import { SheetBody } from './SheetBody';

const LEAST_HEIGHT = 420;

interface SheetProps {
  title: string;
  onClose: () => void;
  children: ReactNode;
  /** Stays in sight under the scrolling body. */
  footer?: ReactNode;
  /** For a body with a virtualized list, which must scroll by itself: in a scroll view it would render every row. */
  holdsList?: boolean;
  /** For a form, which needs the room: hardly anything of the page stays in sight. */
  tall?: boolean;
}

/** A panel that slides up from the bottom edge. It asks to be closed through `onClose`; the caller hides it. */
export function BottomSheet({ visible, testID, ...sheet }: SheetProps & { visible: boolean; testID?: string }) {
  return (
    <OverlayWindow visible={visible} placement="bottom" label={sheet.title} onClose={sheet.onClose} testID={testID}>
      <Sheet {...sheet} />
    </OverlayWindow>
  );
}

function Sheet({ title, onClose, children, footer, holdsList, tall }: SheetProps) {
  const { height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const { glassStrong, glassLine, surface, line, ink } = theme();
  return (
    <SlideIn
      style={[
        styles.sheet,
        {
          // A share of the whole window, so that with the keyboard open the sheet may fill all the room above it. A low
          // window it fills anyway.
          maxHeight: Math.max((tall ? 0.92 : 0.78) * height, Math.min(LEAST_HEIGHT, height - insets.top)),
          paddingBottom: Math.max(insets.bottom, 12),
          backgroundColor: glassStrong,
          borderColor: glassLine,
        },
      ]}
    >
      <View style={[styles.veil, { backgroundColor: surface }]} />
      <View style={[styles.grabBar, { backgroundColor: line }]} />
      <View style={styles.head}>
        <Text role="heading" numberOfLines={1} style={[styles.title, font(600, 'display'), { color: ink }]}>
          {title}
        </Text>
        <IconButton icon="x" accessibilityLabel="إغلاق" onPress={onClose} />
      </View>
      {holdsList ? (
        <View style={[styles.body, styles.content]}>{children}</View>
      ) : (
        <SheetBody style={styles.body} contentStyle={styles.content}>
          {children}
        </SheetBody>
      )}
      {footer && <View style={styles.footer}>{footer}</View>}
    </SlideIn>
  );
}

function SlideIn({ style, children }: { style: object; children: ReactNode }) {
  const { height } = useWindowDimensions();
  const reducedMotion = useReducedMotion();
  const frames = useMemo(
    () => [
      { at: 0, y: reducedMotion ? 0 : 0.8 * height },
      { at: 1, y: 0 },
    ],
    [height, reducedMotion],
  );
  return (
    <Moving frames={frames} duration={380} curve={[0.2, 0.9, 0.25, 1]} style={style}>
      {children}
    </Moving>
  );
}

const styles = StyleSheet.create({
  sheet: {
    ...centeredColumn,
    flexShrink: 1,
    borderTopStartRadius: 30,
    borderTopEndRadius: 30,
    borderWidth: 1,
    borderBottomWidth: 0,
    overflow: 'hidden',
  },
  veil: { ...StyleSheet.absoluteFill, opacity: 0.55 },
  grabBar: { width: 44, height: 5, borderRadius: 5, alignSelf: 'center', marginTop: 10 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 18, paddingVertical: 10 },
  title: { flex: 1, fontSize: 17 },
  body: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 12, paddingHorizontal: 18, paddingBottom: 12 },
  footer: { paddingHorizontal: 18, paddingTop: 8 },
});
