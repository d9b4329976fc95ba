import { useQuery } from '@tanstack/react-query';

import { everyPage } from '../../core/http/calls';
import { listUsers } from './api';

/** Bounds the time and the memory that one reading can take. */
const MAX_PAGES = 10;

export const teachersKeys = { list: (search: string) => ['m1', 'teachers', search] };

/** Every teacher at once, for screens that match or pick them on the phone. */
export function useTeachers(search = '') {
  const term = search.trim();
  const query = { role: 'TEACHER', search: term || undefined } as const;
  return useQuery({
    queryKey: teachersKeys.list(term),
    queryFn: () => everyPage((paging) => listUsers({ ...query, ...paging }), MAX_PAGES),
  });
}
