import type { Content } from '@/lib/data/records';
import type { Told } from '@/lib/extrato/conciliacao/toldLine';
import type { FormRead } from '@/lib/form/read';
import { brToIso, isoToBr, isValidDate, type Day } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';
import { centsStr, moneyStr } from '@/lib/format/numbers';
import { fold } from '@/lib/format/search';

import { cardsNamed } from '../cartoes/namedCard';
import { OTHERS } from '../categories';
import { isCardPayment, isCardRefund, isNota } from '../entries';
import type { FinTransaction } from '../records';

/** An entry as it is typed. Ids are empty until something is chosen. */
export interface EntryForm extends Pick<FinTransaction, 'type' | 'description' | 'scope' | 'paid'> {
  amount: string;
  /** DD/MM/AAAA */
  date: string;
  /** Empty until it is chosen or guessed. */
  category: string;
  /** How an expense is paid. */
  source: 'account' | 'card';
  accountId: string;
  toAccountId: string;
  cardId: string;
  /** Over how many months a purchase is split. */
  parcels: string;
  note: string;
  /** What something sold has as the link of its invoice: see `isNota`. Empty for money. */
  notaOf: string;
}

/** What the address of the form may say of a new entry. */
export type EntryPrefill = {
  tipo?: string;
  /** With a decimal point. */
  valor?: string;
  desc?: string;
  data?: string;
  cat?: string;
  escopo?: string;
  /** The accounts that a transfer goes from and to. */
  de?: string;
  para?: string;
  /** The card of a purchase; any other value where it isn't known which. */
  cartao?: string;
  parcelas?: string;
  /** What a bank has written of it. */
  dito?: string;
  /** Who has filled it in: "nota" for an invoice of the business, anything else for a shared text. */
  sugestao?: string;
};

const TYPES = ['despesa', 'receita', 'transferencia'] as const;
const MOST_PARCELS = 48;

export function newForm(given: EntryPrefill, today: Day): EntryForm {
  const { valor = '', desc = '', data = '', cat = '', escopo, de = '', para = '', cartao = '' } = given;
  return {
    type: TYPES.find((type) => type === given.tipo) ?? 'despesa',
    amount: Number(valor) > 0 ? centsStr(Number(valor)) : '',
    description: desc,
    date: isoToBr(isValidDate(data) ? data : today),
    category: cat,
    source: cartao ? 'card' : 'account',
    accountId: de,
    toAccountId: para,
    cardId: cartao,
    parcels: given.parcelas || '1',
    scope: escopo === 'negocio' ? 'negocio' : 'pessoal',
    paid: true,
    note: '',
    notaOf: '',
  };
}

export const formOf = (entry: FinTransaction): EntryForm => ({
  type: entry.type,
  amount: moneyStr(entry.amount),
  description: entry.description,
  date: isoToBr(entry.date),
  category: entry.category ?? '',
  source: entry.cardId && !entry.accountId ? 'card' : 'account',
  accountId: entry.accountId ?? '',
  toAccountId: entry.toAccountId ?? '',
  cardId: entry.cardId ?? '',
  parcels: '1',
  scope: entry.scope,
  paid: entry.paid,
  note: entry.note ?? '',
  notaOf: isNota(entry) ? entry.matchRef! : '',
});

/** Which card is meant: by its id, or by a word of its name in what the bank has written beside the shop. */
export function cardMeant(
  { cartao, dito = '', desc = '' }: EntryPrefill,
  cards: readonly (readonly [id: string, name: string])[],
): string {
  const named = cardsNamed(
    fold(dito).replace(fold(desc), ''),
    cards.map(([id, name]) => ({ id, name })),
  );
  return cards.find(([id]) => id === cartao)?.[0] ?? named[0]?.id ?? '';
}

export const parcelsOf = ({ parcels }: Pick<EntryForm, 'parcels'>): number =>
  Math.min(Math.max(Number(parcels) || 1, 1), MOST_PARCELS);

/** Whether the money moves on a card: a purchase, or what a shop gave back on one. */
export const isOnCard = ({ type, source }: Pick<EntryForm, 'type' | 'source'>, edited?: FinTransaction) =>
  source === 'card' && (type === 'despesa' || (type === 'receita' && !!edited && isCardRefund(edited)));

/** What is told by it, which may settle something; null where the form itself says all. */
export function toldOf(form: EntryForm, { dito, desc }: EntryPrefill): Told | null {
  const amount = parseMoney(form.amount) ?? 0;
  const date = brToIso(form.date);
  const text = form.description.trim();
  const isSaid = form.type === 'transferencia' || isOnCard(form) || form.notaOf || !form.paid;
  if (isSaid || !text || !date || amount <= 0) return null;
  const isBanks = !!dito && text === desc;
  return { date, amount: form.type === 'receita' ? amount : -amount, text: isBanks ? dito : text, isBanks };
}

/** What the form writes into an entry. */
export type EntryFields = Omit<
  Content<FinTransaction>,
  'billId' | 'importId' | 'installment' | 'matchRef' | 'batchId'
> &
  Partial<Pick<FinTransaction, 'matchRef'>>;

/** What was typed. `edited` is the entry as it was, when there was one. */
export function readEntryForm(
  form: EntryForm,
  hasAccounts: boolean,
  edited?: FinTransaction,
): FormRead<EntryForm, EntryFields> {
  const { type, accountId, toAccountId, cardId, scope } = form;
  const amount = parseMoney(form.amount) ?? 0;
  const date = brToIso(form.date);
  const isTransfer = type === 'transferencia';
  const onCard = isOnCard(form, edited);
  const notaOf = type === 'receita' ? form.notaOf : '';
  if (amount <= 0) return { errors: { amount: 'Informe o valor.' } };
  if (!date) return { errors: { date: 'Data inválida (DD/MM/AAAA).' } };
  if (isTransfer && (!accountId || !toAccountId || accountId === toAccountId))
    return { errors: { toAccountId: 'Escolha a conta de origem e a de destino (diferentes).' } };
  if (onCard && !cardId) return { errors: { cardId: 'Escolha o cartão.' } };
  if (!onCard && !notaOf && hasAccounts && !accountId) return { errors: { accountId: 'Escolha a conta.' } };
  const paysInvoice = type === 'despesa' && !!edited && isCardPayment(edited);
  return {
    value: {
      date,
      amount,
      type,
      description: form.description.trim() || (isTransfer ? '' : form.category) || NAMELESS[type],
      category: isTransfer ? null : form.category || OTHERS,
      accountId: onCard ? null : accountId || null,
      toAccountId: isTransfer ? toAccountId : null,
      cardId: onCard || paysInvoice ? cardId : null,
      // Money between two accounts has moved, or there is no entry.
      paid: onCard || isTransfer || form.paid,
      scope,
      note: form.note.trim() || null,
      ...(notaOf
        ? { matchRef: notaOf, accountId: null, paid: true, scope: 'negocio' }
        : edited && isNota(edited) && { matchRef: null }),
    },
  };
}

const NAMELESS = { despesa: 'Despesa', receita: 'Receita', transferencia: 'Transferência' };
