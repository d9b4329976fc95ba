import { memo } from 'react';
import { parse, SvgAst, type JsxAST } from 'react-native-svg';

import { theme } from '../../core/theme/engine';
import { ICON_PATHS, type IconName } from './paths';

interface Props {
  name: IconName;
  size?: number;
  color?: string;
  strokeWidth?: number;
}

const drawings = new Map<string, JsxAST | null>();

/** Lists repeat the same few icons hundreds of times, so each is parsed once. */
function drawingOf(name: IconName): JsxAST | null {
  // Names can come from outside the types; an unknown one must still show something.
  const markup = ICON_PATHS[name] ?? ICON_PATHS.info;
  let drawing = drawings.get(markup);
  if (drawing === undefined) {
    drawing = parse(
      `<svg viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round">${markup}</svg>`,
    );
    drawings.set(markup, drawing);
  }
  return drawing;
}

export const Icon = memo(function Icon({ name, size = 20, color = theme().ink, strokeWidth = 1.8 }: Props) {
  return (
    <SvgAst ast={drawingOf(name)} override={{ width: size, height: size, color, strokeWidth, 'aria-hidden': true }} />
  );
});
