/*
 * Shows one student's finances to staff; canManage comes after the spread params, so they can't
 * override it.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { StudentFinanceView } from '../parts/student/StudentFinanceView';
import type { FeeRoutes } from '../routes';

export const StudentFinanceScreen = ({ route }: NativeStackScreenProps<FeeRoutes, 'StudentFinance'>) => (
  <StudentFinanceView {...route.params} canManage />
);
