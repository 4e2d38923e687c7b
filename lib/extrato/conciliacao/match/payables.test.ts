/*
 * Runs statement lines through `buildPreview` together with records made by the testing helpers,
 * and compares the label of the match that each line gets. The fixtures at the top are spread into
 * variants, so a case states only what differs from them. Labels without an ending stand for money
 * still owed, those ending in "já recebido" or "já paga" for money noted before its line came, and
 * null for a line that must stay unlinked. Each call builds its own context, so the cases can run
 * in any order.
 */
import { client } from '@/lib/clientes/testing/client';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { clubMember, giftCard } from '@/lib/cobrancas/testing/records';
import { bill, entry } from '@/lib/pessoal/testing/records';

import type { StatementLine } from '../../records';
import { cardSale, importContext, line, sale, visit } from '../../testing/records';
import { buildPreview } from '../preview';
import type { ImportContext } from '../records';

/**
 * Noon at -03:00 is 15:00 in UTC, so the package is sold on 5 March in either zone, three days
 * before the line.
 */
const sold = soldPackage({
  name: '5 cortes',
  paid: false,
  createdAt: Date.parse('2027-03-05T12:00:00-03:00'),
});
/**
 * Names the client. Cases that cut the description to "PIX" leave only amount and day to go by.
 */
const pix = { amount: 120, description: 'PIX RECEBIDO ANA SOUZA', date: '2027-03-08' };
const paid = { payment: 'Pago' } as const;
/**
 * Being paid by Pix makes `payableOf` set `isNameless`, so a line without a name can still show
 * this sale.
 */
const till = sale({ method: 'pix', paid: true, total: 120, date: '2027-03-08' });
/**
 * `depositOf` dates a deposit by `createdAt` unless it was reported, which is why the cases set
 * the day of booking themselves.
 */
const booked = visit({ status: 'Agendado', date: '2027-03-20', deposit: 30, depositStatus: 'pendente' });

const linksOf = async (rows: Partial<StatementLine>[], fields: Partial<ImportContext>) => {
  const context = importContext({ clients: [client()], ...fields });
  // Labels keep the order of the rows. Null replaces undefined, which `toEqual` would tell apart
  // inside an array.
  return (await buildPreview(rows.map(line), context)).map(({ match }) => match?.label ?? null);
};

test.each<[string, Partial<StatementLine>, Partial<ImportContext>, string | null]>([
  ['a package', { ...pix, amount: 300 }, { packages: [sold] }, 'Pacote de Ana Souza · 5 cortes'],
  [
    'a gift card, by its buyer',
    { ...pix, amount: 100, description: 'PIX CARLOS REIS' },
    { gifts: [giftCard({ paid: false, buyer: 'Carlos Reis' })] },
    'Vale-presente de Carlos Reis',
  ],
  [
    'a month of the club',
    { ...pix, amount: 99 },
    { club: [clubMember({ startDate: '2027-03-05' })] },
    'Clube de Ana Souza · março/2027',
  ],
  [
    'the deposit of a booking',
    { ...pix, amount: 30 },
    { appointments: [{ ...booked, createdAt: Date.parse('2027-03-07') }] },
    'Sinal de Ana Souza · Corte',
  ],
])('%s that is owed is settled by its line', async (_what, row, fields, label) => {
  expect(await linksOf([row], fields)).toEqual([label]);
});

describe('no money is earned twice that was noted before its line came', () => {
  // Cash and a sale that the card machine has paid out must not be taken for a Pix of the same
  // 120. The visit with its line is left out through `matchRef`, written as `refOf` does: kind,
  // colon, id. The part of the wedding is compared by its own 300 and 10 March, two days from the
  // line, not by the 900 of May.
  test.each<[string, Partial<StatementLine>, Partial<ImportContext>, string | null]>([
    ['a Pix at the counter', { ...pix, description: 'PIX' }, { sales: [till] }, 'Venda nº 7 · já recebido'],
    [
      'cash at the counter',
      { ...pix, description: 'PIX' },
      { sales: [{ ...till, method: 'dinheiro' }] },
      null,
    ],
    [
      'a sale of the card machine',
      { ...pix, description: 'PIX' },
      { sales: [till], cardSales: [cardSale({ saleId: 's' })] },
      null,
    ],
    [
      'a visit whose client it names',
      pix,
      { appointments: [visit(paid)] },
      'Recebimento de Ana Souza · Corte · já recebido',
    ],
    [
      'a visit, without a name',
      { ...pix, description: 'PIX' },
      { appointments: [visit(paid)] },
      'Recebimento de Ana Souza · Corte · já recebido',
    ],
    [
      'a visit that has its line',
      pix,
      { appointments: [visit(paid)], txs: [entry({ amount: 120, type: 'receita', matchRef: 'appt:v' })] },
      null,
    ],
    [
      'a package',
      { ...pix, amount: 300 },
      { packages: [{ ...sold, paid: true }] },
      'Pacote de Ana Souza · 5 cortes · já recebido',
    ],
    [
      'a part of a wedding that is still to come',
      { ...pix, amount: 300 },
      {
        appointments: [
          {
            ...visit({ status: 'Confirmado', date: '2027-05-20', value: 900 }),
            createdAt: Date.parse('2027-02-10'),
            parts: [{ id: 'told', on: '2027-03-10', amount: 300 }],
          },
        ],
      },
      'Recebimento de Ana Souza · Corte · já recebido',
    ],
    [
      'the deposit of an order that was taken weeks before',
      { ...pix, amount: 30 },
      { appointments: [{ ...booked, depositStatus: 'pago', createdAt: Date.parse('2027-02-10') }] },
      'Sinal de Ana Souza · Corte · já recebido',
    ],
  ])('%s', async (_what, row, fields, label) => {
    expect(await linksOf([row], fields)).toEqual([label]);
  });

  // The price of 150 less the deposit of 30 leaves 120, the amount of the second line. Both belong
  // to one visit, so `slotOf` must keep the deposit apart, or the first line would use up the
  // second's record.
  test('a deposit and the rest of the price, each by its own line', async () => {
    const appointments = [
      visit({ ...paid, value: 150, deposit: 30, depositStatus: 'pago', createdAt: Date.parse('2027-03-01') }),
    ];
    expect(await linksOf([{ ...pix, amount: 30, date: '2027-03-01' }, pix], { appointments })).toEqual([
      'Sinal de Ana Souza · Corte · já recebido',
      'Recebimento de Ana Souza · Corte · já recebido',
    ]);
  });
});

test('no bill is paid twice that was paid on the 15th and ticked on the 18th', async () => {
  // The due date has already moved on to April, so March is known only from the ticked entry,
  // three days after the line.
  const bills = [bill({ nextDue: '2027-04-10' })];
  const ticked = entry({ billId: 'b', amount: 120, date: '2027-03-18', accountId: null });
  const row = { amount: -120, date: '2027-03-15', description: 'PAGTO ELETRONICO' };
  expect(await linksOf([row], { bills, txs: [ticked] })).toEqual(['Conta: Luz · já paga']);
  // No bill is passed here: the label takes its name from the entry's category, and the line comes
  // eight days before the entry.
  const das = entry({ category: 'DAS MEI', amount: 80.9, date: '2027-03-18', accountId: null });
  const tax = { amount: -80.9, date: '2027-03-10', description: 'PAGTO DAS MEI' };
  expect(await linksOf([tax], { txs: [das] })).toEqual(['Conta: DAS MEI · já paga']);
});
