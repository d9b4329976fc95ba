import { useAuth } from '../../../core/session/operations';
import { strings } from '../../../core/text/strings';
import { DButton } from '../../../ui/board';

/** The way back for a signed-in person who is adding a further account; nothing for anybody else. */
export function CancelAddingButton({ testID }: { testID?: string }) {
  const { user, addingAccount, cancelAddAccount } = useAuth();
  if (!user || !addingAccount) return null;
  return (
    <DButton block variant="ghost" label={strings.login.cancelAddAccount} onPress={cancelAddAccount} testID={testID} />
  );
}
