// Draws the widgets as pictures, without a phone: node scripts/widgets.mjs [FOLDER]
// The two that the phone shows before one is placed go into assets, every other state of them into the folder.
import Module from 'node:module';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

import { chromium } from 'playwright-core';
import { createElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import { require as tsRequire } from 'tsx/cjs/api';

import { browser as chromiumPath } from './setup.mjs';

const FULL = { width: '100%', alignSelf: 'stretch' };

/** In place of the package that draws on the phone: the same boxes and texts for a browser. */
const views = {
  // CSS knows no match_parent, so it becomes 100% here, and flexGap turns into gap. Later spreads
  // win: a style's own flexDirection replaces the column, and FULL replaces its width.
  FlexWidget: ({ style, children }) =>
    createElement(
      'div',
      {
        style: {
          ...{ display: 'flex', flexDirection: 'column', alignItems: 'flex-start', boxSizing: 'border-box' },
          ...{ ...style, gap: style.flexGap, flexGap: undefined },
          ...(style.width === 'match_parent' && FULL),
          ...(style.height === 'match_parent' && { height: '100%' }),
        },
      },
      children,
    ),
  TextWidget: ({ text, style }) => {
    const oneLine = { overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap', flexShrink: 0 };
    // Comes after style, so that a full-width text takes the space its neighbours in a row leave.
    // With minWidth 0 it may become narrower than its words, which is when the ellipsis shows.
    const rest = style.width === 'match_parent' && { width: 'auto', flex: 1, minWidth: 0 };
    return createElement('div', { style: { ...oneLine, maxWidth: '100%', ...style, ...rest } }, text);
  },
};

const load = Module._load;
// Has to stand before the two tsRequire calls: while the widgets load, their import of this
// package is answered with views, and other names go on to the real loader.
Module._load = (name, ...rest) => (name === 'react-native-android-widget' ? views : load(name, ...rest));
const { HojeWidget } = tsRequire('../components/home/widgets/HojeWidget.tsx', import.meta.url);
const { AtalhosWidget } = tsRequire('../components/home/widgets/AtalhosWidget.tsx', import.meta.url);

const day = {
  ...{ date: '2027-03-08', dateLabel: 'seg 8/3', dark: false, updatedLabel: '09:40' },
  appts: [
    { time: '10:00', name: 'Ana', service: 'Corte e escova' },
    { time: '11:30', name: 'Bia', service: 'Manicure' },
    { time: '14:00', name: 'Dona Lúcia', service: 'Coloração' },
    { time: '16:00', name: 'Carla', service: 'Hidratação' },
  ],
  ...{ received: 'R$ 120,00', balance: 'R$ 2.480,50' },
};
const busy = {
  ...{ ...day, dark: true, appts: [...day.appts, ...day.appts] },
  ...{ bills: '2 contas vencem hoje · R$ 180,00 · 1 atrasada', reminder: '12:00 ligar para a Bia' },
};
/**
 * Drops the keys altogether: the widgets find no appointments and no sums, whereas the state vazio
 * has an empty list.
 */
const { appts: _, received: __, balance: ___, ...locked } = day;

/**
 * Each key is the start of a path: assets/widget becomes assets/widget-hoje.png and
 * assets/widget-atalhos.png.
 */
const pictures = { 'assets/widget': day };
const [folder] = process.argv.slice(2);
if (folder) {
  const states = {
    dados: day,
    cheio: busy,
    vazio: { ...day, appts: [] },
    protegido: locked,
    'sem-conta': null,
  };
  for (const [name, snapshot] of Object.entries(states)) pictures[join(folder, name)] = snapshot;
}

const browser = await chromium.launch({ executablePath: chromiumPath() });
const page = await browser.newPage({ deviceScaleFactor: 2 });
for (const [name, s] of Object.entries(pictures)) {
  // The state sem-conta is null, hence the fallback for dark. The fixed 10:30 lies between the
  // first two visits, so the pictures don't change with the real clock.
  const props = { s, dark: s?.dark ?? false, now: '10:30' };
  await draw(`${name}-hoje.png`, createElement(HojeWidget, props), 190);
  await draw(`${name}-atalhos.png`, createElement(AtalhosWidget, props), 92);
}
await browser.close();

async function draw(file, widget, height) {
  await page.setViewportSize({ width: 330, height });
  // The 100vh gives a widget's height of 100% something to be measured against.
  await page.setContent(
    `<style>body { margin: 0; height: 100vh; font-family: Roboto, sans-serif }</style>${renderToStaticMarkup(widget)}`,
  );
  // Assets are found from the place of this script, other paths from the working directory.
  const path = file.startsWith('assets') ? fileURLToPath(new URL(`../${file}`, import.meta.url)) : file;
  await page.screenshot({ path, omitBackground: true });
}
