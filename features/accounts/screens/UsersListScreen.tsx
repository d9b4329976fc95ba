import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getAuthErrorMessage } from '../../../core/http/errors';
import { openRoute, useAppNavigation } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { strings } from '../../../core/text/strings';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { useStateWithin } from '../../../core/useStateWithin';
import {
  centeredColumn,
  EmptyNote,
  ErrorView,
  Glass,
  GroupItem,
  LoadingView,
  Pager,
  Screen,
  ScreenHero,
  SelectionBar,
  spacing,
} from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { LongList } from '../../../ui/lists';
import { AddUserButton } from '../parts/users/AddUserButton';
import { useHardDeletion } from '../parts/users/useHardDeletion';
import { UserFilters } from '../parts/users/UserFilters';
import { UserRow } from '../parts/users/UserRow';
import { useUserPages } from '../parts/users/useUserPages';
import { usePermissions } from '../queries';
import type { UserAccount } from '../records';
import type { UserRoutes } from '../routes';
import { canManageUser } from '../rules';

const help = helpOf(
  'ابحث بالاسم أو البريد، واضغط زرّ الفلترة بجانب البحث لاختيار الدور والسنة. السهمان أسفل القائمة يقلّبان الصفحات.',
  'طلاب السنوات المؤرشفة وأولياء أمورهم تجدهم بفلتر السنة "المؤرشفون" — حساباتهم معطّلة وتعود تلقائياً عند إعادة تسجيلهم.',
  'المفتاح بجانب كل حساب يفعّله أو يعطّله. اضغط "إضافة مستخدم" لحساب جديد، أو أي مستخدم لعرض بياناته.',
  'اضغط "تحديد" (أو اضغط مطوّلاً على أي صفّ) لتفعيل وضع التحديد الجماعي، ثم احذف الحسابات المحدَّدة نهائياً دفعة واحدة.',
);

export function UsersListScreen({ hero = false }: { hero?: boolean }) {
  const navigation = useAppNavigation();
  const actor = useAuth().user;
  const { can } = usePermissions();
  const initialRole = useRoute<RouteProp<UserRoutes, 'UsersList'>>().params?.initialRole ?? null;
  const { list, accounts, filter, page, setPage, pageCount, ...pages } = useUserPages(initialRole);
  const [selected, setSelected] = useStateWithin<string[]>(pages.viewKey, []);
  const [isSelecting, setSelecting] = useState(false);

  const [refresh, refreshing] = useOneAtATime(list.refetch);
  const { askToDelete, isDeleting } = useHardDeletion();

  const canDelete = can('user', 'delete');
  const canCreate = can('user', 'create');
  const isDeletable = (account: UserAccount) => canDelete && canManageUser(actor, account);
  const deletable = accounts.filter(isDeletable);

  const toggle = ({ id }: UserAccount) => {
    setSelecting(true);
    setSelected((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  };
  const stopSelecting = () => {
    setSelecting(false);
    setSelected([]);
  };

  const inPlaceOfRows = () => {
    if (list.isPending) return <LoadingView />;
    if (list.isError) return <ErrorView message={getAuthErrorMessage(list.error)} onRetry={refresh} />;
    const { emptyFilteredDescription, emptyDescription } = strings.usersList;
    return (
      <Glass>
        <EmptyNote icon="users" text={pages.isFiltered ? emptyFilteredDescription : emptyDescription} />
      </Glass>
    );
  };

  return (
    <Screen padded={false} edges={['left', 'right']}>
      {hero && <ScreenHero title={strings.usersList.title} info={help} />}
      {isSelecting && (
        <SelectionBar
          selectedCount={selected.length}
          visibleCount={deletable.length}
          onSelectAll={() => setSelected(deletable.map(({ id }) => id))}
          onClear={() => setSelected([])}
          onExit={stopSelecting}
          actionLabel="حذف نهائي"
          busy={isDeleting}
          onAction={() => askToDelete({ subject: `${selected.length} حساب`, ids: selected, onDeleted: stopSelecting })}
        />
      )}
      <LongList
        data={accounts}
        keyOf={({ id }) => id}
        renderItem={(account, index) => (
          <GroupItem index={index} count={accounts.length}>
            <UserRow
              account={account}
              selected={isSelecting ? selected.includes(account.id) : undefined}
              canSwitch={canManageUser(actor, account) && account.id !== actor?.id}
              onOpen={() => openRoute(navigation, 'UserDetail', { user: account })}
              onSelect={isDeletable(account) ? () => toggle(account) : undefined}
              onDelete={
                isDeletable(account) ? () => askToDelete({ subject: account.fullName, ids: [account.id] }) : undefined
              }
            />
          </GroupItem>
        )}
        header={
          <View style={styles.header}>
            <UserFilters
              search={pages.search}
              onSearch={pages.setSearch}
              filter={filter}
              onFilter={pages.changeFilter}
              summary={pages.summary}
              onSelect={!isSelecting && deletable.length > 0 ? () => setSelecting(true) : undefined}
            />
          </View>
        }
        empty={inPlaceOfRows()}
        footer={
          pageCount > 1 ? (
            <View style={styles.footer}>
              <Pager
                page={page}
                totalPages={pageCount}
                onPrev={() => setPage(page - 1)}
                onNext={() => setPage(page + 1)}
                canPrev={page > 1 && !list.isFetching}
                canNext={page < pageCount && !list.isFetching}
              />
            </View>
          ) : null
        }
        onRefresh={refresh}
        refreshing={refreshing}
        contentStyle={[styles.content, canCreate && styles.aboveButton]}
      />
      {canCreate && !isSelecting && <AddUserButton role={filter.role} />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { ...centeredColumn, flexGrow: 1, paddingHorizontal: spacing.md, paddingBottom: spacing.lg },
  aboveButton: { paddingBottom: 76 },
  header: { paddingTop: spacing.xs, paddingBottom: 14 },
  footer: { paddingTop: 14 },
});
