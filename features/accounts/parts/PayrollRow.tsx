import { openRoute, useAppNavigation } from '../../../core/navigation';
import { Row, Well } from '../../../ui';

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
