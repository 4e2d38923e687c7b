import { anyOf } from '@/lib/format/anyOf';

import { isBalance } from '../leitura/headers';

/** What a line of a document is. */
export type Kind =
  /** Names the columns of a table. */
  | 'columns'
  /** What came in or went out in all, above the movements of that side. */
  | 'side'
  | 'balance'
  /** Stands above the movements of its day. */
  | 'day'
  /** Amounts that are nobody's, such as a balance without a word. */
  | 'figures'
  /** A total, a title, what is only expected. */
  | 'other'
  | 'movement'
  /** May belong to a movement above or below. */
  | 'words';

/** What its kind is told by. */
interface Line {
  amounts: readonly unknown[];
  /** The movement's own. */
  amount?: unknown;
  text: string;
  label: string;
  date: string | null;
  description: string;
}

export function kindOf({ amounts, amount, text, label, date, description }: Line): Kind {
  if (isHeader({ amounts, text })) return 'columns';
  if (SIDE.test(label)) return 'side';
  if (BALANCE.test(label)) return 'balance';
  if (amounts.length > 0 && !amount) return 'figures';
  if (!amount && date && (!description || DAY.test(label))) return 'day';
  if (isBalance(label) || OTHER.test(label) || (!date && DAYLESS.test(label))) return 'other';
  return amount ? 'movement' : 'words';
}

/** Whether a line names the columns of a table. */
export const isHeader = ({ amounts, text }: Pick<Line, 'amounts' | 'text'>): boolean =>
  amounts.length === 0 && HEADER.test(text) && /\bdata\b/.test(text);

const HEADER = /valor|credito|debito|saldo|lancamento|historico|descricao/;
const SIDE = /^total de (entradas|saidas)/;
const BALANCE = /^(saldo|s a l d o)\b/;

export const WEEKDAY = '(?:segunda|ter[cç]a|quarta|quinta|sexta|s[aá]bado|domingo)(?:-feira)?';
/** Beside a day that is a title. */
const DAY = new RegExp(String.raw`^\W*(valor|${WEEKDAY})$`);

const TITLE =
  /^(subtotal|resumo|limite|aviso|pagina|consultas|proxima fatura|pagamento minimo|(data|valor|historico|descricao|cet)\b)/;
const OTHER = anyOf([TITLE, /fatura (anterior|atual)|^a(te)?( \d|$)|^brl$|^disponivel para/]);
/** A shop may be called so, but only a purchase has a date. */
const DAYLESS = /^total\b|^totalizadores|^saidas futuras|entradas.*saidas|\bprevist[oa]s?\b/;

/** Whether words without an amount may belong to the movement above. */
export const goesOn = (label: string): boolean =>
  label !== '' && label.length < 80 && !label.endsWith(':') && !TITLE.test(label) && !SECTION.test(label);

/** Stands between movements, not below one. */
export const SECTION =
  /^(total|lancamentos|movimentacoes|compras|parcelamentos?|transacoes|operacoes|despesas|pagamentos|cartao(?! de)|encargos e tarifas|formas de pagamento)\b|\bcartao \d{4}\b|x{4}/;
