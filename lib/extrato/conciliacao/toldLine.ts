import { uid } from '@/lib/data/ids';
import { stableUuid } from '@/lib/data/stableUuid';
import type { Day } from '@/lib/format/dates';
import { brl, roundCents } from '@/lib/format/money';
import { isCardPayment } from '@/lib/pessoal/entries';
import { cardUsage } from '@/lib/pessoal/invoices';
import type { FinCard } from '@/lib/pessoal/records';

import { norm } from '../leitura/text';
import type { StatementLine } from '../records';

import { withCash } from './match/cashDeposits';
import { matchAll } from './match/matchAll';
import type { Matching } from './match/matching';
import type { Sign } from './match/order';
import { paidCard } from './match/paidCard';
import type { ImportContext, PreviewLine } from './records';
import { guesser, TRANSFER } from './words/guess';
import { ownPlace } from './words/ownPlace';
import { isGiven, isTypedFor, typedGuess } from './words/typed';

/** Money that somebody tells of: typed into a form, or shared as the notice of a bank. */
export interface Told {
  date: Day;
  /** Below zero where it went out. */
  amount: number;
  text: string;
  /** Whether a bank has written the text. */
  isBanks?: boolean;
}

/** Told money as the line of a statement that it is: what it was, whose, and what it settles. */
export async function toldLine(
  { date, amount, text, isBanks = false }: Told,
  records: ImportContext,
): Promise<PreviewLine> {
  // What is late may be paid on any day.
  const bills = records.bills.map((bill) => (bill.nextDue < date ? { ...bill, nextDue: date } : bill));
  const context = { ...records, bills };
  const row = { key: uid(), date, amount, description: text };
  const { rules, ownNames, holder } = context;
  const guess = isBanks
    ? withCash(guesser(rules, ownNames.map(norm), norm(holder))(text, amount), row, context)
    : typedGuess(text, amount > 0);
  const line: PreviewLine = {
    ...{ i: 0, row, uuid: stableUuid(row.key), include: true },
    ...{ type: guess.type, category: guess.category, tag: guess.tag },
    scope: guess.scope ?? (guess.tag === 'das' ? 'negocio' : context.scope),
  };
  if (!isBanks && amount > 0 && isGiven(norm(text))) return line;
  const [told = line] = await matchAll([line], context, undefined, admitted(row, isBanks, context));
  return told;
}

/** What the line settles, in words; null where it stands for itself, which is nearly always. */
export function settledBy(line: PreviewLine, context: ImportContext): string | null {
  const { match, type, row } = line;
  if (match) return match.label;
  const invoice = invoiceOf(line, context);
  if (invoice) return invoice.open > 0 ? `Fatura: ${invoice.card.name}` : null;
  if (type !== 'transferencia') return null;
  const place = context.accounts.find(({ id }) => id === ownPlace(line, context));
  if (!place) return `${TRANSFER} entre suas contas`;
  return `${TRANSFER} ${row.amount > 0 ? 'vinda de' : 'para'} ${place.name}`;
}

/** What becomes of that. */
export function settlesText(line: PreviewLine, context: ImportContext): string {
  const { match, row } = line;
  if (match && isNoted(line)) return 'Já estava marcado: conta uma vez só.';
  if (match) return `Salvar marca como ${row.amount > 0 ? 'recebido' : 'paga'}.`;
  const more = roundCents(-row.amount - (invoiceOf(line, context)?.open ?? -row.amount));
  if (more > 0) return `Só isso está em aberto no cartão: ${brl(more)} contam como gasto.`;
  return `Não conta como ${row.amount > 0 ? 'receita' : 'gasto'}.`;
}

/** Whether it was noted as received or paid before: then the line only tells where the money went. */
const isNoted = ({ match, row }: PreviewLine): boolean =>
  match?.kind === 'paid' ? row.amount < 0 : match?.pays?.length === 0;

/** The card whose invoice the line pays, and what is open on it. */
export function invoiceOf(
  line: PreviewLine,
  context: ImportContext,
): { card: FinCard; open: number } | undefined {
  const card = paidCard(line, context);
  return card && { card, open: cardUsage(card, context.txs).used };
}

/** People name what they pay: to them an equal amount alone means nothing. Two equal purchases are two. */
const BY_NAME: ReadonlySet<Sign> = new Set([
  'noted of its client',
  'owed by its client',
  'noted, by a part of the name',
  'owed, by a part of the name',
  'part of a bill, by the name of who owes it',
]);

const admitted =
  (
    { description, amount }: StatementLine,
    isBanks: boolean,
    { bills, txs }: ImportContext,
  ): Matching['admits'] =>
  ({ kind, ids, pays }, sign) => {
    if (kind === 'transfer' || kind === 'expense') return false;
    if (kind === 'paid' && sign === 'part of a bill, by the name of who owes it') return true;
    // Two equal purchases are two, but a bill or an invoice is paid once, whoever of the house tells of it.
    const noted = kind === 'paid' ? txs.find(({ id }) => id === ids[0]) : undefined;
    const bill = bills.find(({ id }) => id === (noted ? noted.billId : kind === 'bill' && ids[0]));
    const name = bill?.name ?? (noted && isCardPayment(noted) ? noted.description : undefined);
    if (kind === 'paid' && !name) return false;
    // These keep no parts that would tell later what has paid them.
    if (pays?.length === 0 && kind === 'gift') return false;
    if (isBanks) return true;
    if (!sign) return !!pays?.length;
    return name ? isTypedFor(description, name, bill?.amount === -amount) : BY_NAME.has(sign);
  };
