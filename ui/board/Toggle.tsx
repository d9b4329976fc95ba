/*
 * Draws a switch out of a pressable track and a sliding knob. It also stands in for the native
 * switch in browsers. The value belongs to the parent: a press only reports the opposite value,
 * and the knob glides once `value` has changed.
 */
import { Animated, StyleSheet } from 'react-native';

import { theme } from '../../core/theme/engine';
import { useGlide } from '../chalk';
import { Press } from './Press';

interface Props {
  value: boolean;
  onChange?: (value: boolean) => void;
  disabled?: boolean;
  /** The track's colour while the switch is on. */
  color?: string;
  accessibilityLabel?: string;
  testID?: string;
}

export function Toggle({ value, onChange, disabled = false, color, accessibilityLabel, testID }: Props) {
  // Inside its borders the track is 46 - 2 * 1.5 = 43 wide. The knob of 18 ends at 40.5 when on,
  // which leaves the same gap of 2.5 as when off. A change to any of these sizes needs new
  // positions here. Using `start` mirrors the movement in right-to-left layouts.
  const start = useGlide(value ? 22.5 : 2.5, { duration: 200 });
  const { primary, onPrimary, glassLine, ink3 } = theme();
  const on = color ?? primary;
  return (
    <Press
      role="switch"
      aria-checked={value}
      aria-label={accessibilityLabel}
      disabled={disabled}
      hitSlop={6}
      onPress={() => onChange?.(!value)}
      pressedStyle={null}
      testID={testID}
      style={[
        styles.track,
        value ? { backgroundColor: on, borderColor: on } : { borderColor: glassLine },
        disabled && styles.disabled,
      ]}
    >
      <Animated.View style={[styles.knob, { start, backgroundColor: value ? onPrimary : ink3 }]} />
    </Press>
  );
}

const styles = StyleSheet.create({
  track: { width: 46, height: 26, flexGrow: 0, flexShrink: 0, borderWidth: 1.5, borderRadius: 13 },
  knob: { position: 'absolute', top: 2.5, width: 18, height: 18, borderRadius: 9 },
  disabled: { opacity: 0.5 },
});
