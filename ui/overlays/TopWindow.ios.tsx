import { StyleSheet, type ModalProps } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

import { Moving } from './Moving';

const fadeIn = [
  { at: 0, opacity: 0 },
  { at: 1, opacity: 1 },
];

/** An iPhone doesn't present a second modal window beside an open one: an alert over a sheet would never be seen. */
export function TopWindow({ visible, children }: ModalProps) {
  if (!visible) return null;
  return (
    <FullWindowOverlay>
      <Moving frames={fadeIn} duration={250} style={StyleSheet.absoluteFill}>
        {children}
      </Moving>
    </FullWindowOverlay>
  );
}
