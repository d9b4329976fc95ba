import { useState } from 'react';

import { getErrorMessage } from '../../core/http/errors';
import { useAppNavigation } from '../../core/navigation';
import { announce } from '../../core/platform/announce';
import { useOneAtATime } from '../../core/useOneAtATime';
import { showAppAlert } from '../overlays';

type Write<Input> = { mutateAsync: (input: Input) => Promise<unknown> };

/** Saves what a form holds, as a change of the record with this id or as a new one, and leaves the form. */
export const useSaveRecord = <Body>(
  create: Write<Body>,
  update: Write<{ id: string; body: Body }>,
  id: string | undefined,
) => useSaveAndLeave((body: Body) => (id === undefined ? create.mutateAsync(body) : update.mutateAsync({ id, body })));

/** Leaves the form once it is saved. A refusal keeps it open and says why. */
export function useSaveAndLeave<Input>(
  write: (input: Input) => Promise<unknown>,
  failureText: (failure: unknown) => string = getErrorMessage,
) {
  const navigation = useAppNavigation();
  const [error, setError] = useState<string>();
  const [save, isSubmitting] = useOneAtATime(async (input: Input) => {
    setError(undefined);
    try {
      await write(input);
    } catch (failure) {
      setError(failureText(failure));
      // Whoever has gone back meanwhile takes it for saved.
      if (!navigation.isFocused()) showAppAlert('تعذّر الحفظ', failureText(failure));
      return;
    }
    announce('تم الحفظ.');
    // The person may have gone back already, and would lose the screen beneath as well.
    if (navigation.isFocused()) navigation.goBack();
  });
  return { save, isSubmitting, error };
}
