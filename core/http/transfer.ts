import { FILE_TRANSFER_TIMEOUT_MS } from './client';

/** Ends the transfer of a file when nothing has moved for the time limit, however long the whole takes. */
export async function transfer<Result>(run: (signal: AbortSignal, onProgress: () => void) => Promise<Result>) {
  const connection = new AbortController();
  let silence: ReturnType<typeof setTimeout> | undefined;
  const onProgress = () => {
    clearTimeout(silence);
    silence = setTimeout(() => connection.abort(), FILE_TRANSFER_TIMEOUT_MS);
  };
  onProgress();
  try {
    return await run(connection.signal, onProgress);
  } finally {
    clearTimeout(silence);
  }
}
