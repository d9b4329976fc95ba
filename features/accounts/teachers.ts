import { useQuery } from '@tanstack/react-query';

import { everyPage } from '../../core/http/calls';
import { listUsers } from './api';

/** Limits the time and the memory that loading all teachers can take. */
const MAX_PAGES = 10;

export const teachersKeys = { list: (search: string) => ['m1', 'teachers', search] };

/** All teachers at once, for screens that search or match them on the device. */
export function useTeachers(search = '') {
  const term = search.trim();
  const query = { role: 'TEACHER', search: term || undefined } as const;
  return useQuery({
    queryKey: teachersKeys.list(term),
    queryFn: () => everyPage((paging) => listUsers({ ...query, ...paging }), MAX_PAGES),
  });
}
