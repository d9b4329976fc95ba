import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import { getErrorMessage } from '../../../core/http/errors';
import { ErrorView, LoadingView } from '../../../ui';
import { SectionChooser } from '../parts/SectionChooser';
import { SectionWeek } from '../parts/SectionWeek';
import { useGrades, useSections } from '../queries';
import type { AcademicAdminRoutes } from '../routes';
import { sectionLabel } from '../rules';

/** The weekly lessons of the viewed year, one section at a time. */
export function ClassScheduleScreen({ navigation }: NativeStackScreenProps<AcademicAdminRoutes, 'ClassSchedule'>) {
  const grades = useGrades();
  const sections = useSections();
  const [sectionId, setSectionId] = useState<string>();

  const error = grades.error ?? sections.error;
  if (error) {
    const retry = () => void Promise.all([grades.refetch(), sections.refetch()]);
    return <ErrorView message={getErrorMessage(error)} onRetry={retry} />;
  }
  if (!grades.data || !sections.data) return <LoadingView />;

  const section = sections.data.find(({ id }) => id === sectionId);
  if (!section) return <SectionChooser grades={grades.data} sections={sections.data} onChoose={setSectionId} />;

  const label = sectionLabel(grades.data.find(({ id }) => id === section.gradeId)?.name, section.name);
  return (
    <SectionWeek
      sectionId={section.id}
      label={label}
      onChangeSection={() => setSectionId(undefined)}
      onAdd={(presetDayOfWeek) =>
        navigation.navigate('CreateClassSchedule', {
          presetSectionId: section.id,
          presetSectionLabel: label,
          presetDayOfWeek,
        })
      }
      onEdit={(item) => navigation.navigate('EditClassSchedule', { item })}
    />
  );
}
