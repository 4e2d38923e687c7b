/*
 * Builds one month of records in two forms from the same lists: `STORED_MONTH` has the entries as
 * written, `ONE_MONTH` has them after `liveEntries`. Records point to each other by ids that the
 * helpers make from names and days, so whoever changes a name or a day must also change the
 * strings that mention it.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { client } from '@/lib/assistant/testing/context';
import type { Package } from '@/lib/clientes/pacotes/records';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { clubMember, giftCard } from '@/lib/cobrancas/testing/records';
import type { Appointment } from '@/lib/data/records';
import { stamped } from '@/lib/data/testing/stamped';
import { item, sale } from '@/lib/loja/testing/records';
import type { Expense } from '@/lib/negocio/records';
import { entry } from '@/lib/pessoal/testing/records';

import { liveEntries } from '../liveEntries';
import { noRecords, type MoneyRecords } from '../records';

// March 2027 of a salon with a shop, in which everything happens that can happen to money. Today is the 25th.

const NAMES = [
  'Ana',
  'Bia',
  'Caio',
  'Eva',
  'Fabi',
  'Gil',
  'Hugo',
  'Iara',
  'Jair',
  'Kika',
  'Lia',
  'Duda',
].concat(['Mara', 'Nina', 'Otto', 'Paula']);

/** Noon of a day, so that it is that day wherever the test runs. */
const at = (day: number, month = 2): number => new Date(2027, month, day, 12).getTime();

/**
 * `day` is month and day, and with the name it makes the id: "Ana 03-01", which the bank line of
 * Ana refers to as "appt:Ana 03-01". The name is also the client's id, so it has to be in `NAMES`.
 */
const on = (day: string, name: string, value: number, fields: Partial<Appointment> = {}): Appointment =>
  visit({ id: `${name} ${day}`, clientId: name, date: `2027-${day}`, value, ...fields });

const DONE = { status: 'Realizado' } as const;
const PAID = { ...DONE, payment: 'Pago' } as const;
const deposit = (amount: number) => ({ deposit: amount, depositStatus: 'pago' }) as const;
const fee = (amount: number) => ({ status: 'No-show', noShowFee: amount }) as const;

/**
 * The id holds the client's name, and sessions carry it as `packageId`. A second package for one
 * client would get the same id unless `fields` gives another.
 */
const sold = (day: number, clientId: string, fields: Partial<Package>): Package =>
  soldPackage({ id: `package of ${clientId}`, createdAt: at(day), clientId, ...fields });

/**
 * Bia's visit in February is done before the month begins, for what reaches over from earlier.
 * Eva's session belongs to a paid package and Fabi's to one still unpaid. Of Hugo's fee of 40 a
 * deposit of 10 is in, while Jair's no-show has no fee set. Those after the 25th are still to
 * come, and Nina's is already marked as paid.
 */
const appointments = [
  on('02-20', 'Bia', 55, DONE),
  on('03-01', 'Ana', 100, PAID),
  on('03-02', 'Bia', 80, DONE),
  on('03-03', 'Caio', 100, { ...DONE, ...deposit(30) }),
  on('03-05', 'Eva', 100, { ...PAID, packageId: 'package of Eva' }),
  on('03-06', 'Fabi', 100, { ...DONE, packageId: 'package of Fabi' }),
  on('03-08', 'Gil', 50, { ...PAID, clubMemberId: 'Gil in the club' }),
  on('03-09', 'Hugo', 40, { ...fee(40), ...deposit(10) }),
  on('03-10', 'Iara', 25, { ...fee(25), payment: 'Pago' }),
  on('03-11', 'Jair', 60, { status: 'No-show' }),
  on('03-12', 'Kika', 90, { status: 'Cancelado', ...deposit(20) }),
  on('03-12', 'Lia', 70),
  on('03-25', 'Duda', 120, { ...PAID, giftCardId: 'card', giftAmount: 50 }),
  on('03-28', 'Mara', 90, { status: 'Confirmado', ...deposit(20) }),
  on('03-29', 'Nina', 110, { payment: 'Pago' }),
  on('03-30', 'Eva', 100),
];

