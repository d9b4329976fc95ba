import { canOpen, useAppNavigation } from '../../../../core/navigation';
import type { Role } from '../../../../core/session/records';
import { roleLabels, strings } from '../../../../core/text/strings';
import { DButton, FloatingAction, showAppAlert } from '../../../../ui';
import { usePermissions } from '../../queries';

const kinds: { role: Role; label: string }[] = [
  { role: 'STUDENT', label: roleLabels.STUDENT },
  { role: 'TEACHER', label: roleLabels.TEACHER },
  { role: 'GUARDIAN', label: roleLabels.GUARDIAN },
  // The form also offers the remaining staff roles.
  { role: 'ACCOUNTANT', label: 'موظف آخر' },
];

/** Accounts of students and guardians are created together with their records. */
const formRoutes: Partial<Record<Role, 'NewStudent' | 'NewGuardian'>> = {
  STUDENT: 'NewStudent',
  GUARDIAN: 'NewGuardian',
};
const formRouteOf = (role: Role) => formRoutes[role] ?? 'UserCreate';

/** Opens the form for a new account of this role. Without a role, it first asks for the kind of account. */
export function AddUserButton({ role }: { role: Role | null }) {
  const navigation = useAppNavigation();
  const { can } = usePermissions();
  const canAdd = (kind: Role) =>
    canOpen(navigation, formRouteOf(kind)) && (kind !== 'STUDENT' || can('student', 'create'));
  if (role && !canAdd(role)) return null;

  const openForm = (initialRole: Role) => {
    const route = formRoutes[initialRole];
    if (route) navigation.navigate(route);
    else navigation.navigate('UserCreate', { initialRole });
  };

  const askForKind = () =>
    showAppAlert(strings.usersList.addUser, 'اختر نوع الحساب:', [
      ...kinds
        .filter((kind) => canAdd(kind.role))
        .map((kind) => ({ text: kind.label, onPress: () => openForm(kind.role) })),
      { text: strings.common.cancel, style: 'cancel' },
    ]);

  return (
    <FloatingAction>
      <DButton
        icon="userPlus"
        label={strings.usersList.addUser}
        onPress={() => (role ? openForm(role) : askForKind())}
        testID="users-add"
      />
    </FloatingAction>
  );
}
