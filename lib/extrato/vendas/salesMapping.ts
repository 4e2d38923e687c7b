import { cellOf } from '@/lib/format/columns';

import { norm } from '../leitura/text';
import type { ColumnMapping } from '../records';

import { isMethod } from './methodOf';

/** How providers name the columns of their reports, as normalised text. */
export const SALES_HEADERS = {
  payout:
    /data (de |do |da )?(pagamento|pagto|repasse|liberacao|recebimento|credito|deposito|previs)|previsao|prevista|liberado em|money_release_date|vencimento/,
  date: /^data( original)?( d[aeo])? ?(venda|trans(acao|\.)|operacao|origem|criacao|compra|pedido)|^hora da venda|^(data e hora|data\/hora|date_created|transaction_date)|^(data|dia)$/,
  net: /liquido|net_|net amount|recebivel|valor creditado|valor (a )?(receb|liberar)|^a receber|valor (do )?repasse/,
  fee: /^(taxa|desconto|custo)|tarifa|mdr|comissao|fee|taxas e tarifas|valor (da )?taxa/,
  gross:
    /bruto|valor (da |de )?(venda|transacao|total|original|cobrado)|^(valor|total|valor \(r\$\))$|gross|transaction_amount/,
  /** What the row pays of a sale, beside the amount of all of it. */
  grossOfPart: /^valor (bruto |original )?(da )?parcela/,
  method:
    /(forma|meio) (de )?pagamento|^meio - |modalidade|payment_type|payment_method|^tipo$|tipo (de )?(venda|transacao|pagamento)|^descricao tipo|^(produto|metodo)/,
  /** Which instalment a row pays out, in reports with a row for each. */
  part: /^((n\S* da )?parcela|parcela atual)$/,
  installments: /^(?!valor|taxa|tarifa|custo|desconto).*parcela|installments|qtd\.? parc/,
  status: /^status|^(?!data).*\bstatus$|situacao|estado/,
  id: /^(stone id|nsu(\/cv)?|operation_id|id|codigo|cod|autorizacao|referencia)$|^codigo (da )?(venda|transacao|operacao)$|^(id|codigo) da/,
  time: /^hora|horario/,
} satisfies Partial<Record<keyof ColumnMapping, RegExp>>;

/** Of several columns that fit, these say it more surely. "Tipo" may only say that a row is a sale. */
const SURELY: Partial<Record<Role, RegExp>> = {
  // What is due may be paid on another day.
  payout: /^(?!.*vencimento)/,
  // "Hora da venda" may have the day too.
  date: /^da/,
  net: /liquido/,
  // Others have its percentage.
  fee: /^valor .*(taxa|tarifa|mdr)/,
  method: /(forma|meio|tipo|metodo) (de )?pagamento/,
  installments: /^(n\S*|qtde?\.?|quantidade|total)( total)?( de)? parcelas$/,
};

/** Columns about the shop and its machine, which say nothing of a sale. */
const SHOP = /stonecode|estabelecimento|terminal|maquina|^loja$/;

type Table = readonly (readonly string[])[];
type Role = keyof typeof SALES_HEADERS;
const BEFORE_SHOP: Role[] = ['payout', 'date'];
const AFTER_SHOP: Role[] = [
  ...(['net', 'fee', 'grossOfPart', 'gross', 'method'] as const),
  ...(['part', 'installments', 'status', 'id', 'time'] as const),
];

/** Finds the columns of a card machine's report by its first row that names a date and an amount. */
export function guessSalesMapping(table: Table): ColumnMapping | null {
  for (const [header, row] of table.slice(0, 40).entries()) {
    const titles = row.map(norm);
    if (titles.filter(Boolean).length < 3) continue;
    const columns = columnsNamedIn(titles, table.slice(header + 1));
    const { date } = columns;
    if (date === undefined || (columns.net ?? columns.gross) === undefined) continue;
    return { ...columns, header, date, desc: [] };
  }
  return null;
}

function columnsNamedIn(titles: string[], rows: Table): Partial<Record<Role, number>> {
  const free = new Set(titles.keys());
  const found: Partial<Record<Role, number>> = {};
  const take = (role: Role): void => {
    const named = [...free].filter((column) => isNamed(titles[column]!, SALES_HEADERS[role]));
    const surely = named.filter((column) => SURELY[role] && isNamed(titles[column]!, SURELY[role]));
    const columns = [...surely, ...named];
    const column = role === 'method' ? mostMethods(columns, rows) : columns[0];
    if (column === undefined) return;
    found[role] = column;
    free.delete(column);
  };
  for (const role of BEFORE_SHOP) take(role);
  for (const [column, title] of titles.entries()) if (SHOP.test(title)) free.delete(column);
  for (const role of AFTER_SHOP) take(role);
  const { grossOfPart, ...whole } = found;
  return found.gross === undefined ? { ...whole, gross: grossOfPart } : found;
}

/** "Tipo de pagamento" may say how a sale was paid, or only when it is paid out. */
function mostMethods(columns: number[], rows: Table): number | undefined {
  const counts = columns.map(
    (column) => rows.slice(0, 40).filter((row) => isMethod(cellOf(row, column))).length,
  );
  return columns[counts.indexOf(Math.max(...counts))];
}

/** Some providers write "Valor_Bruto". */
const isNamed = (title: string, words: RegExp): boolean =>
  words.test(title) || words.test(title.replaceAll('_', ' '));
