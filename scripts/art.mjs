// Draws the app's icon files from the brand mark: node scripts/art.mjs
import { fileURLToPath } from 'node:url';

import { chromium } from 'playwright-core';
import { tsImport } from 'tsx/esm/api';

import { browser as chromiumPath } from './setup.mjs';

const { BRAND_MARK, brandMarkSvg } = await tsImport('../lib/theme/brandMark.ts', import.meta.url);

const FILES = [
  { name: 'icon', size: 1024, mark: 1024, ground: BRAND_MARK.onLight.tile },
  // Launchers show the middle two thirds, on a ground of their own; the rest is room for masks and movement.
  { name: 'adaptive-icon', size: 1024, mark: 683, style: 'rect { display: none }' },
  { name: 'splash-icon', size: 512, mark: 512 },
  // Android draws the shape alone, in the colour that app.json names.
  { name: 'notification-icon', size: 96, mark: 144, style: 'rect { display: none } path { stroke: white }' },
  { name: 'favicon', size: 48, mark: 48 },
];

const browser = await chromium.launch({ executablePath: chromiumPath() });
const page = await browser.newPage();
for (const { name, size, mark, ground = 'transparent', style = '' } of FILES) {
  await page.setViewportSize({ width: size, height: size });
  await page.setContent(
    `<style>body { margin: 0; height: 100vh; display: grid; place-content: center; background: ${ground} } ${style}</style>` +
      brandMarkSvg(mark),
  );
  await page.screenshot({
    path: fileURLToPath(new URL(`../assets/${name}.png`, import.meta.url)),
    omitBackground: true,
  });
}
await browser.close();
