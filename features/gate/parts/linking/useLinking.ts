import { getErrorMessage } from '../../../../core/http/errors';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { useCreateBulkUserMap } from '../../queries';
import type { GateSubject } from '../../records';

/** Gives people a number on a device, and tells what became of it. */
export function useLinking(deviceId: string, subjectType: GateSubject) {
  const { mutateAsync, data: result, error } = useCreateBulkUserMap(deviceId);
  const [link, isLinking] = useOneAtATime(async (subjectIds: string[]) => {
    // The failure is on the screen.
    await mutateAsync({ subjectType, subjectIds }).catch(() => undefined);
  });
  return { link, isLinking, result, failure: error && getErrorMessage(error) };
}

export type Linking = ReturnType<typeof useLinking>;
