import { getAuthErrorMessage } from '../../../../core/http/errors';
import { strings } from '../../../../core/text/strings';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { showAppAlert } from '../../../../ui';
import { useSetUserActive } from '../../queries';

const { common, userDetail } = strings;

/** Heads the reason where the page has no room for it. */
export const STATUS_NOT_CHANGED = 'تعذّر تغيير الحالة';

/** Turns an account on, or off once the person has confirmed it. */
export function useActivation(accountId: string, onFailure: (text: string) => void) {
  const { mutateAsync: setActive } = useSetUserActive();
  const [change, isChanging] = useOneAtATime((isActive: boolean) =>
    setActive({ id: accountId, isActive }).catch((failure: unknown) => onFailure(getAuthErrorMessage(failure))),
  );

  const turnOn = () => void change(true);
  const askToTurnOff = () =>
    showAppAlert(userDetail.deactivateTitle, userDetail.deactivateMessage, [
      { text: common.cancel, style: 'cancel' },
      { text: userDetail.deactivateConfirm, style: 'destructive', onPress: () => void change(false) },
    ]);
  return { turnOn, askToTurnOff, isChanging };
}
