/*
 * Works out which records become paid when a line pays for them, and notes each as a pair of
 * before and after instead of changing the record. The function that settler returns takes one
 * payment at a time, looks its record up by id and adds to the `settled` object passed in. The
 * calls share that object, so a second payment for one record builds on the first. True means that
 * the record exists, not that something changed.
 */
import type { Package } from '@/lib/clientes/pacotes/records';
import { unpaidSessions } from '@/lib/clientes/pacotes/sessions';
import { isPaid } from '@/lib/cobrancas/clube/dues';
import { withPayment } from '@/lib/cobrancas/clube/history';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import { depositOpen, depositReceived } from '@/lib/cobrancas/deposit';
import { paidOn } from '@/lib/cobrancas/vales/balance';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import type { Appointment, Stamped } from '@/lib/data/records';
import type { AppointmentFields } from '@/lib/data/records/operations';
import type { Day } from '@/lib/format/dates';
import type { Sale } from '@/lib/loja/records';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';

import type { ImportContext } from '../records';

import type { Payable } from './payableOf';

export interface Change<T> {
  /**
   * The object from the records itself, not a copy: a second month of a club member finds its
   * earlier change by identity.
   */
  before: T;
  after: T;
}

/** Records that became paid. */
export interface Settled {
  appts: Change<Appointment>[];
  sales: Change<Sale>[];
  packages: Change<Package>[];
  gifts: Change<GiftCard>[];
  club: Change<ClubMember>[];
}

/**
 * Made anew at each call, since settler pushes into these lists: a shared object would carry
 * changes over.
 */
export const nothingSettled = (): Settled => ({ appts: [], sales: [], packages: [], gifts: [], club: [] });

export type SettledRecords = Pick<ImportContext, 'appts' | 'sales' | 'packages' | 'gifts' | 'club'>;

/** Notes in `settled` what a line pays. What was paid already stays as it is; false when the record is gone. */
export function settler(records: SettledRecords, settled: Settled) {
  const [appts, sales, packages, gifts, club] = [
    byId(records.appts),
    byId(records.sales),
    byId(records.packages),
    byId(records.gifts),
    byId(records.club),
  ];
  const change = <T extends Stamped>(list: Change<T>[], before: T, fields: Partial<NoInfer<T>> | null) => {
    // A record has one change, found by id. Later fields go on top of `after` while `before` keeps
    // the first state; null fields add nothing and start no change.
    const earlier = list.find((one) => one.before.id === before.id);
    if (earlier) earlier.after = { ...earlier.after, ...fields };
    else if (fields) list.push({ before, after: { ...before, ...fields } });
    return true;
  };

  return ({ kind, id }: Pick<Payable, 'kind' | 'id'>, day: Day, amount: number): boolean => {
    switch (kind) {
      case 'appt': {
        const visit = appts.get(id);
        return !!visit && change(settled.appts, visit, paidVisit(visit));
      }
      case 'sale': {
        const sale = sales.get(id);
        return !!sale && change(settled.sales, sale, sale.paid ? null : { paid: true });
      }
      case 'package': {
        const sold = packages.get(id);
        if (!sold || sold.paid) return !!sold;
        for (const visit of unpaidSessions(sold, records.appts)) {
          change(settled.appts, visit, { payment: 'Pago' });
        }
        return change(settled.packages, sold, { paid: true });
      }
      case 'gift': {
        const card = gifts.get(id);
        return !!card && change(settled.gifts, card, card.paid ? null : paidOn(card, day));
      }
      case 'club': {
        const [memberId = '', month = ''] = id.split(':');
        const before = club.get(memberId);
        // Two lines may pay two months.
        const member = settled.club.find((one) => one.before === before)?.after ?? before;
        // With March paid by an earlier line, `member` is the `after` of that change: March again
        // stops here, and April joins payments that already hold March.
        if (!member || isPaid(member, month)) return !!member;
        const payment = { month, paidAt: day, amount, method: 'pix' } as const;
        return change(settled.club, member, { payments: withPayment(member.payments, payment) });
      }
    }
  };
}

/** A visit that owes nothing yet was booked with a deposit. */
export function paidVisit(visit: Appointment): AppointmentFields | null {
  // Money still due comes first; an open deposit is looked at only when nothing is due. Null, for
  // neither, notes no change.
  if (visitMoney(visit).due > 0) return { payment: 'Pago' };
  return depositOpen(visit) ? depositReceived(visit) : null;
}

export const byId = <T extends Stamped>(records: readonly T[]): ReadonlyMap<string, T> =>
  new Map(records.map((record) => [record.id, record]));

/** What an import or an answer has set in a visit. */
export function fieldsSet({ before, after }: Change<Appointment>): AppointmentFields {
  // Only these four are compared: a change to another field of the visit does not show up in the
  // result.
  const names = ['payment', 'depositStatus', 'status', 'pendingApproval'] as const;
  return Object.fromEntries(
    names.filter((name) => after[name] !== before[name]).map((name) => [name, after[name]]),
  );
}
