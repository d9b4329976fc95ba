import { useQuery } from '@tanstack/react-query';

import { listUsers } from './api';
import type { UserAccount } from './records';

const PAGE_SIZE = 100;
/** Bounds the time and the memory that one reading can take. */
const MAX_PAGES = 10;

export const teachersKeys = { list: (search: string) => ['m1', 'teachers', search] };

/** Every teacher at once, for screens that match or pick them on the phone. */
export function useTeachers(search = '') {
  const term = search.trim();
  return useQuery({ queryKey: teachersKeys.list(term), queryFn: () => fetchTeachers(term) });
}

async function fetchTeachers(search: string): Promise<UserAccount[]> {
  const teachers: UserAccount[] = [];
  for (let page = 1; page <= MAX_PAGES; page += 1) {
    const params = { role: 'TEACHER', search: search || undefined, page, limit: PAGE_SIZE } as const;
    const { data = [], total } = await listUsers(params);
    teachers.push(...data);
    if (data.length < PAGE_SIZE || teachers.length >= total) break;
  }
  return teachers;
}
