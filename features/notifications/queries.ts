import { useQuery } from '@tanstack/react-query';

import type { Role } from '../../core/session/records';
import { listUsers } from '../accounts/api';

/** The people whom an announcement can be sent to; nothing is asked while nobody is choosing. */
export function useRecipientChoices(role: Role | undefined, searchText: string, isChoosing: boolean) {
  const search = searchText.trim();
  return useQuery({
    queryKey: ['m9', 'send', 'users', role ?? 'all', search],
    queryFn: () => listUsers({ role, search: search || undefined, limit: 50 }),
    enabled: isChoosing,
  });
}
