import { type ReactNode, useEffect } from 'react';
import { Platform, ScrollView, StyleSheet, View, type ScrollViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { theme } from '../../core/theme/engine';
import { centeredColumn } from '../../core/theme/tokens';
import { FormArea } from './FormArea';
import { SETTLING_MS, useIsKeyboardOpen } from './keyboard';
import { useKeyboardFocusScroll } from './useKeyboardFocusScroll';

type Props = ScrollViewProps & {
  /** Fixed below the scrolled content. */ footer?: ReactNode;
  /** A text that appears near the end of the content, which is then scrolled into sight. */
  failure?: string | null;
};

export function KeyboardAwareScreen(props: Props) {
  const { children, footer, failure, keyboardShouldPersistTaps = 'handled', ...rest } = props;
  const focusScroll = useKeyboardFocusScroll();
  const { ref } = focusScroll;
  useEffect(() => {
    if (!failure) return;
    // A phone would scroll before it has drawn the text.
    const timer = setTimeout(() => ref.current?.scrollToEnd(), SETTLING_MS);
    return () => clearTimeout(timer);
  }, [failure, ref]);
  const insets = useSafeAreaInsets();
  const keyboardOpen = useIsKeyboardOpen();
  const { glassStrong, line } = theme();
  return (
    <View style={styles.fill}>
      <FormArea>
        <ScrollView
          // In a browser every scroll counts as a drag, also one by the wheel or by the opening keyboard.
          keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}
          keyboardShouldPersistTaps={keyboardShouldPersistTaps}
          style={keyboardOpen && styles.leastRoom}
          {...focusScroll}
          {...rest}
        >
          {children}
        </ScrollView>
      </FormArea>
      {footer && (
        <View
          style={[
            styles.footer,
            { backgroundColor: glassStrong, borderColor: line, paddingBottom: keyboardOpen ? 0 : insets.bottom },
          ]}
        >
          <View style={centeredColumn}>{footer}</View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // In half a split screen a field stays in sight, and the keyboard covers the footer instead.
  leastRoom: { minHeight: 110 },
  footer: { borderTopWidth: 1, borderTopStartRadius: 22, borderTopEndRadius: 22, overflow: 'hidden' },
});
