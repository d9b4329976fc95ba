/*
 * Shows the signed-in user's own details, followed by the sections for appearance, payroll,
 * accounts, updates and logging out. The user comes from the session and is only read here. A
 * missing e-mail drops its row, while a missing phone keeps its row with a dash. The institute,
 * accounts and update sections get no props from this screen.
 */
import { useAuth } from '../../../core/session/operations';
import { roleLabels, strings } from '../../../core/text/strings';
import { AppearanceRow, GroupCard, ltr, Row, Screen, SectionCard, Well } from '../../../ui';
import { AccountsSection } from '../parts/AccountsSection';
import { IdentityCard } from '../parts/IdentityCard';
import { InstituteCard } from '../parts/InstituteCard';
import { LogoutFooter } from '../parts/LogoutFooter';
import { PayrollRow, useHasStaffPayroll } from '../parts/PayrollRow';
import { UpdateSection } from '../parts/UpdateSection';

export function AccountProfileScreen() {
  const { user } = useAuth();
  // Called before the early return, because React needs the same hooks in the same order on each
  // render.
  const hasStaffPayroll = useHasStaffPayroll();
  // Covers renders without a signed-in user; the lines below read the user's fields unchecked.
  if (!user) return null;
  const role = roleLabels[user.role];
  return (
    <Screen scroll edges={['left', 'right', 'bottom']}>
      <IdentityCard name={user.fullName} role={role} />
      <InstituteCard />
      <GroupCard>
        {user.email && (
          <Row leading={<Well icon="mail" />} title={strings.accountProfile.emailLabel} subtitle={ltr(user.email)} />
        )}
        <Row
          leading={<Well icon="phone" />}
          title={strings.accountProfile.phoneLabel}
          subtitle={user.phone ? ltr(user.phone) : '—'}
        />
        <Row leading={<Well icon="shield" />} title={strings.accountProfile.roleLabel} subtitle={role} />
      </GroupCard>
      <SectionCard>
        <AppearanceRow />
      </SectionCard>
      {hasStaffPayroll && (
        <GroupCard>
          <PayrollRow testID="account-profile-my-payroll" />
        </GroupCard>
      )}
      <AccountsSection />
      <UpdateSection />
      <LogoutFooter label={strings.security.logoutThisDevice} testID="account-profile-security" />
    </Screen>
  );
}
