import { StyleSheet, View } from 'react-native';

import { hideSystemSplash, keepSystemSplash } from '../core/platform/systemSplash';
import { loadNotifications } from '../core/push/service';
import { AuthProvider } from '../core/session/AuthProvider';
import { useAuthStore } from '../core/session/store';
import { useTypeface } from '../core/text/useTypeface';
import { AppAlertHost, EraserHost, watchBackButton } from '../ui/overlays';
import { AppProviders } from './AppProviders';
import { RootNavigator } from './RootNavigator';
import { useMemoryRead } from './useMemoryRead';

loadNotifications()?.showInFront();
watchBackButton();
keepSystemSplash();

export function App() {
  const typefaceSettled = useTypeface();
  const memoryRead = useMemoryRead();
  const userId = useAuthStore(({ user }) => user?.id);
  return (
    <AuthProvider>
      {typefaceSettled && memoryRead && (
        <View style={styles.window} onLayout={hideSystemSplash} {...rightToLeft}>
          <AppProviders>
            <RootNavigator />
            {/* What one person was asked isn't answered by the next. */}
            <AppAlertHost key={userId} />
            <EraserHost />
          </AppProviders>
        </View>
      )}
    </AuthProvider>
  );
}

/** A browser mirrors start and end only below a view that says so; a phone knows it from its own settings. */
const rightToLeft = { dir: 'rtl', lang: 'ar' };

const styles = StyleSheet.create({ window: { flex: 1 } });
