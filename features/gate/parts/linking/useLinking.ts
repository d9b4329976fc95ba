import { getErrorMessage } from '../../../../core/http/errors';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { useCreateBulkUserMap } from '../../queries';
import type { GateSubject } from '../../records';

/** Links people to a device and returns the result. `name` is whose link it is, if only one person is linked. */
export function useLinking(deviceId: string, subjectType: GateSubject, name?: string) {
  const { mutateAsync, data: result, error } = useCreateBulkUserMap(deviceId, name);
  const [link, isLinking] = useOneAtATime(async (subjectIds: string[]) => {
    // The screen shows the mutation's error.
    await mutateAsync({ subjectType, subjectIds }).catch(() => undefined);
  });
  return { link, isLinking, result, failure: error && getErrorMessage(error) };
}

export type Linking = ReturnType<typeof useLinking>;
