/*
 * Shows the phone field once per sample number, once with a form error, and then a row of country
 * flags.
 */
import { useState } from 'react';

import { COUNTRIES } from '../core/phone';
import { CountryFlag, PhoneField } from '../ui/phone';
import { Shown } from './Shown';

/**
 * The keys serve as captions and React keys. The complete number has nine digits after +963, the
 * short one five.
 */
const numbers = {
  'empty, and any number typed into it': '',
  complete: '+963991234567',
  'too short': '+96399123',
  'first digit wrong': '+963891234567',
  'no leading digit known': '+96512345678',
  'no rule known': '+4930123456',
};

export default function PhonePage() {
  return (
    <>
      {Object.entries(numbers).map(([name, value]) => (
        <Shown key={name} name={`PhoneField: ${name}`}>
          <Example value={value} />
        </Shown>
      ))}
      <Shown name="PhoneField: refused by the form">
        <Example value="" error="يرجى إدخال رقم هاتف صحيح" />
      </Shown>
      <Shown name="CountryFlag" row>
        {COUNTRIES.slice(0, 12).map(({ iso2, flag }) => (
          <CountryFlag key={iso2} iso2={iso2} fallback={flag} size={32} />
        ))}
      </Shown>
    </>
  );
}

/**
 * A component of its own, so each field keeps separate state. The value prop only seeds that
 * state, while error stays whatever is typed.
 */
function Example({ value, error }: { value: string; error?: string }) {
  const [number, setNumber] = useState(value);
  return <PhoneField label="رقم الهاتف" value={number} onChangeText={setNumber} error={error} testID="phone" />;
}
