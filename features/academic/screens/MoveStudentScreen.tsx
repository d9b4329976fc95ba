/*
 * Offers the other sections of the student's grade and year, and saves the chosen one as the
 * student's new section. The route brings the student and the place to move from; the section
 * query supplies the choices, and useSaveAndLeave wraps the assignment and gives the form its
 * saving state.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { font, Text, theme } from '../../../ui';
import { choicesOf, FormScreen, SelectField, useSaveAndLeave } from '../../../ui/formkit';
import { useAssignStudentToSection, useSectionsOfYear } from '../queries';
import type { AcademicAdminRoutes } from '../routes';

/** Moves a student to another section of the same grade and year. */
export function MoveStudentScreen({ route }: NativeStackScreenProps<AcademicAdminRoutes, 'MoveStudent'>) {
  const { student, fromYearId, fromGradeId, fromGradeName = 'الصف', fromSectionName } = route.params;
  const [toSectionId, setToSectionId] = useState<string>();
  const sections = useSectionsOfYear(fromYearId, fromGradeId);
  // The current section is left out, so a move cannot end where it began. While the query has no
  // data this is undefined, not an empty list; choicesOf gets the query too.
  const others = sections.data?.filter(({ id }) => id !== student.sectionId);
  const { mutateAsync: assign } = useAssignStudentToSection(student.fullName);
  // Everything but save is spread into FormScreen. save takes the section id as an argument, which
  // lets onSubmit first rule out an undefined choice.
  const { save, ...saving } = useSaveAndLeave((id: string) => assign({ studentId: student.id, toSectionId: id }));

  const { ink, ink3 } = theme();
  const currentSection = fromSectionName ?? student.section?.name ?? '—';
  return (
    <FormScreen
      {...saving}
      submitLabel="نقل"
      disabled={!toSectionId}
      onSubmit={() => toSectionId && void save(toSectionId)}
    >
      <View style={styles.student}>
        <Text style={[styles.name, font(700), { color: ink }]}>{student.fullName}</Text>
        <Text style={[styles.place, { color: ink3 }]}>
          {[student.academicNumber, fromGradeName, `الشعبة الحالية: ${currentSection}`].filter(Boolean).join(' · ')}
        </Text>
      </View>
      <SelectField
        label="انقله إلى شعبة"
        {...choicesOf(sections, others)}
        emptyText="لا توجد شعبة أخرى في هذا الصف"
        value={toSectionId}
        onChange={setToSectionId}
      />
    </FormScreen>
  );
}

const styles = StyleSheet.create({
  student: { gap: 2 },
  name: { fontSize: 17 },
  place: { fontSize: 13 },
});
