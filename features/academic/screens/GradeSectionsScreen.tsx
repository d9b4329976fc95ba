/*
 * Lists the sections of the grade given in the route, and leads on to one section's details or to
 * the form for a new section with this grade preset.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useLayoutEffect } from 'react';

import { RecordList } from '../../../ui/lists';
import { YearScopeBar } from '../YearScopeBar';
import { useSections } from '../queries';
import type { AcademicAdminRoutes } from '../routes';

/** One grade's sections in the viewed year. */
export function GradeSectionsScreen({
  navigation,
  route,
}: NativeStackScreenProps<AcademicAdminRoutes, 'GradeSections'>) {
  const { id: gradeId, name } = route.params.grade;
  // The title needs the grade's name, which is known only from the route. A layout effect runs
  // before painting, and it runs again if the name changes.
  useLayoutEffect(() => navigation.setOptions({ title: `شعب ${name}` }), [navigation, name]);
  return (
    <RecordList
      query={useSections(gradeId)}
      header={<YearScopeBar />}
      renderTitle={(section) => section.name}
      renderSubtitle={({ capacity, studentCount }) =>
        `${capacity ? `السعة ${capacity} · ` : ''}الطلاب: ${studentCount ?? 0} · اضغط لعرض الطلاب`
      }
      emptyText="لا توجد شعب لهذا الصف."
      createLabel="＋ شعبة جديدة"
      onCreate={() => navigation.navigate('CreateSection', { presetGradeId: gradeId })}
      onRowPress={(item) => navigation.navigate('SectionDetail', { item })}
    />
  );
}
