import { useState } from 'react';

/** State that starts anew whenever its sheet opens. A closed one keeps it: the sheet is still seen while it fades away. */
export function useOpeningState<State>(visible: boolean, start: () => State) {
  const [state, setState] = useState(start);
  const [wasVisible, setWasVisible] = useState(visible);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setState(start);
  }
  return [state, setState] as const;
}
