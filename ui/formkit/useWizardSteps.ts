import { useState } from 'react';

import { getErrorMessage } from '../../core/http/errors';
import { useOneAtATime } from '../../core/useOneAtATime';

export type StepAction = { busyLabel: string; run: () => Promise<void> };

/** The state of a wizard. A step that fails stays open with its error; steps already reached can be opened again. */
export function useWizardSteps() {
  const [step, setStep] = useState(1);
  const [reached, setReached] = useState(1);
  const [busyLabel, setBusyLabel] = useState<string>();
  const [error, setError] = useState<string>();

  const [advance] = useOneAtATime(async (action: StepAction) => {
    setError(undefined);
    setBusyLabel(action.busyLabel);
    try {
      await action.run();
      setStep(step + 1);
      setReached((highest) => Math.max(highest, step + 1));
    } catch (failure) {
      setError(getErrorMessage(failure));
    } finally {
      setBusyLabel(undefined);
    }
  });

  return { step, setStep, reached, busyLabel, error, advance };
}
