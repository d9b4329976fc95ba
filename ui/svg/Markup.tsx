import { parse, SvgAst, type JsxAST } from 'react-native-svg';

export interface MarkupProps {
  /** A whole `svg` element, written by this app. */
  markup: string;
  width: number;
  height: number;
  /** What the markup calls `currentColor`. */
  color?: string;
  strokeWidth?: number;
}

const drawings = new Map<string, JsxAST | null>();

/** Lists repeat the same few icons hundreds of times, so each is parsed once. */
function drawingOf(markup: string) {
  const drawing = drawings.get(markup) ?? parse(markup);
  drawings.set(markup, drawing);
  return drawing;
}

export const Markup = ({ markup, ...override }: MarkupProps) => (
  <SvgAst ast={drawingOf(markup)} override={{ ...override, 'aria-hidden': true }} />
);
