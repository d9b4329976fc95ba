/*
 * Lists the accounts page by page with search and filters, and lets several be selected and
 * permanently deleted together. useUserPages supplies the query, the accounts on show and the
 * state of the filters, while the permissions and the signed-in user decide what each row offers.
 * The ids that may be deleted feed the selection, and its bar hands the chosen ones to the
 * deletion, which asks first. The add button gives way while a selection is being made.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet } from 'react-native';

import { useAppNavigation } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { strings } from '../../../core/text/strings';
import { EmptyNote, Glass, GroupItem, Screen, ScreenHero, SelectionBar, useSelection } from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { LongList } from '../../../ui/lists';
import { AddUserButton } from '../parts/users/AddUserButton';
import { UserFilters } from '../parts/users/UserFilters';
import { UserRow } from '../parts/users/UserRow';
import { useUserPages } from '../parts/users/useUserPages';
import { useHardDeleteUsers, usePermissions } from '../queries';
import type { UserAccount } from '../records';
import type { UserRoutes } from '../routes';
import { canManageUser } from '../rules';
import { useHardDeletion } from '../useHardDeletion';

/**
 * These texts describe the filters, the switch, the long press and the page arrows in words, so a
 * change to that behaviour has to be made here too.
 */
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
  // The route can be opened without params. The list then starts with null, that is, without a
  // role given by the caller.
  const initialRole = useRoute<RouteProp<UserRoutes, 'UsersList'>>().params?.initialRole ?? null;
  // The names taken out here are used on their own. Everything else, such as the search, the pager
  // and the view key, stays together in pages.
  const { list, accounts, filter, ...pages } = useUserPages(initialRole);
  // Takes mutateAsync because the deletion awaits the report on the accounts that couldn't be
  // deleted.
  const { askToDelete, isDeleting } = useHardDeletion(useHardDeleteUsers().mutateAsync);

  const canDelete = can('user', 'delete');
  const canCreate = can('user', 'create');
  // The general permission isn't enough: the actor must also be allowed to manage this very
  // account. Rows that fail either test get no onSelect.
  const isDeletable = (account: UserAccount) => canDelete && canManageUser(actor, account);
  // Covers only the accounts on show. If none of them can be deleted, the filters get no handler
  // for starting a selection.
  const deletable = accounts.filter(isDeletable).map(({ id }) => id);
  const selection = useSelection(pages.viewKey, deletable, list);
  const { isSelecting, ids } = selection;

  // A row's switch needs canManageUser but not the delete permission, and is withheld on one's own
  // account. After a deletion, selection.stop ends the selecting, even if some accounts were
  // refused. If the whole request fails it isn't called, so the selection remains for another try.
  return (
    <Screen padded={false} edges={['left', 'right']}>
      {hero && <ScreenHero title={strings.usersList.title} info={help} />}
      {isSelecting && (
        <SelectionBar
          {...selection.bar}
          actionLabel="حذف نهائي"
          busy={isDeleting}
          onAction={() =>
            askToDelete({ ids, subject: `${ids.length} حساب وكل ما يتعلّق به`, onDeleted: selection.stop })
          }
        />
      )}
      <LongList
        query={list}
        data={accounts}
        page={pages.shownPage}
        keyOf={({ id }) => id}
        renderItem={(account, index) => (
          <GroupItem index={index} count={accounts.length}>
            <UserRow
              account={account}
              selected={selection.isSelected(account.id)}
              canSwitch={canManageUser(actor, account) && account.id !== actor?.id}
              onOpen={() => navigation.navigate('UserDetail', { user: account })}
              onSelect={isDeletable(account) ? () => selection.toggle(account.id) : undefined}
            />
          </GroupItem>
        )}
        header={
          <UserFilters
            search={pages.search}
            onSearch={pages.setSearch}
            filter={filter}
            onFilter={pages.changeFilter}
            summary={pages.summary}
            onSelect={!isSelecting && deletable.length > 0 ? selection.start : undefined}
          />
        }
        empty={<NoAccounts isFiltered={pages.isFiltered} />}
        footer={pages.pager}
        contentStyle={canCreate && styles.aboveButton}
      />
      {canCreate && !isSelecting && <AddUserButton role={filter.role} />}
    </Screen>
  );
}

/**
 * Tells an empty result of a filter apart from a list without any accounts, so that nobody takes a
 * narrow filter for missing data.
 */
function NoAccounts({ isFiltered }: { isFiltered: boolean }) {
  const { emptyFilteredDescription, emptyDescription } = strings.usersList;
  return (
    <Glass>
      <EmptyNote icon="users" text={isFiltered ? emptyFilteredDescription : emptyDescription} />
    </Glass>
  );
}

/**
 * Leaves room below the list for the add button. It depends only on the permission to create, so
 * the list keeps its height when selecting hides the button.
 */
const styles = StyleSheet.create({ aboveButton: { paddingBottom: 76 } });
