import { depositTakenBack } from '@/lib/cobrancas/deposit';
import type { AllLists } from '@/lib/data/stores';
import type { Settled } from '@/lib/negocio/receber/settle';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { ImportRevert } from '../../records';

import { moneyTakenBack } from './moneyTakenBack';

/** What an entry had paid is open again once it is deleted, however it came into the app. */
export const openedAgain = (entry: FinTransaction, lists: AllLists): Settled =>
  moneyTakenBack({ reverts: revertsFor(entry, lists) }, new Set([entry.id]), lists);

/** A deposit and a gift card as they were before. An import knows that; else the link tells what was paid. */
function revertsFor(entry: FinTransaction, { batches, appointments, gifts }: AllLists): ImportRevert[] {
  const links = new Set((entry.matchRef ?? '').split(','));
  const batch = entry.batchId && batches.find(({ id }) => id === entry.batchId);
  if (batch)
    return batch.reverts.filter(
      ({ store, before }) => (store === 'appt' || store === 'gift') && links.has(`${store}:${before.id}`),
    );
  return [
    ...appointments
      .filter((visit) => links.has(`appt:${visit.id}`) && visit.deposit === entry.amount)
      .map((visit) => ({ store: 'appt' as const, before: { ...visit, ...depositTakenBack(visit) } })),
    ...gifts
      .filter(({ id }) => links.has(`gift:${id}`))
      .map((card) => ({ store: 'gift' as const, before: { ...card, paid: false } })),
  ];
}
