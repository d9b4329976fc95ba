/*
 * Returns a function that opens an alert for one link, from which it can be switched on or off, or
 * deleted after a second alert. Both writes go through `change`, so the buttons wait for nothing
 * and failures are still shown.
 */
import { ltr } from '../../../../core/text/arabic';
import { strings } from '../../../../core/text/strings';
import { showFailure } from '../../../../core/writes/news';
import { showAppAlert } from '../../../../ui';
import { useRemoveUserMap, useUpdateUserMap } from '../../queries';
import type { DeviceUserMapping } from '../../records';
import { linkWord } from '../../words';

const cancel = { text: strings.common.cancel, style: 'cancel' } as const;

/** The actions for one link, shown when its row is pressed. */
export function useLinkActions(deviceId: string) {
  const { mutateAsync: update } = useUpdateUserMap(deviceId);
  const { mutateAsync: remove } = useRemoveUserMap(deviceId);

  // Receives a write that has already begun. Catching here keeps a failure from ending as an
  // unhandled rejection.
  const change = (write: Promise<unknown>, failureTitle: string) =>
    void write.catch((failure: unknown) => showFailure(failureTitle, failure));

  const askToRemove = (mapId: string) =>
    showAppAlert(
      'حذف سجل الربط نهائياً',
      'هذا لسجل ربط خاطئ أو مكرر فقط — لا تستخدمه لطالب غادر (استخدم التعطيل بدلاً منه). لا يمكن التراجع.',
      [cancel, { text: 'حذف نهائي', style: 'destructive', onPress: () => change(remove(mapId), 'تعذّر حذف الربط') }],
    );

  // The subject's id stands in as the title when the link has no name.
  return ({ id: mapId, displayName, subjectId, devicePin, isActive }: DeviceUserMapping) =>
    showAppAlert(displayName ?? subjectId, `\u200f${ltr(`PIN ${devicePin}`)} — ${linkWord(isActive)} حالياً`, [
      cancel,
      {
        text: isActive ? 'تعطيل الربط' : 'تفعيل الربط',
        style: isActive ? 'destructive' : 'default',
        // Sends the opposite of the state the alert was opened with, which is also the state its
        // label was chosen from.
        onPress: () => change(update({ mapId, isActive: !isActive }), 'تعذّر تعديل الربط'),
      },
      { text: 'حذف نهائي (خطأ/تكرار فقط)', style: 'destructive', onPress: () => askToRemove(mapId) },
    ]);
}
