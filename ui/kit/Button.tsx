import { DButton, type ButtonVariant } from '../board';
import type { IconName } from '../icons';

interface Props {
  label: string;
  /** Called with an empty object instead of the press event, because form submit handlers inspect their argument. */
  onPress?(nothing: object): void;
  variant?: 'primary' | 'secondary' | 'danger';
  disabled?: boolean;
  loading?: boolean;
  icon?: IconName;
  testID?: string;
}

const VARIANTS: Record<string, ButtonVariant> = { secondary: 'ghost', danger: 'danger' };

export function Button({ onPress, variant = 'primary', ...rest }: Props) {
  return <DButton {...rest} block variant={VARIANTS[variant]} onPress={() => onPress?.({})} />;
}
