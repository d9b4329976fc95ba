/*
 * Puts a titled card with a close button into an overlay window in the centre of the screen. The
 * caller decides whether it is visible; closing only calls back. The title serves both as the
 * heading and as the window's label.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { IconButton } from '../board';
import { OverlayWindow } from '../overlays';
import { SheetBody } from '../overlays/SheetBody';

interface Props {
  visible: boolean;
  title: string;
  onClose: () => void;
  children: ReactNode;
  testID?: string;
}

/** The dialog in which money is moved or a request is decided. */
export function Sheet({ visible, title, onClose, children, testID }: Props) {
  const { surface, glassLine, ink } = theme();
  return (
    <OverlayWindow visible={visible} placement="center" label={title} onClose={onClose} testID={testID}>
      <View style={[styles.card, { backgroundColor: surface, borderColor: glassLine }]}>
        <View style={styles.head}>
          <Text role="heading" numberOfLines={2} style={[styles.title, font(600, 'display'), { color: ink }]}>
            {title}
          </Text>
          <IconButton icon="x" accessibilityLabel="إغلاق" onPress={onClose} />
        </View>
        <SheetBody style={styles.body} contentStyle={styles.content}>
          {children}
        </SheetBody>
      </View>
    </OverlayWindow>
  );
}

/**
 * The body doesn't grow but may shrink, as may the card: short content leaves the card small, and
 * with long content the body gives way. The side padding is on the head and the content rather
 * than on the card, so the body itself reaches the card's edges.
 */
const styles = StyleSheet.create({
  card: { width: '100%', maxWidth: 420, flexShrink: 1, paddingVertical: 14, borderWidth: 1, borderRadius: 24 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 18, paddingBottom: 8 },
  title: { flex: 1, fontSize: 17 },
  body: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 12, paddingHorizontal: 18, paddingBottom: 6 },
});
