/*
 * Lists the report screens as a menu of two chapters and navigates to the one that is pressed. The
 * entries of the first chapter are the same for every role, while those of the second depend on
 * the role in the session. This decides only what is listed here; a target screen that must be
 * closed to some roles needs its own check.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { useAuth } from '../../../core/session/operations';
import { ChalkIndex, Screen } from '../../../ui';
import { m10Strings } from '../kit/texts';
import type { ReportRoutes } from '../routes';

const { nav, menu } = m10Strings;

export function ReportsMenuScreen({ navigation }: NativeStackScreenProps<ReportRoutes, 'ReportsMenu'>) {
  const role = useAuth().user?.role;
  // An entry whose condition fails becomes false and is filtered out below. A SECRETARY thus gets
  // the year reports alone, and an ADMIN gets both entries. For other roles, or without a user,
  // the second chapter is passed with an empty list.
  const isOffice = role === 'ADMIN' || role === 'SECRETARY';
  return (
    <Screen scroll>
      <ChalkIndex
        chapters={[
          {
            title: 'أثناء السنة',
            entries: [
              {
                label: nav.academic,
                hint: menu.academicHint,
                icon: 'cap',
                tone: 'pri',
                onPress: () => navigation.navigate('AcademicReport'),
                testID: 'reports-academic',
              },
              {
                label: nav.attendance,
                hint: menu.attendanceHint,
                icon: 'check',
                tone: 'acc',
                onPress: () => navigation.navigate('AttendanceReport'),
                testID: 'reports-attendance',
              },
            ],
          },
          {
            title: 'الأرشيف والمال',
            entries: [
              isOffice && {
                label: nav.yearReports,
                hint: menu.yearReportsHint,
                icon: 'layers' as const,
                tone: 'sec' as const,
                onPress: () => navigation.navigate('YearReports'),
                testID: 'reports-years',
              },
              role === 'ADMIN' && {
                label: nav.financial,
                hint: menu.financialHint,
                icon: 'cash' as const,
                tone: 'ok' as const,
                onPress: () => navigation.navigate('FinancialReport'),
                testID: 'reports-finance',
              },
            ].filter((entry) => entry !== false),
          },
        ]}
      />
    </Screen>
  );
}
