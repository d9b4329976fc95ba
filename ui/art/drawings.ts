import { rng } from '../../core/rng';

/**
 * The app's own artwork as SVG markup. Screens draw it as vectors, and the pictures that the phone's system shows
 * (icon, splash, favicon) are made from the same markup by `scripts/renderArt.ts`.
 */

const CHALK = '#f1eee4';
const BOARD = '#1f4541';
const ORANGE_CHALK = '#f0a05f';
const WOOD = '#8a6240';
const WOOD_LIGHT = '#a57b55';
const WOOD_DARK = '#573a22';

export const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const line = (path: string, color: string, width: number, opacity = 1) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" opacity="${opacity}"/>`;

type Cubic = [x0: number, y0: number, x1: number, y1: number, x2: number, y2: number, x3: number, y3: number];

const pathOf = ([x0, y0, ...rest]: Cubic) => `M${x0} ${y0}C${rest.join(' ')}`;

function pointOn([x0, y0, x1, y1, x2, y2, x3, y3]: Cubic, t: number) {
  const s = 1 - t;
  const at = (a: number, b: number, c: number, d: number) =>
    s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d;
  return { x: at(x0, x1, x2, x3), y: at(y0, y1, y2, y3) };
}

/** Specks along a stroke where the chalk skipped the board's grain, more of them towards its edges. */
function specks(curve: Cubic, width: number, density: number) {
  const draw = rng(width * density);
  const area = width * Math.hypot(curve[6] - curve[0], curve[7] - curve[1]);
  return Array.from({ length: area * density }, () => {
    const t = draw() * 1.1 - 0.05;
    const { x, y } = pointOn(curve, t);
    const ahead = pointOn(curve, t + 0.01);
    const reach = Math.hypot(ahead.x - x, ahead.y - y);
    const aside = (draw() < 0.5 ? -1 : 1) * (1 - draw() ** 1.6) * 0.52 * width;
    const dotX = x - ((ahead.y - y) / reach) * aside;
    const dotY = y + ((ahead.x - x) / reach) * aside;
    return `M${dotX.toFixed(1)} ${dotY.toFixed(1)}h0.01`;
  }).join('');
}

const chalk = (curve: Cubic, color: string, width: number) =>
  line(pathOf(curve), color, width) +
  line(specks(curve, width, 0.7), BOARD, 0.5, 0.7) +
  line(specks(curve, width, 0.13), BOARD, 0.9, 0.7);

/** Writing on whatever ground there is: a firm stroke and the faint second pass that the kit's frames have too. */
const writing = (path: string, ink: string, width: number) =>
  `<g transform="translate(${width * 0.16} ${width * -0.14})">${line(path, ink, width, 0.3)}</g>` +
  line(path, ink, width);

const LETTER: Cubic = [43, 21, 72, 40, 88, 67, 29, 64];
const UNDERLINE: Cubic = [28, 80.5, 42, 78, 58, 79, 73, 77];

/** The first letter of the product's name, underlined. */
export const initial = chalk(LETTER, CHALK, 12) + chalk(UNDERLINE, ORANGE_CHALK, 5.5);

/** The same in one flat colour, for where the system keeps nothing but the shape. */
export const flatInitial = line(pathOf(LETTER), '#ffffff', 12) + line(pathOf(UNDERLINE), '#ffffff', 5.5);

/** A board in its frame with rounded corners; `uncut` where the system cuts them itself. */
export const framedBoard = (corner: number, uncut = false) =>
  `<rect width="100" height="100" rx="${uncut ? 0 : corner}" fill="${WOOD}"/>` +
  `<rect x="0.8" y="0.8" width="98.4" height="98.4" rx="${corner - 0.8}" fill="none" stroke="${WOOD_LIGHT}" stroke-width="1.6"/>` +
  `<rect x="6.5" y="6.5" width="87" height="87" rx="${corner - 6.5}" fill="${BOARD}" stroke="${WOOD_DARK}" stroke-width="1.4"/>`;

/** The product's mark. */
export const logoMark = svg(100, 100, framedBoard(30) + initial);

/** The name's strokes in the order that a hand draws them; its dots follow. */
const NAME =
  'M175 150C191 159 198 177 164 176' +
  'M153 166C153 158 149 154 144 155C138 156 135 162 138 167C141 171 148 171 153 167C154 180 145 190 129 191' +
  'M119 162C123 177 116 189 101 191' +
  'M93 167C86 172 78 169 79 161C80 154 91 152 94 161C96 170 93 176 84 176H72C65 176 64 172 64 166L63 136' +
  'M46 161C48 172 45 176 38 176H14C6 176 5 172 5 166L4 136' +
  'M28 163C29 168 28 172 26 175';
const NAME_DOTS = 'M87 141h0.01M49 147h0.01M20 149h0.01M29.5 147.5h0.01';

/** The mark over the product's name. */
export const logo = (ink: string) =>
  svg(
    200,
    200,
    `<g transform="translate(42 0) scale(1.16)">${framedBoard(30)}${initial}</g>` +
      writing(NAME, ink, 7) +
      writing(NAME_DOTS, ink, 8),
  );

const MAKER_RING = 'M60 17C54 4 33 -2 23 11C13 25 20 45 36 49C53 53 67 40 65.5 23C64.5 13 58 7 52 4';
const MAKER_INITIAL = 'M35 13V39M51 13L36 27L52 39';
const MAKER_NAME =
  'M9 62V75M18 62L10 69L18.5 75' +
  'M24 75L29.5 62L35 75M26.5 71H33' +
  'M38 62L43.5 75L49 62' +
  'M54 75V62C63.5 61 63.5 69 54.5 69L62.5 75' +
  'M72.5 62C63.5 62 63.5 75 72.5 75C81.5 75 81.5 62 72.5 62';

export const makerLogo = (ink: string) =>
  svg(84, 78, line(MAKER_RING, ink, 2.6) + writing(MAKER_INITIAL, ink, 5) + line(MAKER_NAME, ink, 2.8));

function star(centreX: number, centreY: number, radius: number) {
  const corners = Array.from({ length: 5 }, (_, i) => {
    const angle = ((i * 2) / 5) * 2 * Math.PI - Math.PI / 2;
    return `${(centreX + Math.cos(angle) * radius).toFixed(2)} ${(centreY + Math.sin(angle) * radius).toFixed(2)}`;
  });
  return `M${corners.join('L')}Z`;
}

export const flag = svg(
  60,
  40,
  '<path d="M0 0H60V40H0Z" fill="#ffffff"/>' +
    '<path d="M0 0H60V13.2C40 13.6 20 13 0 13.4Z" fill="#007a3d"/>' +
    '<path d="M0 26.7C20 27 40 26.4 60 26.8V40H0Z" fill="#1a1a1a"/>' +
    `<path d="${star(15, 20.4, 5.6)}${star(30, 20.4, 5.6)}${star(45, 20.4, 5.6)}" fill="#ce1126"/>`,
);
