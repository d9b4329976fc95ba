/*
 * Shows the name parts, the birth date and the gender of a student, with MISSING for each empty
 * value.
 */
import { formatDate, InfoRow } from '../../../../ui/student';
import type { Student } from '../../records';
import { STUDENT_NAME_FIELDS } from '../../rules';
import { GENDER_LABEL, MISSING } from '../../labels';
import { Section } from './Section';

/**
 * STUDENT_NAME_FIELDS sets the order and the labels of the name rows, and its keys must be fields
 * of Student.
 */
export const PersonalData = ({ student }: { student: Student }) => (
  <Section title="البيانات الشخصية">
    {STUDENT_NAME_FIELDS.map(({ key, label }) => (
      <InfoRow key={key} label={label} value={student[key] || MISSING} />
    ))}
    <InfoRow label="تاريخ الميلاد" value={student.birthDate ? formatDate(student.birthDate) : MISSING} />
    <InfoRow label="الجنس" value={student.gender ? GENDER_LABEL[student.gender] : MISSING} last />
  </Section>
);
