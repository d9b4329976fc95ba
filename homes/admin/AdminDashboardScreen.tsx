/*
 * Draws the dashboard that administrators and secretaries share, fed by two queries. The overall
 * figures gate the whole body through Loaded, while the section figures follow the chosen period
 * and may still be missing when the body appears. The period is held here because both the average
 * on the welcome board and the figures at the bottom depend on it. Pulling to refresh refetches
 * both queries together.
 */
import { useState } from 'react';

import { openNested, useAppNavigation } from '../../core/navigation';
import { hasUnsavedForm } from '../../core/unsavedForms';
import { useHomeTime } from '../../core/useHomeTime';
import { useAdminOverview, useAdminSectionsOverview } from '../../features/reports/queries';
import type { FigurePeriod } from '../../features/reports/records';
import { Loaded } from '../../ui/lists';
import { placeholderOfHeight, lazyComponent } from '../../ui/navigators';
import { Screen } from '../../ui/student';
import { AdminWelcome } from './AdminWelcome';
import { schoolAverage } from './dashboard';
import { NewStudentTile } from './NewStudentTile';
import { RunningClasses } from './RunningClasses';
import { TodayFigures } from './TodayFigures';

/**
 * The dynamic import defers this module until the component is needed; the placeholder is built
 * for a height of 1000.
 */
const SchoolFigures = lazyComponent(
  async () => (await import('./SchoolFigures')).SchoolFigures,
  placeholderOfHeight(1000),
);

interface Props {
  variant?: 'admin' | 'secretary';
}

export function AdminDashboardScreen({ variant = 'admin' }: Props) {
  const navigation = useAppNavigation();
  const [period, setPeriod] = useState<FigurePeriod>('all');
  const overview = useAdminOverview();
  // The period is part of this query's input, so choosing another one asks for other section
  // figures. The overview above takes no period and is unaffected.
  const sections = useAdminSectionsOverview({ period });
  const now = useHomeTime([overview, sections]);
  // Only 'secretary' turns this off, so an omitted variant counts as administrator. It decides the
  // enrolment tile, the present count, the section management and which route path leads to the
  // students.
  const isAdmin = variant !== 'secretary';

  return (
    <Screen onRefresh={() => Promise.all([overview.refetch(), sections.refetch()])}>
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
              onStudents={() =>
                openNested(
                  navigation,
                  isAdmin ? ['People', 'People'] : ['SecretaryPeople'],
                  { view: 'students' },
                  // Otherwise, the screens of each visit would stay open and be read anew with the others.
                  { pop: !hasUnsavedForm() },
                )
              }
            />
            <SchoolFigures
              period={period}
              onPeriod={setPeriod}
              sections={sections}
              week={data.weeklyAttendance}
              managesSections={isAdmin}
            />
          </>
        )}
      </Loaded>
    </Screen>
  );
}
