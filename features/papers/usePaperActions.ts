/*
 * Connects the actions of a paper row to the mutations and to one shared busy state and failure
 * text. Work under run is keyed by the assessment, so a second press on a row is dropped until the
 * first has ended.
 */
import { pickPdf } from '../../core/files';
import { openPaperFile } from './opening';
import { usePublishPaper, useUnpublishPaper, useUploadPaper } from './queries';
import type { PaperQueueItem } from './records';
import { useRowActions } from './useRowActions';

export type PaperActions = Record<'upload' | 'open' | 'publish' | 'withdraw', (item: PaperQueueItem) => Promise<void>>;

/** The archivist's actions on answer keys, with the busy ones and the last error. */
export function usePaperActions() {
  const { mutateAsync: upload } = useUploadPaper();
  const { mutateAsync: publish } = usePublishPaper();
  const { mutateAsync: withdraw } = useUnpublishPaper();
  const { isBusy, failure, run, attempt } = useRowActions();

  const actions: PaperActions = {
    // The picker opens in attempt alone, so the row isn't busy while a file is being chosen, and
    // no file means no upload.
    upload: (item) =>
      attempt(async () => {
        const file = await pickPdf();
        if (file)
          await run(item.assessmentId, () => upload({ assessmentId: item.assessmentId, title: item.title, file }));
      }),
    open: ({ paper, title }) => attempt(async () => paper && openPaperFile(paper.id, title)),
    // Uses the same key as uploading, so the two can't overlap on one row.
    publish: (item) =>
      run(item.assessmentId, async () => item.paper && publish({ paperId: item.paper.id, title: item.title })),
    withdraw: (item) =>
      run(item.assessmentId, async () => item.paper && withdraw({ paperId: item.paper.id, title: item.title })),
  };
  return { actions, isBusy, failure };
}
