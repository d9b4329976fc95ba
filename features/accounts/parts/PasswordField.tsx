import type { ComponentProps } from 'react';

import { TextField } from '../../../ui';

type Props = ComponentProps<typeof TextField> & {
  /** Which password a password keeper should offer here. */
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
