import { brandMarkSvg } from '@/lib/theme/brandMark';

import { markup, Markup } from './markup';
import { sheet, type Sheet } from './sheet';

/** The product's mark, for businesses without a logo of their own. */
export const LOGO = brandMarkSvg(44);

/** The small print of what could be taken for an invoice. */
export const NO_INVOICE = 'Documento gerado pelo app Velmora. Não substitui nota fiscal.';

/** What a business has at the head of its paper. */
export interface Letterhead {
  professional?: string | null;
  profession?: string | null;
  /** The business's own logo, as a data address. */
  logo?: string | null;
  /** "#" and six hexadecimal digits. */
  brand?: string | null;
}

export interface Letter extends Omit<Sheet, 'brand'> {
  from: Letterhead;
  /** Stands at the right of the head: what this is, and which one. */
  label: readonly [kind: string, which: string];
  smallPrint: string;
}

/**
 * A document with the business's name on it. What stands on it is written with `markup`, which escapes all that comes
 * from a record, and goes out through `shareHtml`:
 *
 *     const page = letter({
 *       page: A4,
 *       title: `Etiquetas ${shelf}`,
 *       from: useLetterhead(),
 *       label: ['Etiquetas', shelf],
 *       body: markup`<h2 class="headline">ETIQUETAS</h2><p class="box">${product.name}</p>`,
 *       smallPrint: NO_INVOICE,
 *     });
 *     await shareHtml(page, 'etiquetas', A4);
 *
 * It has looks for `.headline`, `.box` and tables, whose columns after the first hold numbers; `style` adds others, in
 * points. Head and small print are the same on all documents, and long tables go on over the pages.
 */
export function letter({
  from,
  label: [kind, which],
  smallPrint,
  style = '',
  body,
  ...rest
}: Letter): string {
  return sheet({
    ...rest,
    brand: from.brand,
    style: STYLE + style,
    body: markup`<div class="pages"><div>
<header>
${from.logo ? markup`<img src="${from.logo}" alt="">` : new Markup(LOGO)}
<div class="from"><h1>${nameOf(from)}</h1><p>${from.profession}</p></div>
<p class="label">${kind}<br><b>${which}</b></p>
</header>
<main>
${body}
</main>
</div><div class="room"></div></div>
<footer>${smallPrint}</footer>`,
  });
}

export const nameOf = ({ professional }: Letterhead): string => professional || 'Profissional';

const STYLE = `
@page{@bottom-right{content:counter(page)" / "counter(pages);font:7pt sans-serif;color:#5C686C}}
@page:first{@bottom-right{content:none}}
.pages{display:table;table-layout:fixed;width:100%;padding:0 .75pt}
.room{display:table-footer-group;break-inside:avoid}
.room::before{content:"";display:block;height:22pt}
header{display:flex;align-items:center;gap:10pt;padding-bottom:11pt;border-bottom:1.5pt solid}
header svg,header img{flex:none;height:33pt}
header img{max-width:110pt;object-fit:contain}
.from{flex:1;min-width:0}
.from h1{font-size:15pt;line-height:1.2;font-weight:700;letter-spacing:-.01em;text-wrap:balance}
.from p,.label{font-size:8.5pt;line-height:1.45;color:var(--soft)}
.label{flex:none;text-align:right}
.label b{font-size:11pt;color:var(--ink)}
main{padding-top:16pt}
footer{position:fixed;bottom:0;left:0;right:0;text-align:center;font-size:7pt;line-height:1.2;color:var(--soft)}
.headline{font-size:8.5pt;font-weight:700;letter-spacing:.16em;color:var(--accent)}
.headline span{font-size:10pt;letter-spacing:0}
.box{border:.75pt solid var(--line);border-radius:6pt;padding:9pt 12pt;break-inside:avoid}
table{width:100%;border-spacing:0}
th{padding:0 0 5pt;border-bottom:1pt solid var(--ink);text-align:left;font-size:7.5pt;font-weight:700;letter-spacing:.1em;color:var(--soft)}
td{padding:6.5pt 0;border-bottom:.5pt solid var(--line);vertical-align:top}
th:first-child{width:100%}
th+th,td+td{padding-left:18pt;text-align:right;white-space:nowrap}
tr{break-inside:avoid}`;
