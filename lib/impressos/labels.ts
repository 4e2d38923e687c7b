/*
 * Turns requests for labels into one A4 sheet. Each request is drawn once by `label` and repeated
 * for its copies, the labels of all requests run on in one grid, and `sheet` wraps the grid and
 * the style into a page. The limit per product holds here as well as in the counts, so a caller
 * that skips those is still held to it.
 */
import { cut } from '@/lib/format/cut';
import { brl } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import { labelCode } from '@/lib/loja/codes';
import type { Product } from '@/lib/loja/records';

import { barsSvg } from './barras/barsSvg';
import { Markup, markup } from './markup';
import { A4, sheet } from './sheet';

export interface LabelRequest {
  product: Product;
  /**
   * A whole number: `labelsHtml` bounds it but does not round it, and an array cannot have a
   * length of 2.5.
   */
  copies: number;
}

/** So many labels of one product at most. */
export const MOST_LABELS = 100;
const LONGEST_NAME = 40;

/** Price labels to cut out, in three columns. The title stands above them. */
export function labelsHtml(requests: readonly LabelRequest[], title = ''): string {
  // 150 copies become 100 and -3 become none. The title counts the labels after this, so it agrees
  // with the sheet.
  const labels = requests.flatMap(({ product, copies }) =>
    Array<Markup>(Math.min(MOST_LABELS, Math.max(0, copies))).fill(label(product)),
  );
  return sheet({
    title: 'Etiquetas',
    page: { ...A4, margin: 8 },
    style: STYLE,
    body: markup`${title && markup`<p class="title">${title} · ${counted(labels.length, 'etiqueta')}</p>`}
<div class="grid">
${labels}
</div>`,
  });
}

/**
 * Bars and printed code come from the same `labelCode`, so they cannot differ. The bars are
 * wrapped in `Markup`, or their tags would be escaped and printed as text.
 */
const label = (product: Product): Markup => markup`<div class="label">
<div class="name">${cut(product.name, LONGEST_NAME)}</div>
<div class="price">${brl(product.price)}</div>
${new Markup(barsSvg(labelCode(product)))}
<div class="code">${labelCode(product)}</div>
</div>`;

const STYLE = `
body{font-family:Arial,sans-serif;line-height:1.15}
.title{margin-bottom:2mm;font-size:8pt;color:var(--soft)}
.grid{display:grid;grid-template-columns:repeat(3,1fr);gap:3mm}
.label{display:flex;flex-direction:column;justify-content:space-between;height:30mm;min-width:0;padding:2.5mm;border:1px dashed #BBB;overflow:hidden;break-inside:avoid}
.name{font-size:9pt;font-weight:700;white-space:nowrap;overflow:hidden;text-overflow:ellipsis}
.price{font-size:12pt;font-weight:800}
.label svg{display:block;flex:none}
.code{font-size:7pt;letter-spacing:1px;text-align:center;white-space:nowrap}`;
