import { FieldFrame } from '../inputs';
import { FormInput, type FormInputProps } from './FormInput';

type Props = FormInputProps & {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  hint?: string;
};

export function TextField({ label, hint, ...input }: Props) {
  return (
    // An empty label keeps its line, so that fields side by side stay level.
    <FieldFrame kind="form" label={label || ' '} hint={hint}>
      <FormInput accessibilityLabel={label || input.placeholder} {...input} />
    </FieldFrame>
  );
}
