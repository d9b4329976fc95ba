import { canOpen, openRoute, useAppNavigation } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { Row, Well } from '../../../ui';

/** Whether the user is paid as staff. Teachers have a payroll screen of their own. */
export function useHasStaffPayroll() {
  const navigation = useAppNavigation();
  const role = useAuth().user?.role;
  return (role === 'SECRETARY' || role === 'ACCOUNTANT') && canOpen(navigation, 'MyStaffPayroll');
}

export function PayrollRow({ testID }: { testID: string }) {
  const navigation = useAppNavigation();
  return (
    <Row
      leading={<Well icon="wallet" tone="ok" />}
      title="راتبي"
      subtitle="راتبك الشهري وما صُرف لك ومن صرفه"
      onPress={() => openRoute(navigation, 'MyStaffPayroll')}
      testID={testID}
    />
  );
}
