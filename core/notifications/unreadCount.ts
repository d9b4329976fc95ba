import { useQuery } from '@tanstack/react-query';

import { cacheRoots } from '../writes/cacheRoots';
import { apiClient } from '../http/client';

export const fetchUnreadCount = async () =>
  (await apiClient.get<{ count: number }>('/notifications/unread-count')).data.count;

export const useUnreadCount = () =>
  useQuery({
    queryKey: cacheRoots.unreadCount,
    queryFn: fetchUnreadCount,
    refetchInterval: 60_000,
  });
