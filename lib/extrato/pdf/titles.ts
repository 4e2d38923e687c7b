import { isBalance } from '../leitura/headers';

/** Whether a line names the columns of a table. */
export const isHeader = ({ amounts, text }: { amounts: readonly unknown[]; text: string }): boolean =>
  amounts.length === 0 && HEADER.test(text) && /\bdata\b/.test(text);

const HEADER = /valor|credito|debito|saldo|lancamento|historico|descricao/;

export const isNoMovement = (label: string, date: string | null): boolean =>
  isSum(label, date) ||
  /^a(te)?( \d|$)|^brl$|^disponivel para/.test(label) ||
  (!date && /^totalizadores|^saidas futuras|entradas.*saidas|\bprevist[oa]s?\b/.test(label));

/** These were told from movements when keys were first made. */
export const isSum = (label: string, date: string | null): boolean =>
  isBalance(label) ||
  TITLE.test(label) ||
  /fatura (anterior|atual)/.test(label) ||
  // A shop may be called so, but only a purchase has a date.
  (!date && /^total\b/.test(label));

const TITLE =
  /^(subtotal|resumo|limite|aviso|pagina|consultas|proxima fatura|pagamento minimo|(data|valor|historico|descricao|cet)\b)/;

/** Whether words without an amount may belong to the movement above. */
export const goesOn = (label: string): boolean =>
  label !== '' && label.length < 80 && !label.endsWith(':') && !TITLE.test(label);

/** Stands between movements, not below one. */
export const SECTION =
  /^(total|lancamentos|movimentacoes|compras|parcelamentos?|transacoes|operacoes|despesas|pagamentos|cartao(?! de)|encargos e tarifas|formas de pagamento)\b|\bcartao \d{4}\b|x{4}/;

export const WEEKDAY = '(?:segunda|ter[cç]a|quarta|quinta|sexta|s[aá]bado|domingo)(?:-feira)?';
