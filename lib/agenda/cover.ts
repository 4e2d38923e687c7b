import { indexVisits } from '@/lib/clientes/visits';
import type { Appointment } from '@/lib/data/records';
import { byDate } from '@/lib/data/records/lists';

import { isPrepaid } from './byItself';

/** Something that a client has bought ahead and that pays for visits: a package, a place in the club. */
interface Bought {
  id: string;
  clientId: string;
}

interface Cover<Payer extends Bought> {
  /** The field of a visit that says what paid for it. */
  link: 'packageId' | 'clubMemberId';
  bought: readonly Payer[];
  /** Which of the client's `own` pays for this visit. `covered` are the client's visits that have been paid so. */
  payerOf(visit: Appointment, own: readonly Payer[], covered: readonly Appointment[]): Payer | undefined;
  /** Its own money has come in, or is asked for by itself: the visit then counts as "Pago". */
  isPaid(payer: Payer): boolean;
}

/** One visit uses up one thing: a visit of the club, a gift card, or a session of a package. */
const isCovered = ({ clubMemberId, giftCardId, packageId }: Appointment): boolean =>
  Boolean(clubMemberId || giftCardId || packageId);

/** Who has paid for a visit, in part too, has not used up a session on it. */
const hasOwnMoney = ({ parts }: Appointment): boolean => Boolean(parts?.some(({ amount }) => amount > 0));

/**
 * The visits that change because something bought ahead pays for them, or because they are no longer done, or of
 * another client: then they give back what they had used up, and the "Pago" that came with it.
 */
export function coverChanges<Payer extends Bought>(
  visits: readonly Appointment[],
  { link, bought, payerOf, isPaid }: Cover<Payer>,
): Appointment[] {
  const payers = new Map(bought.map((payer) => [payer.id, payer]));
  const givenBack = visits.flatMap((visit): Appointment[] => {
    const payer = payers.get(visit[link] ?? '');
    const isOfAnother = payer && payer.clientId !== visit.clientId;
    if (!visit[link] || (visit.status === 'Realizado' && !isOfAnother)) return [];
    const wasPaid = payer ? isPaid(payer) : isPrepaid(visit);
    return [{ ...visit, [link]: null, ...(wasPaid && { payment: 'Pendente' }) }];
  });

  const byClient = indexVisits(visits);
  const owners = new Set(bought.map(({ clientId }) => clientId));
  const paid = [...owners].flatMap((owner) => {
    const own = bought.filter(({ clientId }) => clientId === owner);
    const done = (byClient.get(owner) ?? []).filter(({ status }) => status === 'Realizado');
    const covered = done.filter((visit) => visit[link]);
    const before = covered.length;
    const open = done.filter((one) => !one.sample && !isCovered(one) && !hasOwnMoney(one));
    for (const visit of open.sort(byDate)) {
      const payer = payerOf(visit, own, covered);
      if (payer)
        covered.push({ ...visit, [link]: payer.id, ...(isPaid(payer) && { payment: 'Pago', parts: [] }) });
    }
    return covered.slice(before);
  });
  return [...givenBack, ...paid.sort(byDate)];
}
