import { isBalance } from '../leitura/headers';

import type { Entry } from './entry';

/** Whether a line names the columns of a table. */
export const isHeader = ({ amounts, text }: Pick<Entry, 'amounts' | 'text'>): boolean =>
  amounts.length === 0 && HEADER.test(text) && /\bdata\b/.test(text);

const HEADER = /valor|credito|debito|saldo|lancamento|historico|descricao/;

export const isNoMovement = (label: string, date: string | null): boolean =>
  isBalance(label) ||
  isTitle(label) ||
  /fatura (anterior|atual)|^a(te)?( \d|$)/.test(label) ||
  // A shop may be called so, but only a purchase has a date.
  (!date && /^total\b|^saidas futuras|entradas.*saidas/.test(label));

export const isTitle = (label: string): boolean =>
  /^(subtotal|resumo|limite|lancamentos futuros|aviso|pagina|consultas|proxima fatura|pagamento minimo|(data|valor|historico|descricao|cet)\b)/.test(
    label,
  );

/** Whether words without an amount may belong to the movement above. */
export const goesOn = (label: string): boolean =>
  label !== '' && label.length < 80 && !label.endsWith(':') && !isTitle(label);
