import { PARTIES } from './parties';
import { norm } from './text';

/** What came in and what went out, as banks and people's own books call it. */
const CAME_IN = 'creditos?|entradas?|receitas?|recebimentos?|ganhos?';
const WENT_OUT = 'debitos?|saidas?|despesas?|gastos?';

/** How banks name the columns of a statement, as normalised text. */
export const STATEMENT_HEADERS = {
  date: /^(data|date|dt|dia)\b|^data[ _](do |da |de )?(lanc|mov|transacao|operacao|compra|ocorrencia)|release_date|^(created on|started date)$/,
  desc: /descri|^(?!cod).*historico|estabelecimento|transaction_type|detalh|identificacao|razao social|complement|^(memo|titulo|nome|tipo de transacao)|lancamento$|^(title|tipo|categoria)$/,
  /** After fees. */
  net: /^((valor|vlr\.?) )?liquido\b|^net( amount)?$/,
  amount: /^(valor|amount|quantia|vlr|montante|transaction_net_amount)\b/,
  credit: new RegExp(
    `^((valor|vlr\\.?) (d[aeo] )?)?(${CAME_IN}|cr)\\b|^net_credit|valor liquido creditado|^target amount`,
  ),
  debit: new RegExp(
    `^((valor|vlr\\.?) (d[aeo] )?)?(${WENT_OUT}|pagamentos|db)\\b|^net_debit|valor liquido debitado|^source amount`,
  ),
  /** Comes on top of what went out. */
  fee: /^(source )?fee( amount)?$/,
  currency: /^moeda$|currency$/,
  /** Says of each amount whether it came in or went out. */
  dc: new RegExp(
    `^(d/c|c/d|natureza( d[aeo] .*)?|cd|direction|tipo lancamento|(${CAME_IN}) ?/ ?(${WENT_OUT})|debito/credito|sinal|deb[/_ ]?cred|cred[/_ ]?deb)$`,
  ),
  id: /^(identificador|id|fitid|reference_id|documento|codigo|id da transacao|n[oº°]? ?doc.*|num(ero)? ?doc.*)$/,
  /** Whether it happened. */
  status: /^(status|state|estado|situacao)$/,
  /** "2/10", or for what is paid at once some word. */
  part: /^parcelas?$/,
  kind: /^(tipo|transacao|movimento|movimentacao|operacao)$/,
  payer: new RegExp(`^(origem ?/ ?destino|${PARTIES.payer}|source name)$`),
  payee: new RegExp(`^(origem ?/ ?destino|${PARTIES.payee}|target name)$`),
  /** Balances, amounts before fees or in another currency, and whose card it was. */
  skip: /saldo|balance|brut[oa]|us\$|dolar|moeda|cotacao|portador|cartao/,
};

/** Balances and totals among the movements; an overdue balance is a debt of its own, and "Totalpass" a shop. */
export function isBalance(description: string): boolean {
  const text = norm(description);
  return BALANCES.some((balance) => balance.test(text));
}

/** Whether a row of a list adds up those above it. */
export const isSum = (row: readonly string[]): boolean => isBalance(row.find(Boolean) ?? '');

const BALANCES = [
  /^(saldo\b(?! em atraso)|sdo\b|s a l d o|\w+_balance$)/,
  /^total($|[ :]+(r\$|geral|d[aeo]s?|em|para|fatura|creditos?|debitos?|entradas?|saidas?)\b)/,
  /^lancamentos (futuros|programados)/,
];

/** Says no more than the sign of an amount. */
export const isSide = (cell: string): boolean => SIDE.test(norm(cell));

const SIDE = new RegExp(`^([cd]|${CAME_IN}|${WENT_OUT}|in|out)$`);
