/*
 * Builds small sets of visits, club months, gift cards and sales, and checks the four figures that
 * `clientFigures` draws from them. The lists shown with those figures, `clubAndGifts` and
 * `boughtBy`, are read from the same records, so that sums and rows can be compared. The records
 * are made anew in each test and no state is shared.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { clubMember, giftCard } from '@/lib/cobrancas/testing/records';
import type { Appointment } from '@/lib/data/records';
import { sale } from '@/lib/loja/testing/records';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';

import { boughtBy } from './boughtBy';
import { clientFigures } from './clientFigures';
import { clubAndGifts } from './clubAndGifts';
import { client } from './testing/client';

test('only what was done counts as money, and a missed visit only as missed', () => {
  // 0.1 + 0.2 gives 0.30000000000000004 in floating point, so the exact 0.3 below holds only if
  // the total is rounded. The unpaid visit of 80 was done too, which makes `done` 3; the cancelled
  // one adds nothing, although it is marked as paid.
  const visits = [
    { clientId: 'ana', status: 'Realizado', payment: 'Pago', value: 0.1 },
    { clientId: 'ana', status: 'Realizado', payment: 'Pago', value: 0.2 },
    { clientId: 'ana', status: 'Realizado', payment: 'Pendente', value: 80 },
    { clientId: 'ana', status: 'Cancelado', payment: 'Pago', value: 50 },
    { clientId: 'ana', status: 'No-show', payment: 'Pendente', value: 50 },
    { clientId: 'ana', status: 'Agendado', payment: 'Pendente', value: 50 },
  ].map((fields) => visit(fields as Appointment));
  expect(clientFigures(moneyRecords({ appointments: visits }), 'ana')).toEqual({
    paid: 0.3,
    pending: 80,
    done: 3,
    missed: 1,
  });
});

test('a client owes what a charge asks for: less the deposit, and with the fee for a missed visit', () => {
  const visits = [
    {
      clientId: 'ana',
      status: 'Realizado',
      payment: 'Pendente',
      value: 200,
      deposit: 50,
      depositStatus: 'pago',
    },
    { clientId: 'ana', status: 'No-show', payment: 'Pendente', value: 30, noShowFee: 30 },
  ].map((fields) => visit(fields as Appointment));
  // Of the visit of 200, the deposit of 50 is already paid and 150 is left; with the fee of 30 for
  // the missed visit that makes 180.
  expect(clientFigures(moneyRecords({ appointments: visits }), 'ana')).toEqual({
    paid: 50,
    pending: 180,
    done: 1,
    missed: 1,
  });
});

test('what a client paid of a wedding that is still to come is paid', () => {
  const parts = [{ id: 'line', on: '2027-01-02', amount: 600 }];
  // The other 1200 of the 1800 aren't owed yet, because the wedding has not been done: `pending`
  // stays 0.
  const wedding = visit({ clientId: 'ana', status: 'Confirmado', value: 1800, parts });
  expect(clientFigures(moneyRecords({ appointments: [wedding] }), 'ana')).toMatchObject({
    paid: 600,
    pending: 0,
  });
});

test('what the club and gift cards make a client owe stands below the figures, before what they paid', () => {
  const payments = [{ month: '2027-03', paidAt: '2027-03-20', amount: 99, method: 'pix' }] as const;
  const records = moneyRecords({
    today: '2027-04-10',
    clients: [client({ id: 'ana', name: 'Ana' })],
    club: [clubMember({ payments: [...payments] })],
    gifts: [giftCard({ buyer: 'Ana', paid: false })],
  });
  const rows = clubAndGifts(records, 'ana').map(({ row, isOwed }) => [row.kind, row.date, isOwed]);
  // Each group is sorted by itself, newest first, and then they are joined: the club month paid on
  // 20 March comes last, though it is newer than the gift card of 1 March.
  expect(rows).toEqual([
    ['club', '2027-04-05', true],
    ['gift', '2027-03-01', true],
    ['club', '2027-03-20', false],
  ]);
  expect(clientFigures(records, 'ana')).toMatchObject({ paid: 99, pending: 199 });
});

test('what a client owes in the shop stands first among the sales behind the figures', () => {
  // `fields` is spread last, so "other" goes to "bia" in spite of the default client. It and the
  // cancelled sale are in neither the sums nor the list.
  const sales = [
    { id: 'owed', total: 1252.86, paid: false, date: '2027-01-02' },
    { id: 'old', total: 10, date: '2027-01-03' },
    { id: 'new', total: 10, date: '2027-01-04' },
    { id: 'gone', total: 10, canceled: true },
    { id: 'other', total: 10, clientId: 'bia' },
  ].map((fields) => sale({ clientId: 'ana', ...fields }));
  const records = moneyRecords({ sales });
  expect(clientFigures(records, 'ana')).toMatchObject({ paid: 20, pending: 1252.86 });
  expect(boughtBy(records, 'ana').map(({ id }) => id)).toEqual(['owed', 'new', 'old']);
});
