/*
 * Provides icon buttons that open the account profile or log out. The two logout variants differ
 * only in their accessibility label and share `SignOut`, which hands `logout` to `confirmLogout`
 * and doesn't call it itself.
 */
import { useAuth } from '../../core/session/operations';
import { openRoute, useAppNavigation } from '../../core/navigation';
import { theme } from '../../core/theme/engine';
import { IconButton } from '../board';
import { confirmLogout } from '../overlays';

export function ProfileAction() {
  const navigation = useAppNavigation();
  return (
    <IconButton
      icon="user"
      accessibilityLabel="الملف الشخصي"
      testID="header-profile"
      onPress={() => openRoute(navigation, 'AccountProfile')}
    />
  );
}

/** What a role's home offers about its own account. */
export const HeaderAccountActions = ProfileAction;

export const LogoutAction = () => <SignOut label="تسجيل الخروج" />;

export const LogoutButton = () => <SignOut label="خروج" />;

/**
 * `label` is passed only as the accessibility label, so it is what a screen reader announces for
 * the icon.
 */
function SignOut({ label }: { label: string }) {
  const { logout } = useAuth();
  return (
    <IconButton icon="logout" accessibilityLabel={label} color={theme().danger} onPress={() => confirmLogout(logout)} />
  );
}
