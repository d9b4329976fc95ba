/*
 * Shows one teacher's payroll for a month and chooses how much the reader may do with it. The
 * month starts from the route and then belongs to this screen, where a change loads the matching
 * data. The role of the signed-in user becomes the mode of the shared TeacherPayrollView.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { useAuth } from '../../../core/session/operations';
import { useSuggested } from '../../../core/useSuggested';
import { Screen } from '../../../ui';
import { currentMonth } from '../months';
import { TeacherPayrollView } from '../parts/TeacherPayrollView';
import { useTeacherPayroll } from '../queries';
import type { PayrollRoutes } from '../routes';
import { payrollAbilities } from '../rules';

/** One teacher's pay, where sessions are reviewed and paid. */
export function TeacherPayrollDetailScreen({ route }: NativeStackScreenProps<PayrollRoutes, 'TeacherPayrollDetail'>) {
  const { teacherId, month: opened } = route.params;
  // A month given by the caller wins, so opening a teacher from an older month's list stays in
  // that month.
  const [month, setMonth] = useSuggested(() => opened ?? currentMonth());
  const query = useTeacherPayroll(teacherId, month);
  // Decides only between 'manage' and 'review'; there is no mode here that hides the page.
  const { manageMoney } = payrollAbilities(useAuth().user?.role);
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <TeacherPayrollView
        query={query}
        month={month}
        onMonthChange={setMonth}
        mode={manageMoney ? 'manage' : 'review'}
      />
    </Screen>
  );
}
