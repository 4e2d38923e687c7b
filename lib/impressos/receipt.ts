import { qrSvgString } from '@/lib/cobrancas/qr';
import { fmtBR, today, type Day, type Time } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';

import { extenso } from './extenso';
import { letter, nameOf, NO_INVOICE, type Letterhead } from './letter';
import { Markup, markup } from './markup';
import { A5 } from './sheet';

export interface ReceiptData extends Letterhead {
  number: string;
  client: string;
  phone?: string;
  service: string;
  /** In reais. */
  value: number;
  date: Day;
  time: Time;
  /** DD/MM/AAAA; today when absent. */
  paidAt?: string;
  /** False makes it a charge. */
  paid?: boolean;
  /** The code by which a charge can be paid, and whom the bank then names. */
  pix?: string | null;
  pixRecipient?: string;
  /** Where the code can be paid by a tap: on a phone nobody reads a code from its own screen. */
  payLink?: string;
}

/** The receipt for a paid visit, or the charge for one that is not. */
export function receiptHtml(data: ReceiptData): string {
  const { number, client, phone, service, value, date, time, paidAt = fmtBR(today()), paid = true } = data;
  const rows: [string, string | undefined][] = [
    ['Cliente', client],
    ['Telefone', phone],
    ['Serviço', service],
    ['Data do atendimento', `${fmtBR(date)} · ${time}`],
    ['Emitido em', paidAt],
  ];
  return letter({
    page: A5,
    title: `Recibo ${number}`,
    from: data,
    label: [paid ? 'Recibo nº' : 'Cobrança nº', number],
    smallPrint: NO_INVOICE,
    style: STYLE,
    body: markup`<h2 class="headline">${paid ? 'RECIBO' : 'COBRANÇA'}</h2>
<p class="amount">${brl(value)} <span class="${paid ? 'paid' : 'open'}">${paid ? 'PAGO' : 'PENDENTE'}</span></p>
<p class="statement">${statement(data, paid)}</p>
${!paid && data.pix ? pixBox(data.pix, data) : null}
<dl class="box">
${rows.map(([label, text]) => (text || label !== 'Telefone' ? markup`<div><dt>${label}</dt> <dd>${text}</dd></div>` : markup``))}
</dl>
${paid && markup`<p class="signature">${nameOf(data)}</p>`}`,
  });
}

function statement({ client, service, value, date, time }: ReceiptData, paid: boolean): Markup {
  const amount = markup`<b>${brl(value)}</b> (${extenso(value)})`;
  const when = `${fmtBR(date)} às ${time}`;
  return paid
    ? markup`Recebi de <b>${client}</b> a importância de ${amount}, referente a <b>${service}</b> realizado em ${when}.`
    : markup`Valor de ${amount} referente a <b>${service}</b> de ${when}, para <b>${client}</b>.`;
}

const pixBox = (
  code: string,
  { pixRecipient: recipient, payLink }: ReceiptData,
): Markup => markup`<div class="pix">
${new Markup(qrSvgString(code, 150))}
<div><h3>Pague com Pix</h3>
<p>Abra o app do seu banco, escolha Pix &gt; Ler QR Code${recipient && markup` · Recebedor: <b>${recipient}</b>`}.<br>Ou use o Pix copia e cola:</p>
<p class="code">${codeLines(code).map((line) => markup`${line}<br>`)}</p>
${payLink && markup`<p><a href="${payLink}">Abrir a página de pagamento</a></p>`}</div>
</div>`;

/** Fits beside the QR code in the widest letters. */
const LINE = 38;

/**
 * A PDF loses the blanks at the end of a line, and takes a "-" there for a divided word. The code is worth nothing then:
 * no line ends with either, or begins with a blank.
 */
const codeLines = (code: string): string[] =>
  code.match(new RegExp(`.{1,${LINE}}(?<=[^\\s-])(?=\\S|$)`, 'g')) ?? [];

const STYLE = `
.amount{display:flex;align-items:center;gap:12pt;margin-top:2pt;font-size:30pt;line-height:1.25;font-weight:700;letter-spacing:-.02em}
.amount span{border:1.25pt solid;border-radius:4pt;padding:3pt 7pt;font-size:8.5pt;line-height:1.2;letter-spacing:.12em}
.paid{color:#0A7A4B}
.open{color:#9A5B00}
.statement{text-wrap:pretty;margin:8pt 0 14pt;font-size:10.5pt;line-height:1.6}
.pix{display:flex;align-items:center;gap:12pt;margin-bottom:12pt;border:1.25pt solid var(--accent);border-radius:8pt;padding:6pt 12pt 6pt 6pt;break-inside:avoid}
.pix svg{flex:none}
.pix h3{margin:0 0 3pt;font-size:12pt;color:var(--accent)}
.pix p{font-size:8pt;color:var(--soft)}
.pix .code{margin-top:4pt;font-size:6.5pt;line-height:1.4;white-space:pre}
.pix a{color:var(--accent);font-weight:700}
dl.box{padding-block:3pt}
dl div{display:flex;justify-content:space-between;gap:16pt;padding:5pt 0;font-size:9.5pt}
dl div+div{border-top:.5pt solid var(--line)}
dt{flex:none;color:var(--soft)}
dd{text-align:right;font-weight:700}
.signature{break-before:avoid;width:70%;margin:44pt auto 0;border-top:.75pt solid;padding-top:5pt;text-align:center;font-size:9pt;break-inside:avoid}`;
