/*
 * Runs lifeOf from whole records to the finished day and checks that its pieces agree: the
 * gathered input, the material for posts, today's cards, the answers and the health. One busy set
 * of records serves several tests, which then narrow the areas, lock one or break a record.
 * Smaller tests build only the records they need. Most run at 08:00, before the visits of the day.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Client } from '@/lib/data/records';
import type { StockMove } from '@/lib/loja/records';
import { item, sale } from '@/lib/loja/testing/records';
import { withDefaults } from '@/lib/perfil/defaults';
import { bill } from '@/lib/pessoal/testing/records';

import { lifeOf } from './lifeOf';
import type { LifeRecords } from './lifeRecords';
import { lifeRecords } from './testing/lifeRecords';

/**
 * The visits, sales and birthday below are dated around this day; moving it changes which of them
 * count as this month's, as late or as still to come.
 */
const TODAY = '2027-03-08';

/**
 * Only the given fields differ from the default records. The last argument is a stub that resolves
 * to undefined.
 */
const work = (fields: Partial<LifeRecords>) => lifeOf(lifeRecords(fields), '08:00', async () => undefined);

const client = (id: string, fields = {}) =>
  ({ id, name: id, phone: '71999990000', avgValue: 50, frequencyDays: 30, ...fields }) as Client;
/**
 * The id joins client and date, so two visits of one client stay apart as long as their days
 * differ.
 */
const done = (clientId: string, date: string, fields = {}) =>
  visit({ id: clientId + date, clientId, date, status: 'Realizado', ...fields });

/**
 * Only Ana still owes: 100 less the deposit of 30 makes 70, while Bia's deposit covers her whole
 * visit and the other two have paid. Among the sales, the service, the canceled one and the one
 * from February each have the highest quantity, 9, so the top product comes out wrong if one of
 * them is counted.
 */
const busy: Partial<LifeRecords> = {
  profile: withDefaults({
    name: 'Studio Bela',
    profession: 'Manicure',
    services: [{ id: '1', name: 'Unha', price: 50, frequencyDays: 0 }],
    booking: { enabled: true, slug: 'bela' },
  }),
  clients: [
    client('Ana'),
    client('Bia', { birthday: '03-10' }),
    client('Caio'),
    client('Duda', { phone: '' }),
  ],
  appointments: [
    done('Caio', '2026-12-01', { payment: 'Pago' }),
    done('Duda', '2027-01-15', { payment: 'Pago' }),
    done('Bia', '2027-02-06', { value: 50, deposit: 50, depositStatus: 'pago' }),
    done('Ana', '2027-02-08', { value: 100, deposit: 30, depositStatus: 'pago' }),
    visit({ date: TODAY, clientId: 'Ana', sample: true }),
  ],
  sales: [
    sale({ date: '2027-03-01', items: [item({ qty: 2 }), item({ name: 'Creme', qty: 3 }), item()] }),
    sale({ date: '2027-03-02', items: [item({ productId: 'servico:1', name: 'Unha', qty: 9 })] }),
    sale({ date: '2027-03-02', canceled: true, items: [item({ name: 'Pente', qty: 9 })] }),
    sale({ date: '2027-02-28', items: [item({ name: 'Touca', qty: 9 })] }),
  ],
};

test('a visit that is over is none to come, marked or not', async () => {
  const appointments = [visit({ date: TODAY, time: '09:00' }), visit({ date: TODAY, time: '19:00' })];
  // At 18:00 the visit of 09:00 is past though nobody marked it as done, so one of the two remains
  // for today and the other counts as work.
  const { input } = await lifeOf(lifeRecords({ appointments }), '18:00', async () => undefined);
  expect(input).toMatchObject({ apptsToday: 1, hasWorked: true });
});

