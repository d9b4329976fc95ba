/*
 * Puts together the start page of the finance area. It runs three independent queries and hands
 * each one whole to its card, so a slow or failed one doesn't hold back the others. The cards
 * report presses, and the screen turns them into navigation.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { canOpen, openRoute } from '../../core/navigation';
import { useAuth } from '../../core/session/operations';
import { useToday } from '../../core/useToday';
import { useCashSummary } from '../../features/cashBox/queries';
import { rangeFor } from '../../features/cashBox/rules';
import { useArrears, usePayments } from '../../features/fees/queries';
import { STAFF_PAYROLL_ROLES } from '../../features/payroll/rules';
import { ChalkIndex, Screen, SectionHeader } from '../../ui';
import { useRouteChapters } from '../../ui/navigators';
import { ArrearsGroup } from './ArrearsGroup';
import { CashBoxCard } from './CashBoxCard';
import { CollectCard } from './CollectCard';
import { financeIndex } from './financeIndex';
import { LastPayments } from './LastPayments';
import type { FinanceRoutes } from './routes';

/** The daily finance tasks, followed by links to all finance screens. */
export function FinanceHomeScreen({ navigation }: NativeStackScreenProps<FinanceRoutes, 'FinanceHome'>) {
  const role = useAuth().user?.role;
  const arrears = useArrears();
  const payments = usePayments({ page: 1, limit: 5 });
  // The range is worked out at each render, so it moves to the next month as soon as useToday
  // does.
  const cash = useCashSummary(rangeFor('month', useToday()));
  // Starts all three together and is done when the slowest is.
  const refresh = () => Promise.all([arrears, payments, cash].map(({ refetch }) => refetch()));
  // Without a signed-in user there is no role, and staff payroll counts as not visible.
  const chapters = useRouteChapters(financeIndex({ seesStaffPayroll: !!role && STAFF_PAYROLL_ROLES.includes(role) }));

  // The cash journal gets a press handler only if canOpen allows it. The screens opened with
  // navigate are this navigator's own routes and need no such check.
  return (
    <Screen scroll edges={['left', 'right', 'bottom']} onRefresh={refresh}>
      <CollectCard onPress={() => navigation.navigate('StudentFees')} />
      <ArrearsGroup
        query={arrears}
        onOpen={() => navigation.navigate('Arrears')}
        onStudent={(student) => navigation.navigate('StudentFinance', student)}
      />
      <CashBoxCard
        query={cash}
        onPress={canOpen(navigation, 'CashJournal') ? () => openRoute(navigation, 'CashJournal') : undefined}
      />
      <SectionHeader title="آخر الدفعات" link="عرض الكل" onLink={() => navigation.navigate('Payments')} />
      <LastPayments query={payments} onOpen={(id) => navigation.navigate('PaymentDetail', { id })} />
      <SectionHeader title="دفاتر المالية" />
      <ChalkIndex chapters={chapters} />
    </Screen>
  );
}
