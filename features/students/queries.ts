import { skipToken, useQuery } from '@tanstack/react-query';

import { fetchGuardianChildren } from './api';

/** Without a guardian there is nothing to ask for. */
export const useGuardianChildren = (guardianId: string | undefined) =>
  useQuery({
    queryKey: ['guardian-children', guardianId],
    queryFn: guardianId ? () => fetchGuardianChildren(guardianId) : skipToken,
  });
