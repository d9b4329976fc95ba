import type { PlatformSwitchProps } from './PlatformSwitch';
import { Toggle } from './Toggle';

/** Browsers have no native switch. */
export const PlatformSwitch = ({ label, ...props }: PlatformSwitchProps) => (
  <Toggle accessibilityLabel={label} {...props} />
);
