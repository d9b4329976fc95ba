import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';

import { bulkRemoveUserMap, bulkUpdateUserMap } from './api';
import { type BulkAction, type BulkUserMapProgress, runBulkAction } from './bulkRun';
import { allOfDevice } from './queries';

const sleep = (ms: number) => new Promise((wake) => setTimeout(wake, ms));

/** Disables or deletes many links of a device. Leaving the screen stops the run. */
export function useBulkUserMapAction(deviceId: string) {
  const cache = useQueryClient();
  const [progress, setProgress] = useState<BulkUserMapProgress>();
  const isStopped = useRef(false);
  const stop = () => void (isStopped.current = true);
  useEffect(() => stop, []);

  const run = async (action: BulkAction, mapIds: string[]) => {
    isStopped.current = false;
    const result = await runBulkAction(action, mapIds, {
      disable: (ids) => bulkUpdateUserMap(deviceId, ids, false),
      remove: (ids) => bulkRemoveUserMap(deviceId, ids),
      sleep,
      isStopped: () => isStopped.current,
      onProgress: setProgress,
    });
    await Promise.all(allOfDevice(deviceId).map((queryKey) => cache.invalidateQueries({ queryKey })));
    setProgress(undefined);
    return result;
  };

  return { run, stop, progress, running: !!progress };
}
