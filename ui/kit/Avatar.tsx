/*
 * Shows a person's picture in a bordered circle, or their initials when there is no picture.
 */
import { Image } from 'react-native';

import { theme } from '../../core/theme/engine';
import { InitialsAvatar, type KitTone } from '../board';

interface Props {
  uri?: string | null;
  name: string;
  size?: number;
  tone?: KitTone;
}

export function Avatar({ uri, name, size = 42, tone }: Props) {
  // An empty `uri` counts as none too. `tone` only matters here, as the picture's border and
  // background come from the theme.
  if (!uri) return <InitialsAvatar name={name} size={size} tone={tone} />;
  const { glassLine, line } = theme();
  return (
    <Image
      source={{ uri }}
      accessible
      aria-label={name}
      resizeMode="cover"
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        borderWidth: 2,
        borderColor: glassLine,
        backgroundColor: line,
      }}
    />
  );
}
