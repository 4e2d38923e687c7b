import type { Client } from '@/lib/data/records';
import { personIn } from '@/lib/fala/person';
import { wordsOf } from '@/lib/fala/sentence';
import { addDays, type Day } from '@/lib/format/dates';
import { buyerOf } from '@/lib/negocio/dinheiro/buyer';

import { dayNumber, indexByAmount } from './amountIndex';
import type { Finder, Target } from './finder';
import { buyerId, type Payable, refOf } from './payableOf';
import { payablesOf } from './payables';
import type { ImportContext, PreviewLine } from './records';
import { withoutTheirBank } from './theirBank';

/** Without the client's name a payment must come within days; with it, within two months of what is owed. */
export const DAYS = 3;
export const DAYS_BY_NAME = 60;
/** Where nobody knows when something was noted as received, that was about when it came. */
const DAYS_AFTER_VISIT = 15;

/** What clients owe, and what they have paid already without a line that shows it. */
export const payablesFrom = (context: ImportContext, firstLine: Day): Payable[] =>
  payablesOf(context, addDays(firstLine, -DAYS_BY_NAME));

/** Finds the line that is as high as one of them. */
export function payableLinks(payables: readonly Payable[], people: readonly Client[]): Finder {
  const near = indexByAmount(
    payables.map((payable) => ({ payable, target: targetOf(payable) })),
    ({ payable }) => payable.amount,
    ({ payable }) => payable.day,
  );

  return ({ row, type }, offer) => {
    if (row.amount <= 0 || payables.length === 0) return;
    const day = dayNumber(row.date);
    const found = near(row.amount, day - DAYS_BY_NAME, day + DAYS);
    if (found.length === 0) return;
    const payers = payersIn(row.description, people);
    for (const { item, ...one } of found) {
      const { payable, target } = item;
      const days = day - one.day;
      const isNamed = payers.has(payable.clientId ?? '');
      // A husband may pay, or somebody the app doesn't know; another client pays for what is theirs.
      const isOthers = !isNamed && payers.size > 0 && payable.clientId !== null;
      // Savings that come back are nobody's payment.
      const isByChance = !isNamed && (type === 'transferencia' || Math.abs(days) > DAYS);
      const isUnsure = payable.isReceived && (isNamed ? !wasOpen(payable, row.date) : !payable.isNameless);
      if (isOthers || isByChance || isUnsure) continue;
      offer(target, likely(payable) + (isNamed ? 4 : 0) - Math.min(3, Math.abs(days)) / 2);
    }
  };
}

/** The clients whom a description names, by their ids. */
export const payersIn = (description: string, clients: readonly Client[]): ReadonlySet<string> => {
  const named = personIn(wordsOf(withoutTheirBank(description)), { clients, sure: true });
  return new Set(named?.value.map(({ id }) => id));
};

/** Clients, and buyers of gift cards who are none. */
export function peopleOf({ clients, gifts }: Pick<ImportContext, 'clients' | 'gifts'>): readonly Client[] {
  const strangers = gifts.filter((card) => card.buyer && !buyerOf(card, clients));
  if (strangers.length === 0) return clients;
  const nobody = { phone: '', service: '', avgValue: 0, frequencyDays: 0, notes: '' };
  return [
    ...clients,
    ...strangers.map((card) => ({
      ...nobody,
      id: buyerId(card),
      name: card.buyer!,
      createdAt: card.createdAt,
      updatedAt: card.updatedAt,
    })),
  ];
}

/** Whether money of a day can be what was noted: later money is for something else. */
const wasOpen = ({ day, notedOn, visitOn = day }: Payable, line: Day): boolean =>
  line <= (notedOn ? addDays(notedOn, DAYS) : addDays(visitOn > day ? visitOn : day, DAYS_AFTER_VISIT));

/** A Pix that the counter has noted is surer than a debt that happens to be as high. */
function likely({ kind, isReceived, isNameless }: Payable): number {
  if (isReceived) return isNameless ? 4.5 : 3.5;
  return kind === 'appt' ? 4 : 3.5;
}

const targetOf = (payable: Payable): Target => ({
  kind: payable.kind,
  ids: [payable.id],
  slots: [slotOf(payable)],
  pays: payable.pays,
  label: () => (payable.isReceived ? `${payable.label} · já recebido` : payable.label),
  becomes: earned(payable),
});

/** What no second line can settle: a deposit and the rest of a price, and each part that was noted, are paid apart. */
export const slotOf = ({ kind, id, isDeposit, isReceived, notedOn, amount }: Payable): string =>
  [refOf({ kind, id }), isDeposit && 'deposit', isReceived && notedOn && `${notedOn} ${amount}`]
    .filter(Boolean)
    .join(':');

/** What a line is that brought money of the business. */
export const earned = ({ kind }: Pick<Payable, 'kind'>) =>
  ({
    type: 'receita',
    category: kind === 'sale' ? 'Vendas' : 'Serviços',
    scope: 'negocio',
  }) satisfies Partial<PreviewLine>;
