/** Runs asynchronous tasks one after another; a failed one doesn't stop the next. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return {
    run<T>(task: () => Promise<T>): Promise<T> {
      const result = last.then(task);
      last = result.catch(() => undefined);
      return result;
    },
    /** Resolves when the newest task has ended. Each new task replaces the promise. */
    newest: () => last,
  };
}
