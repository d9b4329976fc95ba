import { useQuery } from '@tanstack/react-query';

import { cacheRoots } from '../writes/cacheRoots';
import { apiClient } from '../http/client';

/** Always a number: the bell draws it outside of every error boundary. */
export const fetchUnreadCount = async () =>
  Number((await apiClient.get<{ count: number }>('/notifications/unread-count')).data.count) || 0;

export const useUnreadCount = () =>
  useQuery({
    queryKey: cacheRoots.unreadCount,
    queryFn: fetchUnreadCount,
    refetchInterval: 60_000,
  });
