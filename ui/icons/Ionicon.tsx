import Ionicons from '@expo/vector-icons/Ionicons';

import { theme } from '../../core/theme/engine';
import type outlines from './outlines.json';

/** Browsers get a font of these alone: `scripts/subsetFonts.py` adds one that is missing. */
export type IoniconName = keyof typeof outlines;

export interface IoniconProps {
  name: IoniconName;
  size?: number;
  color?: string;
}

/** An icon of the outline font, whose names are another vocabulary than those of `Icon`. */
export function Ionicon({ name, size = 20, color = theme().ink }: IoniconProps) {
  return <Ionicons name={name} size={size} color={color} aria-hidden />;
}
