/*
 * Describes the search box, the two filter groups and the optional select action of the user list
 * to a FilterTray. It keeps no state: the text and the filter come from the parent, and changes go
 * back through onSearch and onFilter.
 */
import { type Role, ROLES } from '../../../../core/session/records';
import { roleLabels, strings } from '../../../../core/text/strings';
import { FilterTray, TextLink } from '../../../../ui';
import type { UserScope } from '../../records';

/**
 * A null role means all roles, while the scope has the value 'all' for that.
 */
export type UserFilter = { role: Role | null; scope: UserScope };

interface Props {
  search: string;
  onSearch: (text: string) => void;
  filter: UserFilter;
  /** Gets only what has changed, because clearing the filters calls it once for each of them. */
  onFilter: (change: Partial<UserFilter>) => void;
  summary?: string;
  /** Left out if there is nothing to select. */
  onSelect?: () => void;
}

const scopes: { value: UserScope; label: string }[] = [
  { value: 'current', label: 'الحاليون' },
  { value: 'archived', label: 'المؤرشفون' },
  { value: 'all', label: 'الكل' },
];

/**
 * Built from ROLES when the module loads, so a role added there also appears here. The null entry
 * comes first and removes the role filter.
 */
const roles = [
  { value: null, label: strings.usersList.allRoles },
  ...ROLES.map((value) => ({ value, label: roleLabels[value] })),
];

export function UserFilters({ search, onSearch, filter, onFilter, summary, onSelect }: Props) {
  return (
    <FilterTray
      testID="users"
      search={{
        value: search,
        onChange: onSearch,
        placeholder: strings.usersList.searchPlaceholder,
        testID: 'users-search',
      }}
      groups={[
        {
          key: 'scope',
          title: 'السنة',
          options: scopes,
          value: filter.scope,
          // Sends a partial change such as { scope: 'archived' }. The parent has to merge it into
          // the current filter, or the chosen role would be lost.
          onChange: (scope: UserScope) => onFilter({ scope }),
        },
        {
          key: 'role',
          title: 'الدور',
          options: roles,
          value: filter.role,
          onChange: (role: Role | null) => onFilter({ role }),
        },
      ]}
      summary={summary}
      actions={onSelect && <TextLink label="تحديد" onPress={onSelect} testID="users-start-selection" />}
    />
  );
}
