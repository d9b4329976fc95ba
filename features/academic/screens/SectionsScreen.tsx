import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { RecordList } from '../../../ui/lists';
import { YearScopeBar } from '../YearScopeBar';
import { useGrades, useSections } from '../queries';
import type { AcademicAdminRoutes } from '../routes';

/** The grades, each with how many sections it has in the viewed year. */
export function SectionsScreen({ navigation }: NativeStackScreenProps<AcademicAdminRoutes, 'Sections'>) {
  const sections = useSections();
  const countOf = (gradeId: string) => sections.data?.filter((section) => section.gradeId === gradeId).length;
  return (
    <RecordList
      query={useGrades()}
      header={<YearScopeBar />}
      renderTitle={({ name }) => name}
      // A count that is not known yet is left out: "0" would say that there are none.
      renderSubtitle={({ id }) => `${sections.data ? `${countOf(id)} شعبة · ` : ''}اضغط لعرض الشعب`}
      emptyText="لا توجد صفوف."
      onRowPress={(grade) => navigation.navigate('GradeSections', { grade })}
    />
  );
}
