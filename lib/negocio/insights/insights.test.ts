import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment, Client } from '@/lib/data/records';
import { byDate } from '@/lib/data/records/lists';
import { addDays, type Day } from '@/lib/format/dates';

import { insights } from './insights';
import type { InsightInput } from './records';

/** A Wednesday. */
const TODAY: Day = '2027-03-10';
const ago = (days: number): Day => addDays(TODAY, -days);

const records = (given: Partial<InsightInput> = {}): InsightInput => ({
  today: TODAY,
  clients: [],
  products: [],
  moves: [],
  sales: [],
  txs: [],
  budgets: [],
  accounts: [],
  bills: [],
  ...given,
  appts: [...(given.appts ?? [])].sort(byDate),
});

let count = 0;
const done = (date: Day, value = 50, fields: Partial<Appointment> = {}) =>
  visit({ id: `${(count += 1)}`, date, value, status: 'Realizado', payment: 'Pago', ...fields });
const many = <Item>(times: number, make: (index: number) => Item): Item[] =>
  Array.from({ length: times }, (_, index) => make(index));
const client = (id: string, fields: Partial<Client> = {}): Client => ({
  id,
  name: `${id} Lima`,
  phone: '',
  service: '',
  avgValue: 80,
  frequencyDays: 0,
  notes: '',
  createdAt: 0,
  updatedAt: 0,
  ...fields,
});
const TRIO = ['Ana', 'Bia', 'Caio'];
const CASES: [name: string, given: Partial<InsightInput>, ...sentences: string[]][] = [
  ['nothing', {}],
  [
    'a month that runs ahead; the same days of the last one count',
    { appts: [done('2027-03-10', 112), done('2027-02-10', 100), done('2027-02-11', 500)] },
    '62.4 Faturamento 12% acima do mês passado | Até hoje: R$ 112,00 contra R$ 100,00 no mesmo período.',
  ],
  [
    'a month that runs behind',
    { appts: [done('2027-03-10', 50), done('2027-02-10', 100)] },
    '70 Faturamento 50% abaixo do mês passado | Até hoje: R$ 50,00 contra R$ 100,00 no mesmo período. Que tal uma campanha para clientes sumidos?',
  ],
  [
    'days of the week: a weak Sunday is no news',
    // Ten on Fridays, one on a Tuesday, one on a Sunday.
    { appts: [...many(10, () => done('2027-02-26', 0.5)), done('2027-02-23', 2), done('2027-02-28', 1)] },
    '40 Sexta é seu dia mais forte | Terça é o mais fraco: bom dia para promoções ou folga.',
  ],
  [
    'work on Sundays alone',
    { appts: many(12, () => done('2027-02-28', 1)) },
    '40 Domingo é seu dia mais forte | Mantenha os horários desse dia bem divulgados.',
  ],
  [
    'one of ten stayed away',
    { appts: [...many(9, () => done(ago(60), 0)), visit({ date: ago(1), status: 'No-show' })] },
    '75 10% de faltas nos últimos 60 dias | Peça confirmação pelo link e cobre um sinal no Pix para horários disputados.',
  ],
  [
    'a service that brings the most',
    { appts: [...many(6, () => done(ago(50), 20)), ...many(2, () => done(ago(50), 90, { service: 'Cor' }))] },
    '35 “Cor” traz 60% do faturamento | 2 atendimentos em 90 dias, média de R$ 90,00.',
  ],
  [
    'visits that cost nothing have no best service, and no best day',
    { appts: many(12, (n) => done(ago(50), 0, { service: `${n}` })) },
  ],
  [
    'clients who drift away; one of four is booked',
    {
      clients: [...TRIO, 'Duda'].map((id) => client(id)),
      appts: [
        ...[...TRIO, 'Duda'].map((clientId) => done(ago(46), 50, { clientId })),
        visit({ clientId: 'Duda', date: addDays(TODAY, 1) }),
      ],
    },
    '72 3 clientes podem estar indo embora | Passaram 50% do prazo de velmora sem agendar. Valor médio em jogo: R$ 240,00.',
  ],
  [
    'a free tomorrow, and clients who are due; the one booked for later is one of them',
    {
      clients: TRIO.map((id) => client(id, { frequencyDays: 20 })),
      appts: [
        ...TRIO.map((clientId) => done(ago(20), 0, { clientId })),
        ...many(2, () => done(ago(300), 0, { clientId: 'gone' })),
        visit({ clientId: 'Ana', date: addDays(TODAY, 5) }),
        visit({ date: addDays(TODAY, 1), status: 'Cancelado' }),
      ],
    },
    '66 Amanhã ainda está livre | 3 clientes já passaram da data de voltar. Chame alguns e preencha a agenda.',
  ],
  [
    'visits still to be paid, less what was paid ahead',
    {
      appts: [
        done('2027-01-11', 100, { payment: 'Pendente', deposit: 30, depositStatus: 'pago' }),
        done(ago(6), 999, { payment: 'Pendente' }),
      ],
    },
    '78 R$ 70,00 a receber há mais de 7 dias | 1 atendimento sem pagamento. Cobre pelo WhatsApp com o Pix pronto.',
  ],
];

test.each(CASES)('%s', (_, given, ...sentences) => {
  const cards = insights(records(given));
  expect(cards.map(({ score, title, text }) => `${score} ${title} | ${text}`)).toEqual(sentences);
});
