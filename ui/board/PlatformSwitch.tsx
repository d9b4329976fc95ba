/*
 * Gives React Native's switch the theme's colours and reports each flip twice: first to the
 * `TellChosen` context, then to the parent.
 */
import { useContext } from 'react';
import { Switch } from 'react-native';

import { theme } from '../../core/theme/engine';
import { TellChosen } from '../../core/unsavedForms';

export interface PlatformSwitchProps {
  value: boolean;
  /**
   * The parent has to store the new value, since the switch is controlled and goes back to `value`
   * otherwise.
   */
  onChange: (value: boolean) => void;
  /** The track's colour while the switch is on. */
  color?: string;
  label: string;
  testID?: string;
}

/** The platform's native switch. */
export function PlatformSwitch({ value, onChange, color, label, testID }: PlatformSwitchProps) {
  const { primary, onPrimary, line, ink3 } = theme();
  const tellChosen = useContext(TellChosen);
  return (
    <Switch
      accessibilityLabel={label}
      value={value}
      onValueChange={(next) => {
        // Runs only when the user flips the switch, not when the parent changes `value`.
        tellChosen();
        onChange(next);
      }}
      trackColor={{ true: color ?? primary, false: line }}
      thumbColor={value ? onPrimary : ink3}
      testID={testID}
    />
  );
}
