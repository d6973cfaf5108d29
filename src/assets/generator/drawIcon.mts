// Draws the application's icon in the forms that phones and browsers ask for, and the picture of its launch.
import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { findBrowser } from '../../../scripts/browser.mjs';
import { mark } from '../pictures/mark.ts';
import { bar } from '../pictures/picture.ts';

const [ground, light] = ['#2f4858', '#f2a541'];

interface Look {
  /** How much of the square's height the mark takes. */
  share: number;
  color: string;
  light?: string;
  ground?: string;
}

const draw = ({ share, color, light, ground }: Look) => {
  const side = 2 * Math.round(112 / share);
  const start = 128 - side / 2;
  const shapes = [
    { color: ground, outline: bar(start, start, side, side) },
    { color: light, outline: mark.light },
    { color, outline: mark.buildings },
  ];
  const drawn = shapes.map(({ color, outline }) => (color ? `  <path fill="${color}" d="${outline}" />\n` : ''));
  const frame = `${start} ${start} ${side} ${side}`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${frame}">\n  <title>Bright Lane</title>\n${drawn.join('')}</svg>\n`;
};

const icon = draw({ share: 0.6, color: '#fff', light, ground });
writeFileSync(fileURLToPath(new URL('../../../public/icon.svg', import.meta.url)), icon);

const pictures = {
  icon,
  // Android cuts a shape of its own from the middle, and draws the one-coloured form in the phone's colours.
  foreground: draw({ share: 0.43, color: '#fff', light }),
  monochrome: draw({ share: 0.43, color: '#fff' }),
  notification: draw({ share: 0.92, color: '#fff' }), // Android shows it small, and cuts nothing off
  launch: draw({ share: 224 / 256, color: ground }), // as the first page shows it
};
const browser = await chromium.launch(findBrowser());
const page = await browser.newPage({ viewport: { width: 1024, height: 1024 } });
for (const [name, picture] of Object.entries(pictures)) {
  await page.setContent(`<body style="margin: 0">${picture}`);
  const path = fileURLToPath(new URL(`../application/${name}.png`, import.meta.url));
  await page.screenshot({ path, omitBackground: true });
}
await browser.close();
