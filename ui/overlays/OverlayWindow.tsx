import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { windowOpens } from '../../core/inFront';
import { theme } from '../../core/theme/engine';
import { useStableCallback } from '../../core/useStableCallback';
import { Press } from '../board';
import { KeyboardInsetRoot } from '../inputs';
import { EraserHost } from './EraserHost';
import { WholeWindow } from './insets';
import { NewsHost } from './NewsHost';
import { useOpenings } from './useOpenings';
import { useStrayTapGuard } from './useStrayTapGuard';
import { Window } from './Window';

interface Props {
  visible: boolean;
  /** Where the content stands: in the middle or at the bottom over a darkened page, or in place of the whole page. */
  placement: 'center' | 'bottom' | 'page';
  /** Read out when the window opens. */
  label: string;
  /** Read out after the label. */
  description?: string;
  /** Called on a tap beside the content, Escape or the back button; the caller then sets `visible` to false. */
  onClose: () => void;
  /** For what may be raised while another window is open, from anywhere. */
  aboveAll?: boolean;
  testID?: string;
  children: ReactNode;
}

/**
 * The modal window of every alert, sheet and dialog. It traps the focus, plays its own eraser animation, and makes room
 * for the keyboard, so its content must not.
 */
export function OverlayWindow(props: Props) {
  const { visible, placement, label, description, onClose, aboveAll, testID, children } = props;
  const opening = useOpenings(visible);
  const title = useStableCallback(() => label);
  useEffect(() => (visible ? windowOpens({ title, isAlert: aboveAll }) : undefined), [visible, title, aboveAll]);
  if (opening === 0) return null;
  return (
    // Windows stack in the order in which they are mounted, so each opening mounts a new one.
    <Window
      key={opening}
      visible={visible}
      motion={placement === 'page' ? 'slide' : 'fade'}
      label={label}
      description={description}
      onClose={onClose}
      aboveAll={aboveAll}
    >
      <KeyboardInsetRoot>
        <WholeWindow>
          <Stage placement={placement} onClose={onClose} testID={testID}>
            {children}
          </Stage>
          <NewsHost isOpen={visible} />
        </WholeWindow>
      </KeyboardInsetRoot>
      <EraserHost />
    </Window>
  );
}

function Stage({ placement, onClose, testID, children }: Pick<Props, 'placement' | 'onClose' | 'testID' | 'children'>) {
  return (
    <View {...useStrayTapGuard()} testID={testID} style={styles.fill}>
      {/* The content comes first, so that the focus falls on it and not on the backdrop. */}
      <View style={[styles.fill, styles.content, styles[placement]]}>{children}</View>
      {placement !== 'page' && (
        <Press
          aria-label="إغلاق"
          tabIndex={-1}
          onPress={onClose}
          pressedStyle={null}
          style={[styles.backdrop, { backgroundColor: theme().scrim }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // Reaches down behind the keyboard too, whose corners may be round.
  backdrop: { ...StyleSheet.absoluteFill, bottom: '-100%' },
  content: { pointerEvents: 'box-none', zIndex: 1 },
  center: { alignItems: 'center', justifyContent: 'center', padding: 24 },
  bottom: { justifyContent: 'flex-end' },
  page: {},
});