const income = { type: 'receita', scope: 'negocio' } as const;
const spent = { scope: 'negocio' } as const;

/**
 * Some lines are money that other records count already. Ana's 100 is her visit, and the payout of
 * 58 with the fee of 2 makes up the 60 of the sale by card. The line of 45 points to a cancelled
 * sale of the same day and amount. Goals and the card payment are there because `costsBy` must
 * leave them out.
 */
const entries = [
  entry({ ...income, id: 'line of Ana', date: '2027-03-01', amount: 100, matchRef: 'appt:Ana 03-01' }),
  entry({ ...income, id: 'payout', amount: 58, category: 'Vendas', matchRef: 'payout:1' }),
  entry({ ...income, id: 'other', amount: 200, category: 'Outros' }),
  entry({
    ...income,
    id: 'line of 45',
    date: '2027-03-11',
    amount: 45,
    category: 'Vendas',
    matchRef: 'sale:cancelled',
    importId: '45',
  }),
  entry({ ...spent, id: 'material', amount: 150, category: 'Material' }),
  entry({ ...spent, id: 'internet', amount: 90, category: 'Internet', paid: false }),
  entry({ ...spent, id: 'fee', amount: 2, category: 'Taxas da maquininha' }),
  entry({ id: 'pay', type: 'receita', amount: 1000, category: 'Pró-labore' }),
  entry({ id: 'market', amount: 300, category: 'Mercado' }),
  entry({ id: 'goal', amount: 120, category: 'Metas' }),
  entry({ id: 'invoice', amount: 80, cardId: 'c', category: 'Pagamento de fatura' }),
];

/**
 * Kept apart from the entries, because `liveEntries` needs these lists to look up what the entries
 * refer to. Gil's month in the club has its payment here and Otto's is given none. Paula is named
 * as the buyer of the unpaid gift card, by name and not by a client id.
 */
const counted = {
  appointments,
  packages: [sold(1, 'Eva', { price: 300 }), sold(5, 'Fabi', { price: 280, paid: false })],
  gifts: [
    giftCard({ id: 'card', amount: 100, soldAt: '2027-03-02' }),
    giftCard({
      id: 'open card',
      amount: 150,
      soldAt: '2027-03-10',
      buyer: 'Paula',
      paid: false,
      method: null,
    }),
  ],
  club: [
    clubMember({
      id: 'Gil in the club',
      clientId: 'Gil',
      billDay: 8,
      startDate: '2027-03-08',
      payments: [{ month: '2027-03', amount: 99, paidAt: '2027-03-08', method: 'pix' }],
    }),
    clubMember({ id: 'Otto in the club', clientId: 'Otto', billDay: 5, startDate: '2027-03-05' }),
  ],
  sales: [
    sale({ id: 'by card', total: 60, method: 'credito', items: [item({ qty: 2, price: 30, cost: 10 })] }),
    sale({
      id: 'on credit',
      date: '2027-03-25',
      total: 120,
      method: 'fiado',
      paid: false,
      clientId: 'Eva',
      items: [item({ price: 120, cost: 40 })],
    }),
    sale({ id: 'cancelled', date: '2027-03-11', total: 45, canceled: true }),
  ],
};

/** As they are stored: the lines of the bank with what they were tied to. */
export const STORED_MONTH: MoneyRecords = {
  ...noRecords('2027-03-25'),
  ...counted,
  clients: NAMES.map((name) => client(name, name)),
  txs: entries,
  expenses: [
    {
      ...stamped('e'),
      date: '2027-03-02',
      value: 45,
      category: 'Material',
      description: '',
    } satisfies Expense,
  ],
};

/**
 * The entries are linked against the same lists and expenses that the result holds, so each link
 * is judged by records that are found beside it.
 */
export const ONE_MONTH: MoneyRecords = {
  ...STORED_MONTH,
  txs: liveEntries(entries, { ...counted, expenses: STORED_MONTH.expenses }),
};
