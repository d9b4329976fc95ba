/*
 * Runs a bulk action on a device's links, reports its progress and lets the caller stop it; the
 * work itself is done by runBulkAction.
 */
import { useEffect, useRef, useState } from 'react';

import { pause } from '../../core/pause';
import { useWrite } from '../../core/writes/useWrite';
import { bulkRemoveUserMap, bulkUpdateUserMap } from './api';
import { type BulkAction, type BulkUserMapProgress, runBulkAction } from './bulkRun';
import { allOfDevice } from './queries';

/** Disables or deletes many links of a device. Leaving the screen stops the run. */
export function useBulkUserMapAction(deviceId: string) {
  const [progress, setProgress] = useState<BulkUserMapProgress>();
  // A ref, because the run reads it while under way and would see an outdated value if it were
  // state.
  const isStopped = useRef(false);
  const stop = () => void (isStopped.current = true);
  // Returns stop as the effect's cleanup, so it is called on unmounting, not on mounting.
  useEffect(() => stop, []);

  const { mutateAsync } = useWrite(
    ({ action, mapIds }: { action: BulkAction; mapIds: string[] }) =>
      runBulkAction(action, mapIds, {
        // The false marks the links as disabled; they aren't removed.
        disable: (ids) => bulkUpdateUserMap(deviceId, ids, false),
        remove: (ids) => bulkRemoveUserMap(deviceId, ids),
        sleep: pause,
        isStopped: () => isStopped.current,
        onProgress: setProgress,
      }),
    { refreshes: allOfDevice(deviceId), endsRefreshed: true },
  );
  const run = async (action: BulkAction, mapIds: string[]) => {
    // Clears an earlier stop, which would otherwise end the new run too.
    isStopped.current = false;
    const result = await mutateAsync({ action, mapIds });
    // Without progress, running becomes false again.
    setProgress(undefined);
    return result;
  };

  return { run, stop, progress, running: !!progress };
}
