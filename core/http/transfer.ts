import { AxiosError } from 'axios';

const LONGEST_SILENCE_MS = 120_000;

/** Ends the transfer of a file when nothing has moved for the time limit, however long the whole takes. */
export async function transfer<Result>(run: (signal: AbortSignal, onProgress: () => void) => Promise<Result>) {
  const connection = new AbortController();
  let silence: ReturnType<typeof setTimeout> | undefined;
  const onProgress = () => {
    clearTimeout(silence);
    silence = setTimeout(() => connection.abort(), LONGEST_SILENCE_MS);
  };
  onProgress();
  try {
    return await run(connection.signal, onProgress);
  } catch (failure) {
    // A cancelled request isn't reported to whoever has left the form.
    throw connection.signal.aborted ? new AxiosError('Nothing has moved', AxiosError.ETIMEDOUT) : failure;
  } finally {
    clearTimeout(silence);
  }
}
