import { isPrepaid, isPaidAhead } from '@/lib/agenda/byItself';
import type { Package } from '@/lib/clientes/pacotes/records';
import { unpaidSessions } from '@/lib/clientes/pacotes/sessions';
import { isPaid } from '@/lib/cobrancas/clube/dues';
import { withoutPayment, withPayment } from '@/lib/cobrancas/clube/history';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import { besideAdvance, depositOpen, depositReceived } from '@/lib/cobrancas/deposit';
import type { PaidBy } from '@/lib/cobrancas/paidBy';
import { paidOn } from '@/lib/cobrancas/vales/balance';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import { turn, type Change } from '@/lib/data/allRecords';
import type { Appointment, Stamped } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';

import { beside, giveBack, receive, soFar, type Paid, type Parts } from '../dinheiro/parts';
import type { Source } from '../dinheiro/records';
import { besideSessions } from '../dinheiro/soldMoney';

/** Something that money pays. */
export interface Payment {
  kind: 'appt' | 'sale' | 'package' | 'gift' | 'club';
  /** Of the record; of the club with the month behind it: "id:2027-03". */
  id: string;
  /** In reais; all that is open when absent. */
  amount?: number;
  /** The deposit of a visit, which it has beside the rest of its price. */
  isDeposit?: boolean;
  /** Of a month of the club. */
  method?: PaidBy;
}

/** Pays what is owed: all that is open of it, or so much. As much as the deposit that a visit waits for is that deposit. */
export const paymentOf = (row: Source, amount?: number): Payment => ({
  kind: KINDS[row.kind],
  id: row.kind === 'club' ? `${row.record.id}:${row.month}` : row.record.id,
  amount,
  ...(row.kind === 'visit' && isDepositOf(row.record, amount) && { isDeposit: true }),
});

const isDepositOf = (visit: Appointment, amount?: number): boolean =>
  amount === visit.deposit && amount !== visit.value && depositOpen(visit);

const KINDS = {
  visit: 'appt',
  sale: 'sale',
  package: 'package',
  gift: 'gift',
  club: 'club',
  // Money that came in already is owed by nobody.
  entry: 'sale',
} as const;

/** The money itself: `id` is that of the bank's entry which shows it, or names a part that a person told of. */
export interface Money {
  id: string;
  on: Day;
}

/** Records of which a payment has changed something. */
export interface Settled {
  appointments: Change<Appointment>[];
  sales: Change<Sale>[];
  packages: Change<Package>[];
  gifts: Change<GiftCard>[];
  club: Change<ClubMember>[];
}

export const nothingSettled = (): Settled => ({
  appointments: [],
  sales: [],
  packages: [],
  gifts: [],
  club: [],
});

/** Takes all of it back. */
export const turned = ({ appointments, sales, packages, gifts, club }: Settled): Settled => ({
  appointments: appointments.map(turn),
  sales: sales.map(turn),
  packages: packages.map(turn),
  gifts: gifts.map(turn),
  club: club.map(turn),
});

export type SettledRecords = { [List in keyof Settled]: readonly Settled[List][number]['before'][] };

export interface Settler {
  /** What was paid already stays as it is; false when the record is gone. */
  pay(payment: Payment, money: Money): boolean;
  /** Takes exactly this money back, whatever came since. A deposit and a gift card become as they were `before`. */
  giveBack(payment: Payment, money: Pick<Money, 'id'>, before?: Appointment | GiftCard): void;
}

/** The one way in which debts are paid and opened again. Notes in `settled` what changes. */
export function settler(records: Partial<SettledRecords>, settled: Settled): Settler {
  const shelves = shelvesOf(records, settled);
  return {
    pay: (...payment) => pay(shelves, ...payment),
    giveBack: (...payment) => takeBack(shelves, ...payment),
  };
}

const shelvesOf = (records: Partial<SettledRecords>, settled: Settled) => ({
  /** As they were before all payments. */
  visits: records.appointments ?? [],
  appointments: shelf(records.appointments, settled.appointments),
  sales: shelf(records.sales, settled.sales),
  packages: shelf(records.packages, settled.packages),
  gifts: shelf(records.gifts, settled.gifts),
  club: shelf(records.club, settled.club),
});

type Shelves = ReturnType<typeof shelvesOf>;

