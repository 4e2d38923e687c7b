import { anyOf } from '@/lib/format/anyOf';

import { FEE, GIVEN_BACK, INTEREST, INVOICE_CREDIT, INVOICE_PAID } from '../leitura/bankWords';
import { r2 } from '../leitura/text';

import type { AmountPiece } from './amounts';
import type { Entry } from './entry';
import type { Facts } from './facts';
import type { Reading } from './reading';

/** An amount as it is written: without a sign it is above zero. */
export const valueOf = ({ money: { v, sign } }: AmountPiece): number => (sign === -1 ? -v : v);

/**
 * Whether an amount without a sign is told by that: on an account it came in, where others have a minus; on an invoice it
 * is a purchase, where payments have a sign.
 */
export const writesSigns = (entries: readonly Entry[], isInvoice: boolean): boolean =>
  isInvoice
    ? entries.some(({ date, amount, label }) => date && amount?.money.sign && INVOICE_PAID.test(label))
    : entries.some(({ amounts }) => amounts.some(({ money, s }) => money.sign === -1 && !s.startsWith('(')));

/** A movement's amount: above zero it came in, below it went out. */
export function signedAmount(
  amount: AmountPiece,
  { balance, label }: Entry,
  { balances, section, hasSigns }: Reading,
  { kind, source }: Facts,
): number {
  const { v, sign, isSide } = amount.money;
  if (kind === 'cartao') {
    // A D or C means the same everywhere; any other sign tells payments and refunds from purchases.
    if (isSide) return sign * v;
    return sign !== 0 || (INVOICE_CREDIT.test(label) && !(hasSigns && INVOICE_PAID.test(label))) ? v : -v;
  }
  if (sign !== 0) return sign * v;
  const before = balances.at(-1);
  const change = balance && before ? r2(valueOf(balance) - before.value) : NaN;
  if (Math.abs(Math.abs(change) - v) < 0.011) return change < 0 ? -v : v;
  if (section !== 0) return section * v;
  // Recognisers lose a minus.
  if (hasSigns) return source === 'ocr' && OUT.test(label) && !IN.test(label) ? -v : v;
  return IN.test(label) ? v : -v;
}

const OUT = anyOf([
  FEE,
  /enviad|pagamento|pagto|pag |compra|saque|debito|deb\b|boleto|aplicacao|(transf|transferencia|pix) env|seguro/,
]);
const IN = anyOf([INTEREST, GIVEN_BACK, /recebid|credito|cred\b|deposito|salario|resgate|dev pix/]);
