import type { PlatformSwitchProps } from './PlatformSwitch';
import { Toggle } from './Toggle';

/** A browser has no switch of its own. */
export const PlatformSwitch = ({ label, ...props }: PlatformSwitchProps) => (
  <Toggle accessibilityLabel={label} {...props} />
);
