/** The part of a query's result that the lists here use; `allOf` combines several into one. */
export interface Reading<Data> {
  data: Data | undefined;
  error: Error | null;
  refetch: () => Promise<unknown>;
}

type DataOf<Readings> = { [Name in keyof Readings]: Readings[Name] extends Reading<infer Data> ? Data : never };

/** For figures that must not be mistaken for current ones: when a refetch fails, the old data is hidden. */
export const withoutStaleData = <Data>({ data, error, refetch }: Reading<Data>): Reading<Data> => ({
  data: error ? undefined : data,
  error,
  refetch,
});

/** Combines several queries into one, for what can only be shown when all of them have loaded. */
export function allOf<Readings extends Record<string, Reading<unknown>>>(
  readings: Readings,
): Reading<DataOf<Readings>> {
  const all = Object.entries(readings);
  const isComplete = all.every(([, { data }]) => data !== undefined);
  return {
    data: isComplete
      ? (Object.fromEntries(all.map(([name, { data }]) => [name, data])) as DataOf<Readings>)
      : undefined,
    error: all.find(([, { error }]) => error)?.[1].error ?? null,
    refetch: () => Promise.all(all.map(([, { refetch }]) => refetch())),
  };
}
