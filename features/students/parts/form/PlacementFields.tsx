/*
 * Edits the grade, the section and the status of a student who already exists. The grade of a
 * student with a section is locked, because it follows the section; without a section it can be
 * chosen directly. The sections are grouped by grade and aren't limited to the chosen grade, since
 * a move may lead to another one. The parent holds the form, and useSaveStudent later sends a new
 * section as a transfer, apart from the other changes.
 */
import { StyleSheet, View } from 'react-native';

import { Text, theme } from '../../../../ui';
import { ChoiceChips, choicesOf, FormSection, ReadChoices } from '../../../../ui/formkit';
import { FieldFrame } from '../../../../ui/inputs';
import { useGrades } from '../../../academic/queries';
import { type SectionOption, useSectionOptions } from '../../../academic/sectionOptions';
import { newSectionOf, type StudentForm } from '../../studentForm';
import type { Student } from '../../records';
import { STATUSES } from '../../labels';

interface Props {
  student: Student;
  form: StudentForm;
  /**
   * Gets only the changed field. Choosing a section doesn't touch the grade in the form, even if
   * the section belongs to another grade.
   */
  onChange: (changes: Partial<StudentForm>) => void;
}

/** The grade, section and status of an existing student. */
export function PlacementFields({ student, form, onChange }: Props) {
  const grades = useGrades();
  const sections = useSectionOptions('students');
  // A copy, because sort works in place and the data belongs to the query. It is empty until the
  // grades arrive.
  const byOrder = [...(grades.data ?? [])].sort((a, b) => a.order - b.order);
  // Read from the stored student and not from the form, so picking a first section doesn't lock
  // the grade before it is saved.
  const isPlaced = !!student.sectionId;
  // The hint below the sections changes as soon as the form holds a new section, to tell that the
  // move will be recorded. A status of GRADUATED is passed to the chips as null, so none is
  // selected, yet the form keeps that status until the user picks another.
  return (
    <FormSection title="التسجيل الأكاديمي">
      <FieldFrame
        kind="form"
        label="الصف"
        hint={isPlaced ? 'الطالب مُسنَد لشعبة — الصف يتبع الشعبة. غيّر الشعبة لتغيير الصف.' : undefined}
      >
        <ReadChoices {...choicesOf(grades, grades.data)}>
          <ChoiceChips
            label="الصف"
            options={byOrder.map(({ id, name }) => ({ key: id, label: name }))}
            value={form.gradeId}
            onChange={(gradeId) => onChange({ gradeId })}
            disabled={isPlaced}
            testID="student-grade"
          />
        </ReadChoices>
      </FieldFrame>
      <FieldFrame
        kind="form"
        label="الشعبة"
        hint={
          newSectionOf(form, student)
            ? 'سيُسجَّل النقل في سجل تنقلات الطالب، والصف سيتبع الشعبة الجديدة.'
            : 'اختيار شعبة يُسجَّل كنقل في سجل تنقلات الطالب.'
        }
      >
        <ReadChoices {...choicesOf(sections, sections.data)}>
          <SectionChips
            sections={sections.data ?? []}
            value={form.sectionId}
            onChange={(sectionId) => onChange({ sectionId })}
          />
        </ReadChoices>
      </FieldFrame>
      <FieldFrame kind="form" label="الحالة">
        <ChoiceChips
          label="الحالة"
          options={STATUSES}
          value={form.status === 'GRADUATED' ? null : form.status}
          onChange={(status) => onChange({ status })}
          stretch
          testID="student-status"
        />
      </FieldFrame>
    </FormSection>
  );
}

/**
 * The value is the ID of a section, or null when none is chosen.
 */
interface ChipsProps {
  sections: SectionOption[];
  value: string | null;
  onChange: (sectionId: string) => void;
}

/** Grouped by grade, because most grades have a section called "أ". */
function SectionChips({ sections, value, onChange }: ChipsProps) {
  const { ink2 } = theme();
  if (sections.length === 0) return <Text style={{ color: ink2 }}>لا شعب مضافة بعد.</Text>;
  // A Set keeps the order of first appearance, so the groups follow the order of the sections:
  // sections of the grades 1, 1, 2 and 1 give the groups 1 and 2. Sections without a grade name
  // share a group that has no heading.
  const grades = [...new Set(sections.map(({ gradeName }) => gradeName))];
  // The groups get the same value and the same onChange, so they act as one choice: picking a
  // section in one group deselects the section in another.
  return (
    <View style={styles.grades}>
      {grades.map((gradeName) => (
        <View key={gradeName} style={styles.grade}>
          {gradeName && <Text style={[styles.gradeName, { color: ink2 }]}>{gradeName}</Text>}
          <ChoiceChips
            label={gradeName ?? undefined}
            options={sections
              .filter((section) => section.gradeName === gradeName)
              .map(({ id, name }) => ({ key: id, label: name }))}
            value={value}
            onChange={onChange}
            testID="student-section"
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grades: { gap: 10 },
  grade: { gap: 4 },
  gradeName: { fontSize: 12.5 },
});
