import Ionicons from '@expo/vector-icons/Ionicons';

import { theme } from '../../core/theme/engine';
import type outlines from './outlines.json';

/** The web build has a font subset with only the icons in use. After using a new one, run `scripts/subsetFonts.py`. */
export type IoniconName = keyof typeof outlines;

export interface IoniconProps {
  name: IoniconName;
  size?: number;
  color?: string;
}

/** An icon of the Ionicons font. Its names differ from those of `Icon`. */
export function Ionicon({ name, size = 20, color = theme().ink }: IoniconProps) {
  return <Ionicons name={name} size={size} color={color} aria-hidden />;
}
