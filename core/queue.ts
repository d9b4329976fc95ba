/** A queue of its own: what is handed to `run` runs one after another, also after a failure. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return {
    run<T>(task: () => Promise<T>): Promise<T> {
      const result = last.then(task);
      last = result.catch(() => undefined);
      return result;
    },
    /** Ends with the newest task; a different promise as soon as another task has come. */
    newest: () => last,
  };
}
