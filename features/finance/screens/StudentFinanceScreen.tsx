/*
 * Shows the finance view for the route's params; `canManage` comes after the spread, so no param
 * can switch it off.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { StudentFinanceView } from '../parts/student/StudentFinanceView';
import type { FinanceRoutes } from '../routes';

export const StudentFinanceScreen = ({ route }: NativeStackScreenProps<FinanceRoutes, 'StudentFinance'>) => (
  <StudentFinanceView {...route.params} canManage />
);
