/*
 * Shows the weekly lessons of one section, or a chooser while none is chosen. Grades and sections
 * must both have loaded first; then the kept id is looked up in the list on each render, and the
 * result decides between the two views. Adding or editing a lesson opens a form with what is
 * already known here.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import { allOf, Loaded } from '../../../ui/lists';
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

  const lists = allOf({ grades, sections });
  if (!lists.data) return <Loaded query={lists} />;

  // Only the id is kept, so a renamed section shows its new name, and one that has left the list
  // brings the chooser back.
  const section = lists.data.sections.find(({ id }) => id === sectionId);
  if (!section) return <SectionChooser {...lists.data} onChoose={setSectionId} />;

  // The label also travels to the form for a new lesson, which shows it as plain text in place of
  // the section fields.
  const label = sectionLabel(lists.data.grades.find(({ id }) => id === section.gradeId)?.name, section.name);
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
