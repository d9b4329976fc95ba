import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';

import { theme } from '../../core/theme/engine';

export type IoniconName = ComponentProps<typeof Ionicons>['name'];

export interface IoniconProps {
  name: IoniconName;
  size?: number;
  color?: string;
}

/** An icon of the outline font, whose names are another vocabulary than those of `Icon`. */
export function Ionicon({ name, size = 20, color = theme().ink }: IoniconProps) {
  return <Ionicons name={name} size={size} color={color} aria-hidden />;
}
