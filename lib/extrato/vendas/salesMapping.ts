import { norm } from '../leitura/text';
import type { ColumnMapping } from '../records';

/** How providers name the columns of their reports, as normalised text. */
export const SALES_HEADERS = {
  payout:
    /data (de |do |da )?(pagamento|repasse|liberacao|recebimento|credito|previs)|previsao|prevista|liberado em|money_release_date|vencimento/,
  date: /^data( d[aeo])? ?(venda|transacao|operacao|origem|criacao|compra)|^(data e hora|data\/hora|date_created)|^(data|dia)$/,
  net: /liquido|net_|net amount|recebivel|valor creditado|valor (a )?(receb|liberar)|valor (do )?repasse/,
  fee: /^(taxa|desconto|custo)|tarifa|mdr|comissao|fee|taxas e tarifas|valor (da )?taxa/,
  gross:
    /bruto|valor (da |de )?(venda|transacao|total|original|cobrado)|^(valor|total|valor \(r\$\))$|gross|transaction_amount/,
  method:
    /(forma|meio) (de )?pagamento|^meio - |modalidade|payment_type|payment_method|^tipo$|tipo (de )?(venda|transacao|pagamento)|^(produto|metodo)/,
  /** Which instalment a row pays out, in reports with a row for each. */
  part: /^(n\S* da )?parcela$/,
  installments: /^(?!valor).*parcela|installments|qtd\.? parc/,
  status: /^status|^(?!data).*\bstatus$|situacao|estado/,
  id: /^(stone id|nsu(\/cv)?|operation_id|id|codigo|cod|autorizacao|referencia)$|^codigo (da )?(venda|transacao|operacao)$|^(id|codigo) da/,
  time: /^hora|horario/,
} satisfies Partial<Record<keyof ColumnMapping, RegExp>>;

/** What such a row pays, beside the amount of the whole sale. */
const GROSS_OF_PART = /^valor (bruto )?(da )?parcela/;

/** Says how a sale was paid more surely than "Tipo", which may only say that it was one. */
const PAID_BY = /(forma|meio|tipo) (de )?pagamento/;

/** Columns about the shop and its machine, which say nothing of a sale. */
const SHOP = /stonecode|estabelecimento|terminal|maquina|^loja$/;

type Role = keyof typeof SALES_HEADERS;
const BEFORE_SHOP: Role[] = ['payout', 'date'];
const AFTER_SHOP: Role[] = ['net', 'fee', 'gross', 'method', 'part', 'installments', 'status', 'id', 'time'];

/** Finds the columns of a card machine's report by its first row that names a date and an amount. */
export function guessSalesMapping(table: readonly (readonly string[])[]): ColumnMapping | null {
  for (const [header, row] of table.slice(0, 40).entries()) {
    const titles = row.map(norm);
    if (titles.filter(Boolean).length < 3) continue;
    const columns = columnsNamedIn(titles);
    const { date } = columns;
    if (date === undefined || (columns.net === undefined && columns.gross === undefined)) continue;
    return { ...columns, header, date, desc: [] };
  }
  return null;
}

function columnsNamedIn(titles: string[]): Partial<Record<Role, number>> {
  const free = new Set(titles.keys());
  const found: Partial<Record<Role, number>> = {};
  const take = (role: Role, words: RegExp = SALES_HEADERS[role]): void => {
    const column = found[role] ?? [...free].find((place) => isNamed(titles[place]!, words));
    if (column === undefined) return;
    found[role] = column;
    free.delete(column);
  };
  for (const role of BEFORE_SHOP) take(role);
  for (const [column, title] of titles.entries()) if (SHOP.test(title)) free.delete(column);
  if (titles.some((title) => SALES_HEADERS.part.test(title))) take('gross', GROSS_OF_PART);
  take('method', PAID_BY);
  for (const role of AFTER_SHOP) take(role);
  return found;
}

/** Some providers write "Valor_Bruto". */
const isNamed = (title: string, words: RegExp): boolean =>
  words.test(title) || words.test(title.replaceAll('_', ' '));
