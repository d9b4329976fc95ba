/*
 * Splits the stored number into a country and local digits, shows them as a button and a text
 * input, and joins them again on each change. Typing and picking a country both end in `send`,
 * which reports one string to the caller. The digits are not kept here: they come back through
 * `value`, so a caller that ignores `onChangeText` sees no change.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { type Country, parsePhoneValue } from '../../core/phone';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { colors, spacing, typography } from '../../core/theme/tokens';
import { ltr, Press } from '../board';
import { FieldFrame, TextInput } from '../inputs';
import { CountryFlag } from './CountryFlag';
import { CountryList } from './CountryList';
import { lengthPlaceholder, localNumberFault, localNumberHint } from './localNumber';

type Props = {
  label?: string;
  /** The whole number, "+963991234567", or empty. */
  value: string;
  /**
   * Gets the dial code and digits joined together, or an empty string when no digits are left.
   */
  onChangeText: (value: string) => void;
  onBlur?: () => void;
  /** Shown when the field itself finds nothing wrong. */
  error?: string;
  testID?: string;
};

/** Takes the digits of a local number after a country's dial code, and says what is wrong while they are typed. */
export function PhoneField({ label, value, onChangeText, onBlur, error, testID }: Props) {
  // Undefined until a country is picked. It counts while there are no digits; after that the
  // country is read from the value.
  const [chosen, setChosen] = useState<Country>();
  const [isChoosing, setIsChoosing] = useState(false);

  const parsed = parsePhoneValue(value);
  const { localNumber } = parsed;
  const { danger, glassLine } = theme();
  // An empty value has no country, so the chosen one is kept in state until digits follow.
  const country = (!localNumber && chosen) || parsed.country;
  // The field's own fault wins. The caller's error appears when there are no digits, when the
  // country has no known length, or when the number fits.
  const fault = localNumberFault(country, localNumber) ?? error;

  // Without digits this sends an empty string, so a dial code alone is not stored as a number:
  // "+963" with "99" gives "+96399", and with "" gives "".
  const send = ({ dialCode }: Country, digits: string) => onChangeText(digits && `${dialCode}${digits}`);

  // Keeps the typed digits and swaps the dial code before them. The pick is also stored because an
  // empty number sends nothing from which the country could be read again.
  const choose = (picked: Country) => {
    setChosen(picked);
    setIsChoosing(false);
    send(picked, localNumber);
  };

  return (
    <FieldFrame kind="phone" label={label} hint={localNumberHint(country)} error={fault}>
      <View style={[styles.box, { borderColor: fault ? danger : glassLine }]}>
        <Press
          aria-label="اختيار رمز الدولة"
          onPress={() => setIsChoosing(true)}
          style={styles.country}
          testID={testID && `${testID}-country`}
        >
          <CountryFlag iso2={country.iso2} fallback={country.flag} />
          <Text style={styles.dialCode}>{ltr(country.dialCode)}</Text>
        </Press>
        <TextInput
          accessibilityLabel={label}
          keyboardType="phone-pad"
          placeholder={lengthPlaceholder(country)}
          value={localNumber}
          onChangeText={(text) => send(country, text.replace(/\D/g, ''))}
          onBlur={onBlur}
          style={styles.digits}
          testID={testID}
        />
      </View>
      <CountryList
        visible={isChoosing}
        onPick={choose}
        onClose={() => setIsChoosing(false)}
        testID={testID && `${testID}-country`}
      />
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', borderWidth: 1, borderStyle: 'dashed', borderRadius: 8, overflow: 'hidden' },
  country: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    borderEndWidth: 1,
    borderEndColor: colors.border,
    backgroundColor: colors.surface,
  },
  dialCode: { ...typography.body, color: colors.text },
  digits: { flex: 1, minWidth: 0, minHeight: 48, paddingHorizontal: spacing.md, fontSize: 16, color: colors.text },
});
