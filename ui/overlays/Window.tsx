import { type ReactNode, useState } from 'react';
import { Modal } from 'react-native';

import { WindowIsShown } from '../inputs';
import { TopWindow } from './TopWindow';

export interface WindowProps {
  /** True on mount. A closed window is never reopened: the next opening mounts a new one. */
  visible: boolean;
  motion: 'fade' | 'slide';
  label: string;
  /** On phones, the screen reader comes to the text itself. */
  description?: string;
  onClose: () => void;
  /** For what may be raised while another window is open. */
  aboveAll?: boolean;
  children: ReactNode;
}

/** An empty window over the whole app. */
export function Window({ visible, motion, label, onClose, aboveAll, children }: WindowProps) {
  const PlatformWindow = aboveAll ? TopWindow : Modal;
  const [isShown, setShown] = useState(false);
  return (
    <PlatformWindow
      visible={visible}
      transparent
      animationType={motion}
      statusBarTranslucent
      navigationBarTranslucent
      onShow={() => setShown(true)}
      onRequestClose={onClose}
      accessibilityLabel={label}
    >
      <WindowIsShown value={isShown}>{children}</WindowIsShown>
    </PlatformWindow>
  );
}
