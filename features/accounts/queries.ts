import { keepPreviousData, useInfiniteQuery, useQuery } from '@tanstack/react-query';

import { cacheRoots } from '../../core/cacheRoots';
import { showChanged } from '../../core/cachedRecords';
import { endlessPages } from '../../core/http/endlessPages';
import { showOwnChange } from '../../core/session/operations';
import { useWrite } from '../../core/useWrite';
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
import type { AuditLogFilter, UserAccount, UserChanges, UserListParams } from './records';

export const usersKeys = {
  all: ['users'],
  list: ({ search = '', role, scope, page }: UserListParams) => ['users', search, role ?? null, scope, page],
  detail: (id: string) => ['users', 'detail', id],
};

/** One page of the accounts; the one before stays in sight while it loads. */
export const useUsers = (params: UserListParams) =>
  useQuery({ ...usersQuery(params), placeholderData: keepPreviousData });

const usersQuery = (params: UserListParams) => ({
  queryKey: usersKeys.list(params),
  queryFn: () => listUsers({ ...params, search: params.search || undefined }),
});

/** The account as it is now; until the server has said so, as it is known. */
export const useUser = (known: UserAccount) =>
  useQuery({ queryKey: usersKeys.detail(known.id), queryFn: () => fetchUser(known.id), initialData: known });

/** What the signed-in user was granted. It only decides what is offered: the server checks for itself. */
export function usePermissions() {
  const query = useQuery({
    queryKey: ['permissions', 'me'],
    queryFn: fetchMyPermissions,
    staleTime: 5 * 60_000,
    // A failure shows nowhere: an administrator would merely be offered nothing, with nothing to press for it.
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
      equal: ({ data }, { fullName, role }) =>
        data.filter((account) => account.fullName === fullName.trim() && account.role === role),
    },
  });

export const useUpdateUser = () =>
  useWrite(({ id, changes }: { id: string; changes: UserChanges }) => updateUser(id, changes), {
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

/** Deletes accounts and all that hangs on them; what can't be deleted is in the report. */
export const useHardDeleteUsers = () =>
  useWrite(bulkHardDeleteUsers, {
    refreshes: [usersKeys.all, cacheRoots.students, cacheRoots.adminFigures],
    endsRefreshed: true,
  });

/** Of each page of a list that brings more as it is scrolled. */
const limit = 20;

export function useAuditLog(filter: AuditLogFilter) {
  const { userId, module, action, from, to } = filter;
  return useInfiniteQuery({
    queryKey: ['audit-logs', userId, module, action, from, to],
    ...endlessPages((page) => listAuditLogs({ ...filter, page, limit })),
  });
}

/** The teachers whom a secretary can act for. */
export const useTeachersToActFor = (search: string) =>
  useInfiniteQuery({
    queryKey: ['secretary-teacher-picker', search],
    ...endlessPages((page) => listUsers({ role: 'TEACHER', search: search || undefined, page, limit })),
  });
