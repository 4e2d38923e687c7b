import { qrSvgString } from '@/lib/cobrancas/qr';
import { fmtBR } from '@/lib/format/dates';
import { brl, roundCents } from '@/lib/format/money';
import { numStr } from '@/lib/format/numbers';
import { METHOD_LABEL, type Sale, type SaleItem } from '@/lib/loja/records';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';

import { Markup, markup } from './markup';
import { sheet, type Page } from './sheet';

export interface SaleReceipt {
  /** Names, where there are any. */
  store?: string | null;
  client?: string | null;
  seller?: string | null;
  /** The code by which a sale that is still open can be paid. */
  pix?: string | null;
}

/** In pixels of 3/4 of a point. */
const QR = 140;
/** A line of text in points. */
const LINE = 13;
/** About how many letters stand on it: across the paper, and beside the price. */
const ACROSS = 34;
const BESIDE = 24;

/** Paper of 80 mm in one piece: no printer can be told "as long as it has to be". */
export function receiptPage(sale: Sale, receipt: SaleReceipt): Page {
  const items = sale.items.map(({ name }) => linesFor(name, BESIDE) + LINE + 9);
  const rest = linesOf(sale, receipt).map(([label, value]) => linesFor(`${label}  ${value}`, ACROSS));
  const height =
    140 +
    linesFor(storeOf(receipt), BESIDE) * 1.3 +
    (sale.canceled ? 2.5 * LINE : 0) +
    (qrOf(sale, receipt) ? 0.75 * QR + 2 * LINE : 0);
  return { width: 227, height: Math.ceil([...items, ...rest].reduce((a, b) => a + b, height)), margin: 5 };
}

const linesFor = (text: string, letters: number): number => Math.ceil(text.length / letters) * LINE;

/** What the printer of a till gives: as narrow as its paper, and as long as it has to be. */
export function saleReceiptHtml(sale: Sale, receipt: SaleReceipt): string {
  const code = qrOf(sale, receipt);
  const { number, date, time, items, canceled } = sale;
  return sheet({
    page: receiptPage(sale, receipt),
    title: `Venda ${number}`,
    style: STYLE,
    body: markup`<h1>${storeOf(receipt)}</h1>
<p class="soft">Comprovante de venda nº ${number}<br>${fmtBR(date)} às ${time}</p>
${canceled && markup`<p class="canceled">VENDA CANCELADA</p>`}
<table>${items.map(itemRow)}</table>
${linesOf(sale, receipt).map(([label, value]) => markup`<p class="line${label === 'Total' && ' total'}"><span>${label}</span> <span>${value}</span></p>`)}
${code && markup`<p class="soft">${new Markup(qrSvgString(code, QR))}<br>Pague com Pix</p>`}
<p class="soft">Obrigado pela preferência!<br>Documento sem valor fiscal · gerado pelo app Velmora</p>`,
  });
}

const storeOf = ({ store }: SaleReceipt): string => store || 'Minha loja';

/** What was paid, how, and by whom. */
function linesOf(sale: Sale, { client, seller }: SaleReceipt): [label: string, value: string][] {
  const { subtotal, discount, total, method, paid } = sale;
  const { received, due } = soldMoney(sale);
  const isPart = received > 0 && due > 0;
  const handed = method === 'dinheiro' ? sale.received : null;
  const lines: [label: string, value?: string | false | null][] = [
    ['Subtotal', brl(subtotal)],
    ['Desconto', discount !== 0 && `− ${brl(discount)}`],
    ['Total', brl(total)],
    ['Pagamento', METHOD_LABEL[method] + (paid ? '' : ' (pendente)')],
    ['Já pago', isPart && brl(received)],
    ['Falta pagar', isPart && brl(due)],
    ['Recebido', handed ? brl(handed) : null],
    ['Troco', handed ? brl(sale.change ?? 0) : null],
    ['Cliente', client],
    ['Atendido por', seller],
  ];
  return lines.flatMap(([label, value]) => (value ? [[label, value]] : []));
}

const qrOf = ({ paid, canceled }: Sale, { pix }: SaleReceipt) => !paid && !canceled && pix;

const itemRow = ({ name, qty, price }: SaleItem): Markup =>
  markup`<tr><td>${name}<br><small>${numStr(qty)} × ${brl(price)}</small></td><td>${brl(roundCents(qty * price))}</td></tr>`;

const STYLE = `
body{font-size:9pt;line-height:1.4}
h1{font-size:11.25pt;font-weight:700;text-align:center}
.soft{margin-top:6pt;text-align:center}
.soft,small{font-size:8.25pt;color:var(--soft)}
.canceled{margin-top:8pt;border:1.5pt solid #B8141A;padding:4pt;text-align:center;font-weight:700;color:#B8141A}
table{width:100%;margin:8pt 0 6pt;border-collapse:collapse}
td{padding:4pt 0;border-bottom:.75pt dashed var(--line);vertical-align:top}
td+td{padding-left:8pt;text-align:right;white-space:nowrap}
.line{display:flex;justify-content:space-between;gap:12pt}
.line span+span{text-align:right}
.total{font-size:12pt;font-weight:700}`;
