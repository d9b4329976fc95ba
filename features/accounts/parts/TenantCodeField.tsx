/*
 * Presets a TextField for the institute's code, without capitals, correction or autofill.
 */
import type { ComponentProps } from 'react';

import { strings } from '../../../core/text/strings';
import { TextField } from '../../../ui';

/**
 * Only these four props are accepted, so a caller can't replace the label or the presets.
 */
type Props = Pick<ComponentProps<typeof TextField>, 'value' | 'onChangeText' | 'error' | 'testID'>;

export function TenantCodeField(props: Props) {
  return (
    <TextField
      label={strings.login.tenantCodeLabel}
      icon="building"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="off"
      {...props}
    />
  );
}
