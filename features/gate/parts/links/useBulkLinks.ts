/*
 * Takes a disable or delete through three stages: load the remaining pages, ask for confirmation,
 * run the batch and report on it. `start` covers the first two, and the confirmation's callback
 * begins the third later, so `busy` joins both states. Leaving the screen during loading ends the
 * loop and drops the confirmation.
 */
import { getErrorMessage } from '../../../../core/http/errors';
import { recordsOf } from '../../../../core/http/endlessPages';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { usePlace } from '../../../../core/usePlace';
import { showAppAlert } from '../../../../ui';
import { type BulkAction, describeBulkUserMapResult } from '../../bulkRun';
import type { useDeviceUserMapPages } from '../../queries';
import type { DeviceUserMapping } from '../../records';
import { useBulkUserMapAction } from '../../useBulkUserMapAction';
import { confirmBulkAction } from './confirmBulkAction';

/** Limits the time and memory of a single action. */
const MAX_EXTRA_PAGE_LOADS = 100;

/** Disables or deletes all links that match, including those on pages that aren't loaded yet. */
export function useBulkLinks(deviceId: string, links: ReturnType<typeof useDeviceUserMapPages>) {
  const rememberPlace = usePlace();
  const { run, stop, progress, running } = useBulkUserMapAction(deviceId);

  const readAll = async (isWanted: () => boolean) => {
    // Copied into local variables because `links` belongs to the render that began the action;
    // each reply brings the newer values.
    let { data, hasNextPage } = links;
    for (let loads = 0; hasNextPage && loads <= MAX_EXTRA_PAGE_LOADS && isWanted(); loads += 1) {
      // Without `throwOnError` a failed page would not reject, and the `catch` in `start` would
      // not see it.
      ({ data, hasNextPage } = await links.fetchNextPage({ throwOnError: true }));
    }
    return recordsOf(data, ({ id }) => id);
  };

  const report = async (action: BulkAction, mapIds: string[]) => {
    const place = rememberPlace();
    const result = await run(action, mapIds);
    const { stopped, failedCount } = result;
    // After a full deletion the empty list says enough.
    if (action === 'DELETE' && !stopped && failedCount === 0) return;
    // A stopped batch gets its own title even if some links failed. The last title fits only
    // disabling, since a complete deletion has returned above.
    const title = stopped ? 'أُوقفت الدفعة' : failedCount > 0 ? 'انتهت الدفعة بتعذّر جزئي' : 'تمّ التعطيل';
    place.report(title, describeBulkUserMapResult(result));
  };

  type Find = (all: DeviceUserMapping[]) => DeviceUserMapping[];
  const [start, preparing] = useOneAtATime(async (action: BulkAction, find: Find, filtering: boolean) => {
    const place = rememberPlace();
    // The confirmation must never appear on another screen.
    const isStillHere = () => !place.isLeft();
    try {
      const found = find(await readAll(isStillHere));
      // With 40 matches of which 15 are already disabled, disabling asks about 25 and deleting
      // about 40.
      const targets = action === 'DISABLE' ? found.filter(({ isActive }) => isActive) : found;
      if (isStillHere()) confirmBulkAction(action, targets, filtering, (mapIds) => void report(action, mapIds));
    } catch (failure) {
      if (isStillHere()) showAppAlert('تعذّر تحميل بقية السجلات', getErrorMessage(failure));
    }
  });

  return { start, stop, progress, preparing, busy: preparing || running };
}
