/**
 * The app's own artwork as SVG markup. The screens draw it as vectors, and the pictures that the phone's system
 * shows (icon, splash, favicon) are made from the same markup by `scripts/renderArt.ts`.
 */

const CHALK = '#f1eee4';
const BOARD = '#1f4541';
const ORANGE_CHALK = '#f0a05f';
const WOOD = '#8a6240';
const WOOD_LIGHT = '#a57b55';
const WOOD_DARK = '#573a22';

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const line = (path: string, color: string, width: number, more = '') =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linejoin="round" ${more}/>`;

/** A stroke of chalk as the kit draws it: a firm one, and a faint second pass that missed it a little. */
const chalk = (path: string, color: string, width: number) =>
  line(path, color, width, `stroke-linecap="round" opacity="0.3" transform="translate(${width * 0.14} ${-width * 0.16})"`) +
  line(path, color, width * 0.92, 'stroke-linecap="round"') +
  line(path, BOARD, width * 0.05, `stroke-dasharray="${width} ${width * 0.7} ${width * 0.3} ${width * 1.3}" opacity="0.3" transform="translate(${-width * 0.12} ${width * 0.2})"`) +
  line(path, BOARD, width * 0.05, `stroke-dasharray="${width * 0.4} ${width * 1.1} ${width * 1.2} ${width * 0.9}" opacity="0.3" transform="translate(${width * 0.1} ${-width * 0.16})"`);

const DAL = 'M44 21.500C56 29 70 42 70 53.500C70 64 56 65 29 64';
const UNDERLINE = 'M28 80.500C42 78 58 79 73 77';

const letter = chalk(DAL, CHALK, 11.5) + chalk(UNDERLINE, ORANGE_CHALK, 5.5);

const board = (corner: number) =>
  `<rect width="100" height="100" rx="${corner}" fill="${WOOD}"/>` +
  `<rect x="1" y="1" width="98" height="98" rx="${Math.max(corner - 1, 0)}" fill="none" stroke="${WOOD_LIGHT}" stroke-width="1.2"/>` +
  `<rect x="6.5" y="6.5" width="87" height="87" rx="23" fill="${BOARD}" stroke="${WOOD_DARK}" stroke-width="1.4"/>`;

/** The product's mark: its first letter, underlined, on a small board. */
export const logoMark = svg(100, 100, board(30) + letter);

/** The mark over the product's name. */
export const logo = (ink: string) => svg(100, 100, `<g transform="translate(20 0) scale(0.6)">${board(30)}${letter}</g>`);

export const makerLogo = (ink: string) => svg(84, 78, line('M30 10V46M54 10L32 30L56 46', ink, 5));

export const flag = svg(
  60,
  40,
  '<path d="M0 0h60v13.4H0z" fill="#007a3d"/><path d="M0 13.3h60v13.4H0z" fill="#ffffff"/><path d="M0 26.6h60V40H0z" fill="#1c1c1c"/>',
);
