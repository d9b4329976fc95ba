import { useInfiniteQuery, useQuery } from '@tanstack/react-query';

import { cacheRoots } from '../../core/writes/cacheRoots';
import { showChanged } from '../../core/writes/cachedRecords';
import { endlessPages } from '../../core/http/endlessPages';
import { keepPreviousRows } from '../../core/http/keepPreviousRows';
import type { PagedList } from '../../core/http/records';
import { holds } from '../../core/writes/recordWrites';
import { showOwnChange } from '../../core/session/operations';
import { useWrite } from '../../core/writes/useWrite';
import {
  bulkHardDeleteUsers,
  createUser,
  deactivateUser,
  fetchMyPermissions,
  fetchUser,
  listAuditLogs,
  listUsers,
  updateUser,
} from './api';
import type { AuditLogFilter, NewUserBody, UserAccount, UserChanges, UserListParams } from './records';

export const usersKeys = {
  all: ['users'],
  list: ({ search = '', role, scope, page }: UserListParams) => ['users', search, role ?? null, scope, page],
  detail: (id: string) => ['users', 'detail', id],
};

/** One page of accounts. The previous page stays visible while it loads. */
export const useUsers = (params: UserListParams) =>
  useQuery({ ...usersQuery(params), placeholderData: keepPreviousRows });

const usersQuery = (params: UserListParams) => ({
  queryKey: usersKeys.list(params),
  queryFn: () => listUsers({ ...params, search: params.search || undefined }),
});

/**
 * The accounts of this role with these contacts, of which no two accounts share any. Names don't serve: they are sent as
 * typed, and servers tidy them or not.
 */
const accountsLike = ({ data }: PagedList<UserAccount>, sent: NewUserBody) =>
  data
    .filter((account) => holds(account, sent, ['role', 'phone']))
    .filter((account) => (account.email ?? '').toLowerCase() === (sent.email ?? '').toLowerCase());

/** The current account, starting with the known copy until it has been fetched. */
export const useUser = (known: UserAccount) =>
  useQuery({ queryKey: usersKeys.detail(known.id), queryFn: () => fetchUser(known.id), initialData: known });

/** The signed-in user's permissions. They only decide what the app offers; the server enforces them. */
export function usePermissions() {
  const query = useQuery({
    queryKey: ['permissions', 'me'],
    queryFn: fetchMyPermissions,
    staleTime: 5 * 60_000,
    // A failure isn't shown anywhere, so the user couldn't retry it.
    retry: true,
  });
  const can = (resource: string, action: string) =>
    !!query.data?.permissions.some((granted) => granted.resource === resource && granted.action === action);
  return { ...query, can };
}

export const useCreateUser = () =>
  useWrite(createUser, {
    refreshes: [usersKeys.all],
    finds: {
      kind: () => usersKeys.all,
      list: ({ fullName, email, phone }) => usersQuery({ search: email ?? phone ?? fullName }),
      equal: accountsLike,
    },
  });

export const useUpdateUser = (fullName?: string) =>
  useWrite(({ id, changes }: { id: string; changes: UserChanges }) => updateUser(id, changes), {
    about: fullName,
    refreshes: [usersKeys.all, cacheRoots.students],
    shows: (cache, account) => {
      showChanged(cache, usersKeys.all, account);
      void showOwnChange(account);
    },
  });

export const useSetUserActive = () =>
  useWrite(
    ({ id, isActive }: { id: string; isActive: boolean }): Promise<unknown> =>
      isActive ? updateUser(id, { isActive }) : deactivateUser(id),
    { refreshes: [usersKeys.all, cacheRoots.students], endsRefreshed: true },
  );

/** Deletes accounts with all their data. Accounts that can't be deleted are listed in the report. */
export const useHardDeleteUsers = () =>
  useWrite(bulkHardDeleteUsers, {
    refreshes: [usersKeys.all, cacheRoots.students, cacheRoots.adminFigures],
    endsRefreshed: true,
  });

/** The page size of infinite lists. */
const limit = 20;

export function useAuditLog(filter: AuditLogFilter) {
  const { userId, module, action, from, to } = filter;
  return useInfiniteQuery({
    queryKey: ['audit-logs', userId, module, action, from, to],
    ...endlessPages((page) => listAuditLogs({ ...filter, page, limit })),
  });
}

/** The teachers on whose behalf a secretary can act. */
export const useTeachersToActFor = (search: string) =>
  useInfiniteQuery({
    queryKey: ['secretary-teacher-picker', search],
    ...endlessPages((page) => listUsers({ role: 'TEACHER', search: search || undefined, page, limit })),
  });