function pay(
  { visits, appointments, sales, packages, gifts, club }: Shelves,
  { kind, id, amount, isDeposit, method = 'pix' }: Payment,
  money: Money,
): boolean {
  const receiveFor = (price: number, parts: Parts): Paid =>
    receive(parts, price, { ...money, amount: amount ?? roundCents(price - soFar(parts, price)) });
  switch (kind) {
    case 'appt': {
      const visit = appointments.get(id);
      if (!visit) return false;
      if (isDeposit) {
        if (depositOpen(visit)) appointments.set(visit, depositReceived(visit));
      } else if (visit.payment !== 'Pago' && !isPaidAhead(visit)) {
        const paid = receiveFor(besideAdvance(visit), visit.parts);
        appointments.set(visit, { parts: paid.parts, payment: paid.isPaid ? 'Pago' : 'Pendente' });
      }
      return true;
    }
    case 'sale': {
      const sale = sales.get(id);
      if (sale && !sale.paid) sales.set(sale, paidFields(receiveFor(sale.total, sale.parts)));
      return !!sale;
    }
    case 'package': {
      const sold = packages.get(id);
      if (!sold || sold.paid) return !!sold;
      const paid = receiveFor(besideSessions(sold, visits), sold.parts);
      packages.set(sold, paidFields(paid));
      // The package pays for the sessions that were taken so far, which bring nothing themselves.
      if (paid.isPaid)
        for (const visit of unpaidSessions(sold, visits))
          appointments.set(visit, { payment: 'Pago', parts: [] });
      return true;
    }
    case 'gift': {
      const card = gifts.get(id);
      if (card && !card.paid) gifts.set(card, paidOn(card, money.on));
      return !!card;
    }
    case 'club': {
      const [memberId, month] = clubMonth(id);
      const member = club.get(memberId);
      if (!member || isPaid(member, month)) return !!member;
      const payment = { id: money.id, month, paidAt: money.on, amount: amount ?? member.price, method };
      club.set(member, { payments: withPayment(member.payments, payment) });
      return true;
    }
  }
}

function takeBack(
  { visits, appointments, sales, packages, gifts, club }: Shelves,
  { kind, id, isDeposit }: Payment,
  money: Pick<Money, 'id'>,
  before?: Appointment | GiftCard,
): void {
  const without = (price: number, parts: Parts) => giveBack(parts, price, [money.id]);
  switch (kind) {
    case 'appt': {
      const visit = appointments.get(id);
      if (!visit) return;
      if (isDeposit && before && 'depositStatus' in before) {
        const { depositStatus, status, pendingApproval } = before;
        if (visit.depositStatus !== 'pago') return;
        const isAsSet = visit.status === depositReceived(before).status;
        return appointments.set(visit, { depositStatus, ...(isAsSet && { status, pendingApproval }) });
      }
      const isOff = visit.status === 'Cancelado';
      const left = without(besideAdvance(visit), isOff ? beside(visit.parts) : visit.parts);
      if (left) appointments.set(visit, { parts: left.parts, payment: left.isPaid ? 'Pago' : 'Pendente' });
      return;
    }
    case 'sale': {
      const sale = sales.get(id);
      const left = sale && without(sale.total, sale.parts);
      if (left) sales.set(sale, paidFields(left));
      return;
    }
    case 'package': {
      const sold = packages.get(id);
      const left = sold && without(besideSessions(sold, visits), sold.parts);
      if (!left) return;
      packages.set(sold, paidFields(left));
      // Also those that were taken since the money came.
      if (!left.isPaid)
        for (const visit of visits)
          if (visit.packageId === sold.id && isPrepaid(visit))
            appointments.set(visit, { payment: 'Pendente' });
      return;
    }
    case 'gift': {
      const card = gifts.get(id);
      if (card?.paid && before && 'soldAt' in before)
        gifts.set(card, { paid: false, method: before.method, soldAt: before.soldAt });
      return;
    }
    case 'club': {
      const [memberId, month] = clubMonth(id);
      const member = club.get(memberId);
      if (member) club.set(member, { payments: withoutPayment(member.payments, month) });
    }
  }
}

const clubMonth = (id: string): [member: string, month: string] => {
  const [member = '', month = ''] = id.split(':');
  return [member, month];
};

const paidFields = ({ parts, isPaid: paid }: Paid) => ({ parts, paid });

/** Records with what was changed of them so far: several payments may be for one. */
function shelf<T extends Stamped>(records: readonly T[] = [], changes: Change<T>[]) {
  const stored = new Map(records.map((record) => [record.id, record]));
  const changed = new Map(changes.map((change) => [change.before.id, change]));
  return {
    get: (id: string): T | undefined => changed.get(id)?.after ?? stored.get(id),
    set({ id }: T, fields: Partial<NoInfer<T>>) {
      const earlier = changed.get(id);
      if (earlier) {
        earlier.after = { ...earlier.after, ...fields };
        return;
      }
      const before = stored.get(id)!;
      const change = { before, after: { ...before, ...fields } };
      changed.set(id, change);
      changes.push(change);
    },
  };
}
