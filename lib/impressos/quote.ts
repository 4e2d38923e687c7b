/*
 * Lays out a quote as a letter: whom it is for, a table of its items, the sum, and boxes for notes
 * and online acceptance. Line totals and subtotal are worked out from the items by the shared
 * helpers, while the total is taken from the record. Parts without a value are left out.
 */
import { lineTotal, subtotal } from '@/lib/cobrancas/orcamentos/quotes';
import type { Quote } from '@/lib/cobrancas/orcamentos/records';
import { fmtBR, iso } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';

import { letter, NO_INVOICE, type Letterhead } from './letter';
import { markup } from './markup';
import { A4 } from './sheet';

interface Options extends Letterhead {
  /** Where the client accepts it. */
  link?: string;
}

/**
 * A quote without a client's name is addressed to "Cliente", while its title just ends after
 * "Orçamento". The discount is compared with 0 because `discount && …` would yield the 0 itself,
 * which `markup` prints.
 */
export function quoteHtml(quote: Quote, { link, ...from }: Options): string {
  const { clientName, clientPhone, title, items, discount, total, validUntil, notes, createdAt } = quote;
  return letter({
    page: A4,
    title: `Orçamento ${clientName ?? ''}`,
    from,
    label: ['Orçamento', fmtBR(iso(new Date(createdAt)))],
    smallPrint: NO_INVOICE,
    style: STYLE,
    body: markup`<h2 class="headline">ORÇAMENTO${title && markup`<span> · ${title}</span>`}</h2>
<p class="to">Para <b>${clientName || 'Cliente'}</b>${clientPhone && ` · ${clientPhone}`}${validUntil && ` · válido até ${fmtBR(validUntil)}`}</p>
<table>
<thead><tr><th>ITEM</th><th>QTD</th><th>VALOR</th><th>SUBTOTAL</th></tr></thead>
<tbody>${items.map(
      (item) =>
        markup`<tr><td>${item.desc}</td><td>${item.qty}</td><td>${brl(item.price)}</td><td>${brl(lineTotal(item))}</td></tr>`,
    )}</tbody>
</table>
<div class="sum">
${discount !== 0 && markup`<p>Subtotal ${brl(subtotal(items))} · desconto − ${brl(discount)}</p>`}
<p class="total">${brl(total)}</p>
</div>
${notes && markup`<p class="box notes">${notes}</p>`}
${link && markup`<p class="box">Aceite online: <a href="${link}">${link}</a></p>`}`,
  });
}

/**
 * `pre-line` keeps the line breaks typed in the notes. The gap between boxes applies when notes
 * and link are both there.
 */
const STYLE = `
.to{margin:5pt 0 18pt;color:var(--soft)}
.to b{color:var(--ink)}
.sum{margin:12pt 0 22pt;text-align:right;color:var(--soft);break-inside:avoid}
.total{font-size:28pt;line-height:1.3;font-weight:700;letter-spacing:-.02em;color:var(--ink)}
.notes{white-space:pre-line}
.box+.box{margin-top:8pt}
a{color:inherit;font-weight:700;text-decoration:none}`;
