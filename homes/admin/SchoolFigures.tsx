/*
 * Puts the period's figures, the section ranking and the week's attendance below one another. The
 * caller owns the chosen period and the reading of the sections. Both go to the figures and to the
 * ranking, so a change reported through `onPeriod` comes back as a prop and moves the two
 * together.
 */
import { openNested, useAppNavigation } from '../../core/navigation';
import type { AdminOverview, AdminSectionsOverview, FigurePeriod } from '../../features/reports/records';
import { BoardSection } from '../../ui';
import type { Reading } from '../../ui/lists';
import { AdminSectionMetrics } from './AdminSectionMetrics';
import { PeriodFigures } from './PeriodFigures';
import { WeekAttendance } from './WeekAttendance';

interface Props {
  period: FigurePeriod;
  onPeriod: (period: FigurePeriod) => void;
  sections: Reading<AdminSectionsOverview>;
  week: AdminOverview['weeklyAttendance'];
  /** Whether to link to the management of sections. */
  managesSections: boolean;
}

/** The lower part of the dashboard, split off so that it can be loaded later. */
export function SchoolFigures({ period, onPeriod, sections, week, managesSections }: Props) {
  const navigation = useAppNavigation();
  // This is `false` for those who don't manage sections. Spreading `false` adds no props, so the
  // ranking then has no link.
  const toSections = managesSections && {
    link: 'إدارة الشعب',
    onLink: () => openNested(navigation, ['Study', 'AcademicAdmin']),
  };
  return (
    <>
      <PeriodFigures period={period} onPeriod={onPeriod} sections={sections} />
      <BoardSection title="ترتيب الشعب" icon="layers" testID="section-ranking" {...toSections}>
        <AdminSectionMetrics period={period} overview={sections} />
      </BoardSection>
      <WeekAttendance days={week} />
    </>
  );
}
