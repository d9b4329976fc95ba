import { useAuth } from '../../../core/session/operations';
import { strings } from '../../../core/text/strings';
import { DButton } from '../../../ui/board';

/** Returns to the signed-in account. Renders nothing unless another account is being added. */
export function CancelAddingButton({ testID }: { testID?: string }) {
  const { user, addingAccount, cancelAddAccount } = useAuth();
  if (!user || !addingAccount) return null;
  return (
    <DButton block variant="ghost" label={strings.login.cancelAddAccount} onPress={cancelAddAccount} testID={testID} />
  );
}
