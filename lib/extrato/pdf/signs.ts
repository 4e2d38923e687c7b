import { r2 } from '../leitura/text';

import type { AmountPiece, Money } from './amounts';
import type { Entry } from './entry';
import type { Facts } from './facts';
import type { Reading } from './reading';

/** An amount as it is written: without a sign it is above zero. */
export const valueOf = ({ money: { v, sign } }: AmountPiece): number => (sign === -1 ? -v : v);

/** What signs say in a document. */
export interface Signs {
  /** What goes out of an account has a minus, so that what has none comes in. */
  hasMinus: boolean;
  /** The sign of an invoice's purchases, which seldom have one. */
  owed: Money['sign'];
}

export function signsOf(entries: readonly Entry[]): Signs {
  const all = entries.flatMap(({ amounts }) => amounts);
  const purchases = entries.flatMap(({ date, amounts }) => (date ? amounts.slice(-1) : []));
  const signs = purchases.map(({ money }) => money.sign);
  const owed = signs.filter((sign) => sign === 1).length * 2 > signs.length ? 1 : -1;
  return {
    hasMinus: all.some(({ money, s }) => money.sign === -1 && !s.startsWith('(')),
    owed: signs.length < 3 || signs.includes(0) ? 0 : owed,
  };
}

/** A movement's amount: above zero it came in, below it went out. */
export function signedAmount(
  amount: AmountPiece,
  balance: AmountPiece | undefined,
  label: string,
  { balances, section }: Reading,
  { kind, source }: Facts,
  { hasMinus, owed }: Signs,
): number {
  const { v, sign, isSide } = amount.money;
  if (kind === 'cartao') {
    // A D or C means the same everywhere; any other sign tells payments and refunds from purchases.
    if (isSide) return sign * v;
    return (sign !== 0 && sign !== owed) || isPaidBack(label) ? v : -v;
  }
  if (sign !== 0) return sign * v;
  const before = balances.at(-1);
  const change = balance && before ? r2(valueOf(balance) - before.value) : NaN;
  if (Math.abs(Math.abs(change) - v) < 0.011) return change < 0 ? -v : v;
  if (section !== 0) return section * v;
  // Recognisers lose a minus.
  if (hasMinus) return source === 'ocr' && isOut(label) && !isIn(label) ? -v : v;
  return isIn(label) ? v : -v;
}

/** On an invoice: last month's was paid. */
export const isPayment = (label: string): boolean => /pagamento|pagto|pgto/.test(label);

const isPaidBack = (label: string): boolean =>
  isPayment(label) || /estorno|devolucao|reembolso|^credito\b/.test(label);

const isOut = (label: string): boolean =>
  /enviad|pagamento|pagto|pag |compra|saque|tarifa|debito|deb\b|boleto|aplicacao|transf env|transferencia env|pix env|seguro|anuidade|iof|juros/.test(
    label,
  );

const isIn = (label: string): boolean =>
  /recebid|credito|cred\b|deposito|salario|estorno|resgate|rendimento|rend pago|devolucao|dev pix|reembolso/.test(
    label,
  );
