/*
 * Shows the stored report of one school year, found by the year's id from the route. The query
 * result goes through Loaded, and its data is then split among the header, the totals, the subject
 * and teacher tables and one block for each section. Pulling to refresh repeats the same query.
 * Nothing is generated here: a year without a report gets a plain message.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { Loaded } from '../../../ui/lists';
import { Screen, SectionLabel, StateView } from '../kit';
import { YearHeader } from '../parts/year/YearHeader';
import { YearSection } from '../parts/year/YearSection';
import { YearSubjects, YearTeachers } from '../parts/year/YearTables';
import { YearTotals } from '../parts/year/YearTotals';
import { useYearReport } from '../queries';
import type { ReportRoutes } from '../routes';

/** The saved report of a year, section by section. */
export function YearReportDetailScreen({ route }: NativeStackScreenProps<ReportRoutes, 'YearReportDetail'>) {
  // The id is required, so whoever navigates here must pass it. It is the year's id, not the id of
  // a report.
  const { academicYearId } = route.params;
  const report = useYearReport(academicYearId);
  return (
    <Screen onRefresh={report.refetch}>
      <Loaded query={report} failureTitle="تعذّر تحميل التقرير">
        {(saved) =>
          saved ? (
            <>
              <YearHeader yearId={academicYearId} report={saved} />
              <YearTotals {...saved.data} />
              <YearSubjects subjects={saved.data.subjects} />
              <YearTeachers teachers={saved.data.teachers} />
              <SectionLabel>الشعب — اضغط أي شعبة لتفصيل طلابها</SectionLabel>
              {saved.data.sections.map((section) => (
                <YearSection key={section.id} section={section} />
              ))}
            </>
          ) : (
            <StateView title="لا يوجد تقرير لهذه السنة" />
          )
        }
      </Loaded>
    </Screen>
  );
}
