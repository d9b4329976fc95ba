import { useState } from 'react';

import { openNested, openRoute, useAppNavigation } from '../../core/navigation';
import { Screen } from '../../features/reports/kit';
import { useAdminOverview, useAdminSectionsOverview } from '../../features/reports/queries';
import type { FigurePeriod } from '../../features/reports/records';
import { BoardSection } from '../../ui';
import { Loaded } from '../../ui/lists';
import { useHomeTime } from '../../core/useHomeTime';
import { AdminSectionMetrics } from './AdminSectionMetrics';
import { AdminWelcome } from './AdminWelcome';
import { schoolAverage } from './dashboard';
import { NewStudentTile } from './NewStudentTile';
import { PeriodFigures } from './PeriodFigures';
import { RunningClasses } from './RunningClasses';
import { TodayFigures } from './TodayFigures';
import { WeekAttendance } from './WeekAttendance';

interface Props {
  variant?: 'admin' | 'secretary';
}

/** Where the institute stands today. */
export function AdminDashboardScreen({ variant = 'admin' }: Props) {
  const navigation = useAppNavigation();
  const [period, setPeriod] = useState<FigurePeriod>('all');
  const overview = useAdminOverview();
  const sections = useAdminSectionsOverview({ period });
  const now = useHomeTime([overview, sections]);
  const isAdmin = variant !== 'secretary';
  const toSections = isAdmin && {
    link: 'إدارة الشعب',
    onLink: () => openNested(navigation, ['Study', 'AcademicAdmin']),
  };

  return (
    <Screen
      refreshing={overview.isRefetching}
      onRefresh={() => void Promise.all([overview.refetch(), sections.refetch()])}
    >
      <Loaded query={overview} failureTitle="تعذّر تحميل لوحة المؤشرات">
        {(data) => (
          <>
            <AdminWelcome
              average={schoolAverage(period, data.headline, sections.data?.summary)}
              trend={data.performanceTrend}
              label="معدل المعهد العام"
              now={now}
            />
            {!isAdmin && <NewStudentTile />}
            <RunningClasses classes={data.nowClasses} />
            <TodayFigures
              overview={data}
              countsPresent={isAdmin}
              onStudents={() => openRoute(navigation, isAdmin ? 'People' : 'SecretaryPeople')}
            />
            <PeriodFigures period={period} onPeriod={setPeriod} sections={sections} />
            <BoardSection title="ترتيب الشعب" icon="layers" testID="section-ranking" {...toSections}>
              <AdminSectionMetrics period={period} overview={sections} />
            </BoardSection>
            <WeekAttendance days={data.weeklyAttendance} />
          </>
        )}
      </Loaded>
    </Screen>
  );
}
