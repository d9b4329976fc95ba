/*
 * Shows one account and, below its data, what can be done with it. The account handed over in the
 * route goes into useUser, and the rows show what that query holds, so a pull to refresh renews
 * the card. The signed-in user only decides whether the actions appear or a hint in their place. A
 * failed fetch leaves the card standing and adds a line with the error, and a 404 also removes
 * both the actions and the hint.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';

import { formatDate } from '../../../core/dates';
import { getAuthErrorMessage, getErrorStatus } from '../../../core/http/errors';
import { useAuth } from '../../../core/session/operations';
import { roleLabels, strings } from '../../../core/text/strings';
import { FailureLine, InfoRow, KitBadge, ltr, Screen, SectionCard } from '../../../ui';
import { Hint } from '../parts/Hint';
import { UserActions } from '../parts/users/UserActions';
import { useUser } from '../queries';
import type { UserRoutes } from '../routes';
import { canManageUser, userStatusLabel } from '../rules';

const { userDetail } = strings;

export function UserDetailScreen() {
  // The route carries a whole account, not just an id. The fields are read below without a check,
  // so the query must have data from the first render on.
  const { data: account, error, refetch } = useUser(useRoute<RouteProp<UserRoutes, 'UserDetail'>>().params.user);
  const actor = useAuth().user;
  // An empty email or phone shows the notProvided text instead, without ltr.
  const { fullName, email, phone, role, isActive, createdAt, updatedAt } = account;
  return (
    <Screen scroll edges={['left', 'right', 'bottom']} onRefresh={refetch}>
      <SectionCard>
        <InfoRow label={userDetail.fullNameLabel} value={fullName} />
        <InfoRow label={userDetail.emailLabel} value={email ? ltr(email) : userDetail.notProvided} />
        <InfoRow label={userDetail.phoneLabel} value={phone ? ltr(phone) : userDetail.notProvided} />
        <InfoRow label={userDetail.roleLabel} value={roleLabels[role]} />
        <InfoRow
          label={userDetail.statusLabel}
          valueNode={<KitBadge label={userStatusLabel(account)} tone={isActive ? 'success' : 'neutral'} />}
        />
        <InfoRow label={userDetail.createdAtLabel} value={formatDate(createdAt)} />
        <InfoRow label={userDetail.updatedAtLabel} value={formatDate(updatedAt)} last />
      </SectionCard>
      {/* After a failed refetch, the card above may be outdated. */}
      <FailureLine text={error && getAuthErrorMessage(error)} />
      {/* A 404 means that the account was deleted: that of a guardian is deleted with the last child. */}
      {getErrorStatus(error) !== 404 &&
        (canManageUser(actor, account) ? (
          <UserActions account={account} />
        ) : (
          <Hint>{userDetail.adminManagedByAdminOnly}</Hint>
        ))}
    </Screen>
  );
}
