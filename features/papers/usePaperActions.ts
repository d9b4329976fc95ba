import { useRef, useState } from 'react';

import { pickPdf } from '../../core/files';
import { fileFailureText, openPaperFile } from './opening';
import { usePublishPaper, useUnpublishPaper, useUploadPaper } from './queries';
import type { PaperQueueItem } from './records';

export type PaperActions = Record<'upload' | 'open' | 'publish' | 'withdraw', (item: PaperQueueItem) => Promise<void>>;

/** What the archivist does with answer keys: which of them are busy, and why the last action failed. */
export function usePaperActions() {
  const { mutateAsync: upload } = useUploadPaper();
  const { mutateAsync: publish } = usePublishPaper();
  const { mutateAsync: withdraw } = useUnpublishPaper();
  const [error, setError] = useState<string>();
  const [busyIds, setBusyIds] = useState<readonly string[]>([]);
  // A second press can come before the first one has been drawn.
  const underWay = useRef(new Set<string>());

  const attempt = async (action: () => Promise<unknown>) => {
    setError(undefined);
    await action().catch((failure: unknown) => setError(fileFailureText(failure)));
  };
  const changing = async ({ assessmentId }: PaperQueueItem, change: () => Promise<unknown>) => {
    const busy = underWay.current;
    if (busy.has(assessmentId)) return;
    busy.add(assessmentId);
    setBusyIds([...busy]);
    await attempt(change);
    busy.delete(assessmentId);
    setBusyIds([...busy]);
  };

  const actions: PaperActions = {
    upload: (item) =>
      attempt(async () => {
        const file = await pickPdf();
        if (file) await changing(item, () => upload({ assessmentId: item.assessmentId, file }));
      }),
    open: ({ paper, title }) => attempt(async () => paper && openPaperFile(paper.id, title)),
    publish: (item) => changing(item, async () => item.paper && publish(item.paper.id)),
    withdraw: (item) => changing(item, async () => item.paper && withdraw(item.paper.id)),
  };
  return { actions, busyIds, error };
}
