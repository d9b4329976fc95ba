import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useLayoutEffect } from 'react';

import { closeScreen } from '../../../core/navigation';
import { EmptyNote, Screen } from '../../../ui';
import { confirmFinal } from '../../../ui/overlays';
import { RecordGroups } from '../parts/sectionDetail/RecordGroups';
import { SectionSummary } from '../parts/sectionDetail/SectionSummary';
import { useSectionRecords } from '../parts/sectionDetail/useSectionRecords';
import { useDeleteSection, useGrades, useSections } from '../queries';
import type { AcademicAdminRoutes } from '../routes';
import { shortSectionLabel } from '../rules';

type Props = NativeStackScreenProps<AcademicAdminRoutes, 'SectionDetail'>;

/** One section: its students, who teaches it and its weekly lessons. */
export function SectionDetailScreen({ navigation, route }: Props) {
  const { item } = route.params;
  const sections = useSections();
  const listed = sections.data?.find(({ id }) => id === item.id);
  // The route holds the section as it was when it was opened; it may have been edited since.
  const section = listed ?? item;
  const { id, name, gradeId } = section;
  const grade = useGrades().data?.find((other) => other.id === gradeId);
  const gradeName = grade?.name ?? '—';
  const title = shortSectionLabel(grade?.name, name);
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);

  const { query, groups, hasStudents } = useSectionRecords(section, (student) =>
    navigation.navigate('MoveStudent', {
      student,
      fromYearId: section.academicYearId,
      fromGradeId: gradeId,
      fromGradeName: gradeName,
      fromSectionName: name,
    }),
  );

  const { mutateAsync: deleteSection, isPending: isDeleting, isSuccess: isDeleted } = useDeleteSection();
  const removeAndLeave = async () => {
    await deleteSection(id);
    closeScreen(navigation);
  };

  // The section was moved to another year or deleted. Editing the outdated copy from the route would move it back, with
  // all its students.
  if (sections.data && !listed && !isDeleted) {
    return (
      <Screen>
        <EmptyNote icon="grid" text="لم تعد هذه الشعبة في السنة المعروضة: نُقلت إلى سنة أخرى أو حُذفت." />
      </Screen>
    );
  }
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <RecordGroups
        header={
          <SectionSummary
            section={section}
            gradeName={gradeName}
            hasStudents={hasStudents}
            deleting={isDeleting}
            onEdit={() => navigation.navigate('EditSection', { item: section })}
            onDelete={() => confirmFinal('حذف الشعبة', `حذف "${name}" وإسناداتها وحصصها؟`, removeAndLeave)}
          />
        }
        groups={groups}
        query={query}
      />
    </Screen>
  );
}
