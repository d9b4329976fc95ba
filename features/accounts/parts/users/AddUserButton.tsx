import { canOpen, openRoute, useAppNavigation } from '../../../../core/navigation';
import type { Role } from '../../../../core/session/records';
import { roleLabels, strings } from '../../../../core/text/strings';
import { DButton, FloatingAction, showAppAlert } from '../../../../ui';
import { usePermissions } from '../../queries';

const kinds: { role: Role; label: string }[] = [
  { role: 'STUDENT', label: roleLabels.STUDENT },
  { role: 'TEACHER', label: roleLabels.TEACHER },
  { role: 'GUARDIAN', label: roleLabels.GUARDIAN },
  // The form offers the other roles beside this one.
  { role: 'ACCOUNTANT', label: 'موظف آخر' },
];

/** Students and guardians get their account together with their record. */
const formRoutes: Partial<Record<Role, string>> = { STUDENT: 'NewStudent', GUARDIAN: 'NewGuardian' };
const formRouteOf = (role: Role) => formRoutes[role] ?? 'UserCreate';

/** Opens the form for an account of this role; without one, it asks what kind it is to be. */
export function AddUserButton({ role }: { role: Role | null }) {
  const navigation = useAppNavigation();
  const { can } = usePermissions();
  const canAdd = (kind: Role) =>
    canOpen(navigation, formRouteOf(kind)) && (kind !== 'STUDENT' || can('student', 'create'));
  if (role && !canAdd(role)) return null;

  const openForm = (initialRole: Role) =>
    openRoute(navigation, formRouteOf(initialRole), formRoutes[initialRole] ? undefined : { initialRole });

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
