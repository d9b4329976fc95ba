import { useState } from 'react';

/**
 * A field's value. It follows the stored one, which somebody else may change meanwhile, until it is changed here. Values
 * that belong together, such as a start and an end, are one.
 */
export function useStored<Value>(stored: Value) {
  const [changed, setChanged] = useState<{ value: Value }>();
  const change = (value: Value) => setChanged({ value });
  return [changed ? changed.value : stored, change] as const;
}
