import { parse, SvgAst } from 'react-native-svg';

import { memoize } from '../../core/memoize';

export interface MarkupProps {
  /** A whole `svg` element, written by this app. */
  markup: string;
  width: number;
  height: number;
  /** The value of `currentColor` in the markup. */
  color?: string;
  strokeWidth?: number;
}

const drawingOf = memoize((markup: string) => parse(markup));

export const Markup = ({ markup, ...override }: MarkupProps) => (
  <SvgAst ast={drawingOf(markup)} override={{ ...override, 'aria-hidden': true }} />
);
