/**
 * Renders the app icons and the browser's favicon from the app's own drawings. Run `npx tsx scripts/renderArt.ts` after
 * changing them.
 */
import { writeFileSync } from 'node:fs';

import { chromium } from '@playwright/test';

import { flatInitial, framedBoard, initial, logoMark, svg } from '../ui/art/drawings';
import { findChromium } from './chromium.mjs';

const inTheMiddle = (drawing: string, share: number) =>
  svg(100, 100, `<g transform="translate(${50 - 50 * share} ${50 - 50 * share}) scale(${share})">${drawing}</g>`);

const pictures = [
  // The system rounds the corners, and a picture with transparent ones is refused.
  { name: 'icon', size: 1024, markup: svg(100, 100, framedBoard(22.4, true) + initial) },
  // Phones may crop the outer third in any shape.
  { name: 'adaptive-icon', size: 1024, markup: inTheMiddle(initial, 0.64) },
  { name: 'adaptive-icon-monochrome', size: 1024, markup: inTheMiddle(flatInitial, 0.64) },
  { name: 'notification-icon', size: 96, markup: inTheMiddle(flatInitial, 1.2) },
  { name: 'splash', size: 512, markup: logoMark },
  { name: 'favicon', size: 96, markup: logoMark },
];

/** The logo of the printed timetable, which is inlined because that is a single file. */
const PRINT_LOGO = { size: 140, path: 'features/timetabling/printLogo.ts' };

async function render() {
  const browser = await chromium.launch({ executablePath: await findChromium() });
  const page = await browser.newPage();
  const draw = async (size: number, markup: string, path?: string) => {
    await page.setViewportSize({ width: size, height: size });
    await page.setContent(`<body style="margin:0">${markup}`);
    return page.screenshot({ path, omitBackground: true });
  };
  for (const { name, size, markup } of pictures) await draw(size, markup, `assets/${name}.png`);
  const logo = (await draw(PRINT_LOGO.size, logoMark)).toString('base64');
  const note = '// Made by scripts/renderArt.ts.';
  writeFileSync(PRINT_LOGO.path, `${note}\nexport const PRINT_LOGO_DATA_URI =\n  'data:image/png;base64,${logo}';\n`);
  await browser.close();
}

void render();
