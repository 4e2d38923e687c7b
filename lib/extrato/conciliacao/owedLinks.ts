/*
 * Offers incoming lines to the visits and sales that clients have still to pay. Both are brought
 * to one shape and indexed by amount, once all together and once for each first name. A line is
 * looked up by the names in its description over a wide span of days, then by its amount alone
 * over a narrow one.
 */
import { amountDue } from '@/lib/cobrancas/deposit';
import { groupBy } from '@/lib/data/groupBy';
import type { Day } from '@/lib/format/dates';

import type { ImportContext } from '../records';

import { dayNumber, indexByAmount, type AmountIndex } from './amountIndex';
import type { Finder, Target } from './matchAll';
import { clientFinder, hasName, nameWords, wordsIn } from './nameIn';

/** What a client owes for a visit or a sale. */
interface Owed extends Target {
  amount: number;
  date: Day;
  /**
   * Null for a sale without a client: only its amount can find it, and only for a line that names
   * no known client.
   */
  clientId: string | null;
  /** Of the client's name. */
  name: readonly string[];
}

/** Without the client's name a payment must come within days; with it, within two months. */
const DAYS = 3;
const DAYS_BY_NAME = 60;

/** Visits that were done, and sales, that a client has still to pay. */
export function owedLinks(context: ImportContext): Finder {
  const owed = [...owedVisits(context), ...owedSales(context)];
  const near = byAmount(owed);
  // "Maria Souza" is kept under her first name, so a line searches only the debts whose first name
  // it contains.
  const named = new Map(
    [...groupBy(owed, ({ name }) => name[0])].map(([first, all]) => [first, byAmount(all)]),
  );

  const clientsIn = clientFinder(context.clients);

  return ({ row, type }, offer) => {
    if (row.amount <= 0 || owed.length === 0) return;
    const day = dayNumber(row.date);
    // A visit two days off scores 4 + 4 - 1 = 7 by name and 3 by amount. Distance costs 1.5 at
    // most, so even a sale found by name, with 6 or more, beats the 4 that an amount alone can
    // reach.
    const offerOne = (target: Target, days: number, bonus: number) =>
      offer(target, (target.kind === 'appt' ? 4 : 3.5) + bonus - Math.min(3, Math.abs(days)) / 2);

    const words = wordsIn(row.description);
    for (const word of words) {
      // The first name only opens the group; `hasName` wants another name too, or a single one of
      // four letters or more. A client noted just as "Ana" is therefore found by amount only.
      for (const one of named.get(word)?.(row.amount, day - DAYS_BY_NAME, day + DAYS) ?? [])
        if (hasName(words, one.item.name)) offerOne(one.item, day - one.day, 4);
    }
    // Savings that come back are nobody's payment.
    if (type === 'transferencia') return;
    const found = near(row.amount, day - DAYS, day + DAYS);
    if (found.length === 0) return;
    // A husband may pay, or somebody the app doesn't know; another client pays for what is theirs.
    const payers = clientsIn(words);
    // One that was offered by name may come again here with less; the higher offer is handed out
    // first, and the lower then finds the line linked or the record taken.
    for (const { item, ...one } of found)
      if (payers.size === 0 || payers.has(item.clientId ?? '')) offerOne(item, day - one.day, 0);
  };
}

const byAmount = (owed: readonly Owed[]): AmountIndex<Owed> =>
  indexByAmount(
    owed,
    ({ amount }) => amount,
    ({ date }) => date,
  );

function owedVisits({ appts, clients }: ImportContext): Owed[] {
  const nameOf = new Map(clients.map(({ id, name }) => [id, name]));
  return appts
    .filter(({ sample, status, payment }) => !sample && status === 'Realizado' && payment === 'Pendente')
    .map((visit) => {
      // A visit whose client is gone has no name words, so it is found by amount only and labelled
      // "cliente".
      const name = nameOf.get(visit.clientId) ?? '';
      return {
        kind: 'appt',
        ids: [visit.id],
        label: () => `Recebimento de ${name || 'cliente'} · ${visit.service}`,
        becomes: { type: 'receita', category: 'Serviços', scope: 'negocio' },
        amount: amountDue(visit),
        date: visit.date,
        clientId: visit.clientId,
        name: nameWords(name),
      };
    });
}

function owedSales({ sales, clients }: ImportContext): Owed[] {
  const nameOf = new Map(clients.map(({ id, name }) => [id, name]));
  return sales
    .filter(({ paid, canceled }) => !paid && !canceled)
    .map(({ id, total, date, clientId, note, number }) => {
      const name = nameOf.get(clientId ?? '') ?? '';
      const what = note?.startsWith('Cobrança Pix') ? note : 'Venda fiado';
      return {
        kind: 'sale',
        ids: [id],
        label: () => `${what} nº ${number}${name && ` · ${name}`}`,
        becomes: { type: 'receita', category: 'Vendas', scope: 'negocio' },
        amount: total,
        date,
        clientId: clientId ?? null,
        name: nameWords(name),
      };
    });
}
