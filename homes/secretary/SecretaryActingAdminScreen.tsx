/*
 * Shows the administrator's tabs beneath a banner that names the role and whose button goes back
 * to the screen before. The two parts divide the safe area between them.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useAppNavigation } from '../../core/navigation';
import { strings } from '../../core/text/strings';
import { ActingBanner } from '../../ui';
import { lazyComponent } from '../../ui/navigators';
import { RemainingInsets } from '../../ui/overlays';

/**
 * The module with the tabs is loaded only once the component is needed. The loader has to resolve
 * to the component itself, not to the module.
 */
const AdminTabs = lazyComponent(async () => (await import('../admin/AdminTabs')).AdminTabs);

/** The administrator's tabs while this screen is open. Permissions still treat the person as a secretary. */
export function SecretaryActingAdminScreen() {
  const navigation = useAppNavigation();
  // Read outside `RemainingInsets`, so this is still the full top inset, to which the strip adds
  // 6.
  const insets = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <View style={[styles.strip, { paddingTop: insets.top + 6 }]}>
        <ActingBanner
          label={`تعمل الآن ${strings.secretaryActing.adminTitle}`}
          actionLabel="إنهاء"
          onAction={() => navigation.goBack()}
          testID="secretary-acting-admin-exit"
        />
      </View>
      {/* The banner already covers the top safe-area inset. */}
      <RemainingInsets top={0}>
        <View style={styles.page}>
          <AdminTabs />
        </View>
      </RemainingInsets>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  strip: { paddingBottom: 2 },
});
