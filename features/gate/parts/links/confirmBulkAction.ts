/*
 * Picks the Arabic texts for the action, then shows either a plain notice or an alert with a
 * cancel and a confirm button. Only the confirm button calls `run`, and it passes the ids of the
 * same links that the text counted.
 */
import { strings } from '../../../../core/text/strings';
import { showAppAlert } from '../../../../ui';
import type { BulkAction } from '../../bulkRun';
import type { DeviceUserMapping } from '../../records';

/**
 * Asks for confirmation before changing these links, or says that there are none. `filtering` means that the filter or
 * search leaves out others.
 */
export function confirmBulkAction(
  action: BulkAction,
  links: DeviceUserMapping[],
  filtering: boolean,
  run: (mapIds: string[]) => void,
) {
  const { none, title, message, confirm } = action === 'DISABLE' ? disabling(links, filtering) : deleting(links);
  // An empty list ends here, so `run` is never called without ids.
  if (links.length === 0) return showAppAlert(none.title, none.message);
  const scope = filtering ? '\n\nيطال هذا النتائج المعروضة بالفلتر/البحث الحالي فقط.' : '';
  showAppAlert(title, message + scope, [
    { text: strings.common.cancel, style: 'cancel' },
    { text: confirm, style: 'destructive', onPress: () => run(links.map(({ id }) => id)) },
  ]);
}

/**
 * The `none` texts speak of links that are already disabled, because `useBulkLinks` passes only
 * the active ones for this action.
 */
const disabling = ({ length }: DeviceUserMapping[], filtering: boolean) => ({
  none: {
    title: 'لا شيء لتعطيله',
    message: filtering ? 'كل الروابط ضمن الفلتر/البحث الحالي معطَّلة أصلاً.' : 'كل روابط هذا الجهاز معطَّلة أصلاً.',
  },
  title: `تعطيل ${length} رابطاً`,
  message:
    'سيُصفّ للجهاز أمر إزالة هوية لكل واحد منها، فلا تُقبل بصماتهم على البوابة بعدها.\n\n' +
    'السجلات نفسها تبقى محفوظة — يمكن إعادة تفعيل أيٍّ منها لاحقاً من صفّه — والأحداث التاريخية لا تتأثر.',
  confirm: 'عطّل الكل',
});

function deleting(links: DeviceUserMapping[]) {
  // Deleting an active link leaves the person's fingerprint on the device. With 10 links of which
  // 3 are active, the message counts 10 and the warning 3; with 0 active the warning is left out.
  const active = links.filter(({ isActive }) => isActive).length;
  const warning = `\n\n⚠️ ${active} منها ما زال مُفعَّلاً — عطّلها أولاً كي لا تبقى بصماتهم على الجهاز بلا ربط.`;
  return {
    none: { title: 'لا شيء لحذفه', message: 'لا روابط ضمن النطاق الحالي.' },
    title: 'تأكيد الحذف',
    message: `سيُمحى ${links.length} سجل ربط نهائياً. هل أنت متأكّد؟${active > 0 ? warning : ''}`,
    confirm: 'احذف نهائياً',
  };
}
