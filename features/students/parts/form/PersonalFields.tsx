/*
 * Asks for the name parts, the birth date and the gender of a student. It keeps no state: values
 * come in as person, and each change goes back as just the field that changed.
 */
import { FieldFrame } from '../../../../ui/inputs';
import { ChoiceChips, DateField, FormSection } from '../../../../ui/formkit';
import { DATE_RE, type NewStudentForm } from '../../newStudentForm';
import { GENDERS } from '../../labels';
import { StudentNameFields } from './StudentNameFields';

/**
 * Limited to three fields, so a parent can pass a whole form that has them.
 */
type Person = Pick<NewStudentForm, 'names' | 'birthDate' | 'gender'>;

interface Props {
  person: Person;
  onChange: (changes: Partial<Person>) => void;
  /** Marks blank names as invalid. */
  showErrors?: boolean;
  birthDateHint?: string;
}

export function PersonalFields({ person, onChange, showErrors, birthDateHint }: Props) {
  const { names, birthDate, gender } = person;
  // A blank date isn't marked as invalid, but "2010-5-1" is, because DATE_RE wants two digits for
  // the month and the day.
  const day = birthDate.trim();
  // The names are one field of the form, so a change of one part carries the others along; they
  // would be lost when the parent merges the change.
  return (
    <FormSection title="البيانات الشخصية">
      <StudentNameFields
        value={names}
        onChange={(key, text) => onChange({ names: { ...names, [key]: text } })}
        showErrors={showErrors}
      />
      <DateField
        label="تاريخ الميلاد"
        hint={birthDateHint}
        placeholder="اختر تاريخ الميلاد"
        value={birthDate}
        onChange={(picked) => onChange({ birthDate: picked })}
        minYear={1995}
        maxYear={new Date().getFullYear()}
        invalid={day !== '' && !DATE_RE.test(day)}
      />
      <FieldFrame kind="form" label="الجنس">
        <ChoiceChips
          label="الجنس"
          options={GENDERS}
          value={gender}
          onChange={(picked) => onChange({ gender: picked })}
          stretch
          testID="student-gender"
        />
      </FieldFrame>
    </FormSection>
  );
}
