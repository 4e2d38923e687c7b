/*
 * Lays out an accountant's month as a printable page: business figures, sales by payment method,
 * MEI, personal totals and the list of entries. The sums arrive ready in `summary`; small helpers
 * turn them into `Line` values, and `table` turns those into rows. Entries are read by position,
 * with the third and sixth columns skipped, so a change of column order in the report must be
 * followed here. Sections without content come out as `false`, which `markup` is counted on to
 * leave blank.
 */
import { fmtBR, today } from '@/lib/format/dates';
import { unbrokenMoney } from '@/lib/format/money';
import type { AccountantReport, AccountantSummary } from '@/lib/negocio/contador/report';
import { leftOut } from '@/lib/negocio/contador/sheets';

import { markup, type Markup } from './markup';
import { A4, sheet, type Page } from './sheet';

/**
 * Limits the printed entries, not the count in the heading: 450 rows print 400 and the heading
 * tells both numbers, while exactly 400 print in full without the note.
 */
const MOST_ROWS = 400;

/** A month for the accountant, on paper. The caption names the month: "Março 2027". */
export function accountantHtml(
  { summary, rows }: AccountantReport,
  professional: string,
  caption: string,
  paper: Page = A4,
): string {
  // Pairs of method and amount, in the shape that `amountLine` takes, so they can be mapped
  // straight into lines.
  const methods = Object.entries(summary.byMethod);
  const isCut = rows.length > MOST_ROWS;
  return sheet({
    title: `Relatório ${caption}`,
    page: { ...paper, margin: MARGIN },
    style: STYLE,
    body: markup`<h1>Relatório mensal para o contador</h1>
<p class="soft">${professional} · ${caption} · gerado em ${fmtBR(today())}</p>
<h2>Negócio</h2>
${table(businessLines(summary))}
${methods.length > 0 && markup`<h2>Vendas por forma de pagamento</h2>\n${table(methods.map(amountLine))}`}
${summary.meiLimit > 0 && markup`<h2>MEI</h2>\n${table(meiLines(summary))}`}
<h2>Pessoal (pró-labore e gastos)</h2>
${table([
  amountLine(['Entradas pessoais', summary.personalIn]),
  amountLine(['Saídas pessoais', summary.personalOut]),
])}
<h2>Lançamentos (${rows.length}${isCut && `, primeiros ${MOST_ROWS} — lista completa no CSV`})</h2>
<table>
<thead><tr><th>Data</th><th>Área</th><th>Descrição</th><th>Categoria</th><th class="amount">Valor</th></tr></thead>
<tbody>
${rows.slice(0, MOST_ROWS).map((row) => {
  const [day, area, , description, category, , amount] = row;
  const said = [description, leftOut(row)].filter(Boolean).join(' · ');
  return markup`<tr><td>${day}</td><td>${area}</td>
<td>${said}</td><td>${category}</td><td class="amount">${unbrokenMoney(amount)}</td></tr>\n`;
})}</tbody>
</table>
<p class="soft end">Valores informados pelo próprio profissional no app Velmora. Não substitui escrituração contábil.</p>`,
  });
}

/**
 * One row of a figures table. The value is already text, because the use of the limit is a
 * percentage and the others are money.
 */
interface Line {
  label: string;
  value: string;
  isTotal?: boolean;
}

/**
 * Takes a pair rather than two arguments: `map` hands over the index as a second argument, which
 * is ignored here.
 */
const amountLine = ([label, amount]: [string, number]): Line => ({ label, value: unbrokenMoney(amount) });
/**
 * The minus sign is put in front as text, so the amount is expected to be positive: a cost of 80
 * reads "− R$ 80,00".
 */
const costLine = (label: string, amount: number): Line => ({ label, value: `− ${unbrokenMoney(amount)}` });
/**
 * Adds nothing up; it only marks for bold a figure worked out elsewhere. A new line above a total
 * does not change it.
 */
const total = (label: string, amount: number): Line => ({ ...amountLine([label, amount]), isTotal: true });

/**
 * The order reads as a sum: income, gross revenue, costs, result. Other income and open amounts
 * are left out at 0, whereas the fixed lines stay even when they are 0.
 */
function businessLines(month: AccountantSummary): Line[] {
  // Unpaid services and store credit share one line: 120 and 30 open read as 150.
  const open = month.servicesOpen + month.storeOpen;
  return [
    amountLine(['Serviços recebidos', month.services]),
    amountLine([`Vendas da loja (${month.salesCount})`, month.store]),
    ...(month.otherIncome !== 0 ? [amountLine(['Outras receitas do negócio', month.otherIncome])] : []),
    total('Receita bruta', month.revenue),
    costLine('Custo dos produtos vendidos', month.cogs),
    costLine('Despesas do negócio', month.expenses),
    total('Resultado', month.profit),
    ...(open !== 0 ? [amountLine(['A receber (serviços + fiado)', open])] : []),
  ];
}

/**
 * Used only when the yearly limit is above 0. The percentage is printed as it comes, without
 * rounding here.
 */
const meiLines = ({ ytd, meiLimit, meiPct, das }: AccountantSummary): Line[] => [
  amountLine(['Faturamento no ano até este mês', ytd]),
  amountLine(['Limite anual', meiLimit]),
  { label: 'Uso do limite', value: `${meiPct}%` },
  amountLine(['DAS pago no mês', das]),
];

/**
 * Serves the figures without a header; the entries have their own table with a `thead`, and the
 * style tells the two apart by it.
 */
const table = (lines: Line[]): Markup => markup`<table>
${lines.map(
  ({ label, value, isTotal }) =>
    markup`<tr class="${isTotal && 'total'}"><td>${label}</td><td class="amount">${value}</td></tr>\n`,
)}</table>`;

/** 28 pixels, in millimetres: around each page on paper, and around the text in a browser's window. */
const MARGIN = 7.4;

/**
 * `thead+tbody` reaches the entries alone, where date and area must not wrap. Rows are not split
 * between pages, and a heading is kept with what follows it. The 28px on screen match `MARGIN` on
 * paper.
 */
const STYLE = `
@media screen{body{margin:28px}html,body{height:auto}}
body{font-size:12px}
h1{font-size:20px;font-weight:700}
h2{margin:20px 0 6px;padding-bottom:3px;border-bottom:2px solid var(--accent);font-size:14px;font-weight:700;break-after:avoid}
table{width:100%;border-collapse:collapse}
th,td{padding:5px 8px 5px 0;border-bottom:1px solid var(--line);text-align:left;vertical-align:top}
th{padding-left:6px;background:#EEF2F2;font-size:11px}
thead+tbody td{padding-left:6px}
thead+tbody td:nth-child(-n+2){white-space:nowrap}
tr{break-inside:avoid}
.amount{padding-right:6px;text-align:right;white-space:nowrap}
.total{font-weight:700}
.soft{color:var(--soft)}
.end{margin-top:20px}`;