test('the day of somebody with a business', async () => {
  const life = await work(busy);
  expect(life.input).toMatchObject({
    receivable: 70,
    receivableCount: 1,
    apptsToday: 1,
    freeSlot: { date: TODAY, time: '09:00' },
    // As in the list that opens: without Caio, who is long gone, and with Duda, who has no phone.
    toCall: 2,
    contacts: [{ name: 'Bia' }],
    flowMin: null,
  });
  expect(life.mk).toMatchObject({
    kind: 'unhas',
    name: 'Studio Bela',
    link: expect.stringMatching(/\/agendar\/bela$/),
    main: 'Unha',
    freeSlots: 1,
    birthdays: 1,
    missing: 1,
    topProduct: 'Xampu',
  });
  // Checks the order of the cards as well as which of them appear.
  expect(life.today.map(({ id }) => id)).toEqual(['receber', 'negocio-alerta', 'velmora', 'agenda', 'sobra']);
  expect([life.answers.length, life.ideas.length]).toEqual([5, 4]);
});

// The first product sold more, 5 against 2, but its moves add up to 0, so it is sold out. The
// second has only a sale and no entry of stock, so its -2 does not mean that it ran out.
test('a post offers no product that is sold out, but one of which no stock is kept', async () => {
  const moves = [
    { productId: 'p', qty: 5, kind: 'entrada' },
    { productId: 'p', qty: -5, kind: 'venda' },
    { productId: 'creme', qty: -2, kind: 'venda' },
  ] as StockMove[];
  const items = [item({ qty: 5 }), item({ productId: 'creme', name: 'Creme', qty: 2 })];
  const { mk } = await work({ sales: [sale({ items })], moves });
  expect(mk.topProduct).toBe('Creme');
});

// The records of the business are still there; leaving its areas out must be enough to silence
// them, and the fifth answer goes too.
test('a household alone has no matter of business', async () => {
  const { input, business, answers, mk } = await work({ ...busy, areas: ['pessoal'] });
  expect(input).toMatchObject({ health: null, contacts: [], apptsToday: 0, freeSlot: null });
  expect([business, answers.length, mk.topProduct]).toEqual([false, 4, null]);
});

test('who has a shop alone is led to its open sales, not to a screen for services', async () => {
  const sales = [sale({ date: TODAY, clientId: 'Ana', paid: false, total: 30 })];
  const { answers } = await work({ areas: ['loja'], clients: [client('Ana')], sales });
  expect(answers.find(({ id }) => id === 'negocio')).toMatchObject({
    a: expect.stringMatching(/^Cobrar/),
    href: '/loja',
  });
});

// The default account of 300 less the bill of 400 gives -100 on the day it is due. Without an
// account there is no starting balance, so no low point is told.
test('cash that will run low is told of where it is known what there is', async () => {
  const bills = [bill({ nextDue: '2027-03-20', amount: 400 })];
  expect((await work({ bills })).input.flowMin).toEqual({ date: '2027-03-20', balance: -100 });
  expect((await work({ bills, accounts: [] })).input.flowMin).toBeNull();
});

test.each([
  ['pessoal', ['receber', 'negocio-alerta', 'velmora', 'agenda'], ['negocio']],
  ['servicos', ['atrasadas', 'sobra'], ['gastar', 'pagar', 'orcamento', 'meta', 'negocio']],
] as const)('nothing tells of %s while it is locked', async (area, ids, answers) => {
  // Late by a week, so the household has something urgent to tell unless it is the locked area.
  const bills = [bill({ nextDue: '2027-03-01', amount: 20 })];
  const life = await work({ ...busy, bills, locked: [area] });
  expect(life.today.map(({ id }) => id)).toEqual(ids);
  expect(life.answers.map(({ id }) => id)).toEqual(answers);
  // The locked area has no score at all, so the health does not give away what the cards keep
  // back.
  expect(life.health[area === 'pessoal' ? 'casa' : 'negocio']).toBeNull();
});

// The null among the club records makes the money owed fall back to 0, where the busy records have
// 70, while today's visit is still counted.
test('one record that makes no sense costs one figure, not the day', async () => {
  const broken = { ...busy, sales: [], club: [null as never] };
  expect((await work(broken)).input).toMatchObject({ receivable: 0, apptsToday: 1 });
});
