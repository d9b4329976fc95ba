/*
 * Presets a TextField for typing an email address. The caller's props are spread last, so any of
 * them, even the label, replaces a preset.
 */
import type { ComponentProps } from 'react';

import { strings } from '../../../core/text/strings';
import { TextField } from '../../../ui';

export function EmailField(props: ComponentProps<typeof TextField>) {
  return (
    <TextField
      label={strings.resetPassword.emailLabel}
      icon="mail"
      keyboardType="email-address"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="email"
      textContentType="emailAddress"
      {...props}
    />
  );
}
