/*
 * Prepares notifications, the back button and the system splash once, as the module loads, and
 * then renders the session provider around everything else. The window with the navigator and the
 * overlay hosts mounts only when the typeface has settled and the stored state is loaded. Laying
 * it out calls hideSystemSplash, so the system's splash gives way to a window that already has
 * content.
 */
import { StyleSheet, View } from 'react-native';

import { hideSystemSplash, keepSystemSplash } from '../core/platform/systemSplash';
import { loadNotifications } from '../core/push/service';
import { AuthProvider } from '../core/session/AuthProvider';
import { useAuthStore } from '../core/session/store';
import { useTypeface } from '../core/text/useTypeface';
import { AppAlertHost, EraserHost, NewsHost, watchBackButton } from '../ui/overlays';
import { AppProviders } from './AppProviders';
import { RootNavigator } from './RootNavigator';
import { useStoredStateLoaded } from './useStoredStateLoaded';

loadNotifications()?.showInFront();
watchBackButton();
keepSystemSplash();

export function App() {
  const typefaceSettled = useTypeface();
  const isStoredStateLoaded = useStoredStateLoaded();
  // Undefined while nobody is signed in. As a key that differs from every id, so signing out
  // closes open alerts too.
  const userId = useAuthStore(({ user }) => user?.id);
  return (
    <AuthProvider>
      {typefaceSettled && isStoredStateLoaded && (
        <View style={styles.window} onLayout={hideSystemSplash} {...rightToLeft}>
          <AppProviders>
            <RootNavigator />
            {/* The key closes open alerts when another person signs in. */}
            <AppAlertHost key={userId} />
            <EraserHost />
            <NewsHost />
          </AppProviders>
        </View>
      )}
    </AuthProvider>
  );
}

/** Browsers mirror `start` and `end` only inside an element with this direction. Phones use the system's setting. */
const rightToLeft = { dir: 'rtl', lang: 'ar' };

const styles = StyleSheet.create({ window: { flex: 1 } });
