import { closeScreen, useAppNavigation } from '../../core/navigation';
import { announce } from '../../core/platform/announce';
import { useAttempt } from '../../core/useAttempt';
import { usePlace } from '../../core/usePlace';

type Write<Input> = { mutateAsync: (input: Input) => Promise<unknown> };

/** Updates the record with this id, or creates one if there is no id, and leaves the form. */
export const useSaveRecord = <Body>(
  create: Write<Body>,
  update: Write<{ id: string; body: Body }>,
  id: string | undefined,
) => useSaveAndLeave((body: Body) => (id === undefined ? create.mutateAsync(body) : update.mutateAsync({ id, body })));

/** Leaves the form once it is saved. If saving fails, the form stays open and shows the error. */
export function useSaveAndLeave<Input>(
  write: (input: Input) => Promise<unknown>,
  failureText?: (failure: unknown) => string,
) {
  const navigation = useAppNavigation();
  const rememberPlace = usePlace();
  const [save, isSubmitting, error] = useAttempt(async (input: Input) => {
    const place = rememberPlace();
    await write(input);
    if (!place.isLeft()) announce('تم الحفظ.');
    closeScreen(navigation);
  }, failureText);
  return { save, isSubmitting, error };
}
