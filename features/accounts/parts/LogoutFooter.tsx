import { DButton, FailureLine, theme } from '../../../ui';
import { useLogout } from './useLogout';

/** The way out of this device, and why it failed when it did. */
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
