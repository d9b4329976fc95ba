/*
 * Presets a TextField with hidden input and the autofill hints that `which` selects. The remaining
 * props are spread last, so a caller can override secureTextEntry.
 */
import type { ComponentProps } from 'react';

import { TextField } from '../../../ui';

type Props = ComponentProps<typeof TextField> & {
  /** Tells password managers which password to offer. */
  which: 'current' | 'new';
};

export function PasswordField({ which, ...rest }: Props) {
  return (
    <TextField
      icon="lock"
      secureTextEntry
      autoComplete={which === 'new' ? 'new-password' : 'current-password'}
      textContentType={which === 'new' ? 'newPassword' : 'password'}
      {...rest}
    />
  );
}
