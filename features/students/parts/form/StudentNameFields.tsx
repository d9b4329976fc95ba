/*
 * Draws a text field for each entry of STUDENT_NAME_FIELDS and reports a change with the key of
 * the name part.
 */
import { TextField } from '../../../../ui/formkit';
import type { StudentNameParts } from '../../records';
import { STUDENT_NAME_FIELDS } from '../../rules';

interface Props {
  value: StudentNameParts;
  onChange: (key: keyof StudentNameParts, text: string) => void;
  /** Marks blank names as invalid. */
  showErrors?: boolean;
}

/**
 * Returns a plain array with keys, without an element around it. A name that consists only of
 * spaces counts as blank.
 */
export const StudentNameFields = ({ value, onChange, showErrors }: Props) =>
  STUDENT_NAME_FIELDS.map(({ key, label }) => (
    <TextField
      key={key}
      label={label}
      value={value[key]}
      onChangeText={(text) => onChange(key, text)}
      invalid={showErrors && value[key].trim() === ''}
      testID={`student-${key}`}
    />
  ));
