/*
 * Connects useLogout to a button: a press asks for confirmation, the button shows that the logout
 * is running, and a failure appears above it.
 */
import { DButton, FailureLine, theme } from '../../../ui';
import { useLogout } from './useLogout';

/** A logout button with its error message. */
export function LogoutFooter({ label, testID }: { label: string; testID?: string }) {
  const { logout, leaving, failure } = useLogout();
  return (
    <>
      <FailureLine text={failure} />
      <DButton
        block
        variant="ghost"
        icon="logout"
        label={label}
        textColor={theme().danger}
        loading={leaving}
        onPress={logout}
        testID={testID}
      />
    </>
  );
}
