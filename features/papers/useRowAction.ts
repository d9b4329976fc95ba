import { useState } from 'react';

import { fileFailureText } from './opening';

/** What is being done with one record of a list, and why the last such thing failed. */
export function useRowAction() {
  const [busyId, setBusyId] = useState<string>();
  const [failure, setFailure] = useState<string>();

  async function run(id: string, action: () => Promise<unknown>) {
    setFailure(undefined);
    setBusyId(id);
    await action().catch((reason: unknown) => setFailure(fileFailureText(reason)));
    setBusyId((busy) => (busy === id ? undefined : busy));
  }
  return { busyId, failure, run };
}
