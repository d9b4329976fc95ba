import { strings } from '../../../../core/text/strings';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { showAppAlert } from '../../../../ui';
import { useSetUserActive } from '../../queries';

const { common, userDetail } = strings;

/** The title of the dialog for failures that the page can't show. */
export const STATUS_NOT_CHANGED = 'تعذّر تغيير الحالة';

/** Activates an account, or deactivates it after a confirmation. */
export function useActivation(accountId: string, onFailure: (failure: unknown) => void) {
  const { mutateAsync: setActive } = useSetUserActive();
  const [change, isChanging] = useOneAtATime((isActive: boolean) =>
    setActive({ id: accountId, isActive }).catch(onFailure),
  );

  const turnOn = () => void change(true);
  const askToTurnOff = () =>
    showAppAlert(userDetail.deactivateTitle, userDetail.deactivateMessage, [
      { text: common.cancel, style: 'cancel' },
      { text: userDetail.deactivateConfirm, style: 'destructive', onPress: () => void change(false) },
    ]);
  return { turnOn, askToTurnOff, isChanging };
}
