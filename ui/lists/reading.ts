/** What the views of a read need to know of it; a query gives it, and `allOf` makes one of several. */
export interface Reading<Data> {
  data: Data | undefined;
  error: Error | null;
  refetch: () => Promise<unknown>;
}

type DataOf<Readings> = { [Name in keyof Readings]: Readings[Name] extends Reading<infer Data> ? Data : never };

/** For figures that must not be taken for today's: when reading them again fails, the old ones go. */
export const withoutOld = <Data>({ data, error, refetch }: Reading<Data>): Reading<Data> => ({
  data: error ? undefined : data,
  error,
  refetch,
});

/** Several reads as one, for what can only be shown when all of them have answered. */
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
