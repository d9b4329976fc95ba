import { memo } from 'react';
import { View } from 'react-native';

import { theme } from '../../core/theme/engine';
import { Markup } from '../svg';
import { ICON_PATHS, type IconName } from './paths';

interface Props {
  name: IconName;
  size?: number;
  color?: string;
  strokeWidth?: number;
  /** For screen readers, where no text beside the icon says the same. */
  'aria-label'?: string;
}

// Names can come from outside the types; an unknown one must still show something.
const markupOf = (name: IconName) =>
  `<svg viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round">${ICON_PATHS[name] ?? ICON_PATHS.info}</svg>`;

export const Icon = memo(function Icon(props: Props) {
  const { name, size = 20, color = theme().ink, strokeWidth = 1.8, 'aria-label': label } = props;
  const drawing = <Markup markup={markupOf(name)} width={size} height={size} color={color} strokeWidth={strokeWidth} />;
  if (!label) return drawing;
  return (
    <View accessible role="img" aria-label={label}>
      {drawing}
    </View>
  );
});
