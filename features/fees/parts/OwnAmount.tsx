/*
 * Holds and shows a switch with an amount field. The parent calls useOwnAmount and passes the
 * result to OwnAmountFields as own, so it can read amount and hint while the fields edit the same
 * state.
 */
import { useState } from 'react';

import { isAmount, parseAmount } from '../../../core/money';
import { Text, theme, typography } from '../../../ui';
import { SwitchField, TextField } from '../../../ui/formkit';

/** The form state of a custom total that replaces the plan's, for a grant or a discount. */
export function useOwnAmount() {
  const [isOn, setOn] = useState(false);
  // Kept when the switch is turned off, so turning it on again brings back what was typed.
  const [text, setText] = useState('');
  const figure = parseAmount(text);
  // Switched off is valid whatever the text, so a leftover text can't raise the hint.
  const isValid = !isOn || isAmount(figure);
  return {
    isOn,
    setOn,
    text,
    setText,
    /** Undefined if the plan's total applies. */
    amount: isOn && isValid ? figure : undefined,
    hint: isValid ? undefined : 'المبلغ المخصَّص يجب أن يكون رقماً أكبر من صفر.',
  };
}

interface Props {
  own: ReturnType<typeof useOwnAmount>;
  label: string;
  placeholder: string;
  note: string;
}

/**
 * The field is marked invalid only once it holds text, even if hint is set earlier.
 */
export const OwnAmountFields = ({ own, label, placeholder, note }: Props) => (
  <>
    <SwitchField label={label} value={own.isOn} onValueChange={own.setOn} testID="own-amount-switch" />
    {own.isOn && (
      <>
        <TextField
          label=""
          placeholder={placeholder}
          keyboardType="decimal-pad"
          value={own.text}
          onChangeText={own.setText}
          invalid={own.text !== '' && !!own.hint}
          testID="own-amount"
        />
        <Text style={[typography.caption, { color: theme().ink2 }]}>{note}</Text>
      </>
    )}
  </>
);
