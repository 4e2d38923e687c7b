/*
 * Runs a table of small record sets through `insights` and compares all the cards that come back,
 * in order, with the sentences of the row. Short builders make the visits, clients, moves and
 * expenses, and `records` wraps what a row gives into a complete input with empty lists for the
 * rest. The whole answer is compared, so a row proves both that its own rule speaks and that the
 * other rules stay silent. The rows are built once, when the module loads, and all dates hang on
 * the fixed `TODAY`, whatever day the tests are run.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { client } from '@/lib/clientes/testing/client';
import type { Appointment, Client } from '@/lib/data/records';
import { byDate } from '@/lib/data/records/lists';
import { addDays, type Day } from '@/lib/format/dates';
import type { StockMove } from '@/lib/loja/records';
import { item, member, product, sale } from '@/lib/loja/testing/records';
import { DEFAULT_HOURS } from '@/lib/perfil/defaults';
import type { FinAccount } from '@/lib/pessoal/records';
import { bill, entry } from '@/lib/pessoal/testing/records';

import { insights } from './insights';
import type { InsightInput } from './records';

/** A Wednesday. */
const TODAY: Day = '2027-03-10';
/**
 * Counts back from `TODAY`, not from the `today` that a row may set for itself; the rows that set
 * one write out their dates instead. `ago(30)` is 2027-02-08 and `ago(60)` is 2027-01-09, so it
 * easily crosses into another month, which matters to rules that compare months.
 */
const ago = (days: number): Day => addDays(TODAY, -days);

/**
 * `given` is spread after the empty lists, so a row names only what it needs. `appts` comes after
 * the spread because it must win over the unsorted list in `given`; the copy leaves the array of
 * the row as it was, and rows may list visits in any order. `timeOff` and `members` are optional
 * in the input and get no default, so they are absent unless a row brings them.
 */
const records = (given: Partial<InsightInput> = {}): InsightInput => ({
  today: TODAY,
  clients: [],
  services: [],
  hours: DEFAULT_HOURS,
  products: [],
  moves: [],
  sales: [],
  txs: [],
  budgets: [],
  accounts: [],
  bills: [],
  goals: [],
  ...given,
  appts: [...(given.appts ?? [])].sort(byDate),
});

/**
 * One counter for the whole table, so that no two visits made by `done` share an id, even when a
 * row makes twenty alike.
 */
let count = 0;
/**
 * A finished and paid visit; `fields` comes last and can override anything, the payment too. The
 * row on unpaid visits shows why that is needed: 100 less a deposit of 30 leaves the expected R$
 * 70,00, a visit of 30 with 30 paid ahead leaves nothing and is not counted, and the 999 is only
 * six days old. In the first row with visits, 112 against 100 is 12% more, and 60 + 12 / 5 gives
 * the score of 62.4; the 500 of 11 February lies after the same day of that month.
 */
const done = (date: Day, value = 50, fields: Partial<Appointment> = {}) =>
  visit({ id: `${(count += 1)}`, date, value, status: 'Realizado', payment: 'Pago', ...fields });
/**
 * Calls `make` anew for each place, so the items are separate objects and each `done` draws its
 * own id. The index lets a row deal out differences: `TRIO[n % 3]` over six visits gives each
 * client two, and `n < 10` over twenty puts half of them at 09:30, hence the expected 50%.
 */
const many = <Item>(times: number, make: (index: number) => Item): Item[] =>
  Array.from({ length: times }, (_, index) => make(index));
/**
 * The surname is there to be dropped: the expected texts say "Ana" or "A, B, C…", never "Lima".
 * The `avgValue` of 80 is what makes three drifting clients worth R$ 240,00. A `frequencyDays` of
 * 0 leaves the client without a rhythm of their own, so rows about being due set one. Among the
 * birthdays, 03-10 to 03-17 count and 03-18 does not, which makes four of five.
 */
const person = (id: string, fields: Partial<Client> = {}) =>
  client({ id, name: `${id} Lima`, avgValue: 80, frequencyDays: 0, ...fields });
/**
 * The ids of three clients, used as `clientId` of their visits as well. In the row with a free
 * tomorrow all three are expected to be due, Ana too, although she is booked in five days. The
 * rows after it keep the three clients and change the circumstances, a closed day or a service
 * that lasts 180 days, and expect no card.
 */
const TRIO = ['Ana', 'Bia', 'Caio'];
/**
 * The cast hides that all other fields of a move are missing: a rule that starts to read one gets
 * undefined here, and the compiler won't tell. The quantities are chosen for the limits: 6 left
 * with 30 sold in 30 days lasts six days, just under the seven of `runningOut`.
 */
const stock = (productId: string, qty: number) => ({ productId, qty }) as StockMove;
/**
 * Cast like `stock`, so `kind` is missing until a row spreads it in, as the one with a 'poupanca'
 * does. An opening of 392 against monthly expenses of 200 is 1.96 months, printed as 2,0; the
 * archived 9999 must stay out, or the answer would be many times higher. The expenses in these
 * rows are unpaid, so that they set the monthly average without lowering the balance.
 */
const account = (opening: number, archived = false) => ({ id: 'a', opening, archived }) as FinAccount;
/**
 * The default category is the one that `budget` uses, so the two meet without being told to.
 * Income doesn't go through here: that row calls `entry` with its own type. With `usual(100)` the
 * three months before average 100, and 160 this month is the expected 60% more. `usual` gives each
 * month another description, which keeps `subscriptions` from seeing one expense that repeats.
 */
const spent = (date: Day, amount: number, category = 'Mercado') => entry({ date, amount, category });
/** The same expense in each of the three months before. */
const usual = (amount: number, category?: string) =>
  ['2026-12-20', '2027-01-20', '2027-02-20'].map((date, month) => ({
    ...spent(date, amount, category),
    description: 'abc'[month]!,
  }));
/**
 * A monthly limit for the category that `spent` falls back on. 40 spent by the 10th of a month
 * with 31 days projects to 40 / 10 × 31 = 124. The row gives three limits and expects one card,
 * for 100: 120 is passed by the projection only narrowly, and 39 is already exceeded by the 40
 * spent. All budgets made here share one id.
 */
const budget = (amount: number) => ({ id: 'm', createdAt: 0, updatedAt: 0, category: 'Mercado', amount });

/**
 * Each row is a name, the lists that differ from empty, and then one sentence per expected card,
 * highest score first; a row without sentences expects silence. A sentence starts with the score,
 * so changing a score in a rule breaks its row here. Most rows sit right beside a limit, with a
 * near miss in the same data: of the weekdays, Sunday brings 1 and Tuesday 2, yet Tuesday is named
 * the weakest. The spread in the middle adds two rows of the same name, one closed by opening
 * hours and one by time off.
 */
const CASES: [name: string, given: Partial<InsightInput>, ...sentences: string[]][] = [
  ['nothing', {}],
  [
    'a month that runs ahead; the same days of the last one count',
    { appts: [done('2027-03-10', 112), done('2027-02-10', 100), done('2027-02-11', 500)] },
    '62.4 Faturamento 12% acima do mês passado | Até hoje: R$ 112,00 contra R$ 100,00 no mesmo período.',
  ],
  [
    'a month that runs behind',
    { appts: [done('2027-03-09', 50), done('2027-02-09', 100)] },
    '70 Faturamento 50% abaixo do mês passado | Até hoje: R$ 50,00 contra R$ 100,00 no mesmo período. Que tal uma campanha para clientes sumidos?',
  ],
  [
    'a month that runs like the last one, early in the day',
    { appts: [done('2027-03-09', 50), done('2027-02-09', 50), done('2027-02-10', 50)] },
  ],
  [
    'a month that has just begun',
    { today: '2027-03-09', appts: [done('2027-03-09', 9), done('2027-02-09')] },
  ],
  [
    'days of the week: a weak Sunday is no news',
    // Ten on Fridays, one on a Tuesday, one on a Sunday.
    // Today, a Wednesday, is not over.
    {
      appts: [
        ...many(10, () => done('2027-02-26', 0.5)),
        done('2027-02-23', 2),
        done('2027-02-28', 1),
        done(TODAY, 0.1),
      ],
    },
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
    'clients who drift away; one of five is booked, and one was given up',
    {
      clients: [...TRIO, 'Duda', 'Elis'].map((id) => person(id)),
      appts: [
        done(ago(150), 50, { clientId: 'Elis' }),
        ...[...TRIO, 'Duda'].map((clientId) => done(ago(46), 50, { clientId })),
        visit({ clientId: 'Duda', date: addDays(TODAY, 1) }),
      ],
    },
    '72 3 clientes podem estar indo embora | Passaram 50% do prazo de velmora sem agendar. Valor médio em jogo: R$ 240,00.',
  ],
  [
    'a free tomorrow, and clients who are due; the one booked for later is one of them',
    {
      clients: TRIO.map((id) => person(id, { frequencyDays: 20 })),
      appts: [
        ...TRIO.map((clientId) => done(ago(20), 0, { clientId })),
        ...many(2, () => done(ago(300), 0, { clientId: 'gone' })),
        visit({ clientId: 'Ana', date: addDays(TODAY, 5) }),
        visit({ date: addDays(TODAY, 1), status: 'Cancelado' }),
      ],
    },
    '66 Amanhã ainda está livre | 3 clientes já passaram da data de voltar. Chame alguns e preencha a agenda.',
  ],
  ...[
    { hours: { '3': DEFAULT_HOURS['3']! } },
    { timeOff: [{ id: '', label: '', start: TODAY, end: '2027-03-11' }] },
  ].map((closed): [string, Partial<InsightInput>] => [
    'a tomorrow that is free because nobody works',
    {
      ...closed,
      clients: TRIO.map((id) => person(id, { frequencyDays: 20 })),
      appts: many(6, (n) => done(ago(20), 0, { clientId: TRIO[n % 3] })),
    },
  ]),
  [
    'nobody, after a service that lasts for half a year',
    {
      services: [{ id: '1', name: 'Revisão', price: 0, frequencyDays: 180 }],
      clients: TRIO.map((id) => person(id, { frequencyDays: 30 })),
      appts: many(6, (n) => done(ago(60), 0, { clientId: TRIO[n % 3], service: 'Revisão' })),
    },
  ],
  [
    'visits still to be paid, less what was paid ahead',
    {
      appts: [
        done('2027-01-11', 100, { payment: 'Pendente', deposit: 30, depositStatus: 'pago' }),
        done('2027-01-12', 30, { payment: 'Pendente', deposit: 30, depositStatus: 'pago' }),
        done(ago(6), 999, { payment: 'Pendente' }),
      ],
    },
    '78 R$ 70,00 a receber há mais de 7 dias | 1 atendimento sem pagamento. Cobre pelo WhatsApp com o Pix pronto.',
  ],
  [
    'products that nobody buys; the new one, the sold out and the sold are not among them',
    {
      products: ['still', 'new', 'out', 'sold'].map((id) =>
        product({ id, name: id, createdAt: Date.parse(id === 'new' ? ago(30) : ago(31)) }),
      ),
      moves: [stock('still', 3), stock('new', 1), stock('sold', 9)],
      sales: [
        sale({ date: ago(30), items: [item({ productId: 'sold' })] }),
        sale({ items: [item({ productId: 'still' })], canceled: true }),
      ],
    },
    '55 1 produto parado há 30 dias | R$ 15,00 em estoque sem giro (still). Faça um combo ou desconto.',
  ],
  [
    'products that earn too little',
    { products: [9, 8, 8.5, 8.1, 9.9].map((cost) => product({ name: `A${cost}`, cost })) },
    '50 4 produtos com margem abaixo de 20% | A9, A8.5, A8.1. Use "calcular preço pela margem".',
  ],
  [
    'a champion',
    {
      sales: many(5, () =>
        sale({
          items: [
            item({ qty: 2 }),
            item({ productId: 'q', price: 9 }),
            item({ productId: 'servico:1', price: 99 }),
            item({ productId: '', price: 99 }),
          ],
        }),
      ),
    },
    '38 Xampu é o campeão de lucro do mês | R$ 50,00 de lucro bruto. Deixe sempre em estoque e à vista no caixa.',
  ],
  ['no champion among losses', { sales: many(5, () => sale({ items: [item({ cost: 11 })] })) }],
  [
    'sales on account',
    { sales: [ago(15), ago(14)].map((date) => sale({ date, total: 1234.5, paid: false })) },
    '68 R$ 1.234,50 em fiado há mais de 15 dias | 1 venda pendente. Cobre com o QR Pix pelo comprovante.',
  ],
  [
    'a product that runs out in six days',
    {
      products: [product()],
      moves: [stock('p', 6)],
      sales: [sale({ date: ago(30), items: [item({ qty: 30 })] })],
    },
    '74 1 produto acaba em menos de 1 semana | No ritmo de vendas dos últimos 30 dias: Xampu. Hora de repor.',
  ],
  [
    'a budget that will not last',
    { txs: [spent(ago(1), 40)], budgets: [budget(100), budget(120), budget(39)] },
    '66 Mercado: no ritmo atual, vai passar do orçamento | Gastou R$ 40,00 até dia 10; projeção de R$ 124,00 para um limite de R$ 100,00.',
  ],
  [
    'a budget before the 5th',
    { today: '2027-03-04', txs: [spent('2027-03-01', 99)], budgets: [budget(100)] },
  ],
  [
    'a category far above its average is told once',
    { txs: [...usual(100), spent(ago(1), 160)] },
    '60 Mercado 60% acima do normal | R$ 160,00 neste mês; a média dos 3 anteriores é R$ 100,00.',
  ],
  [
    'another one that rose by more',
    { txs: [...usual(50), ...usual(1000, 'Lazer'), spent(ago(1), 80), spent(ago(1), 1400, 'Lazer')] },
    '64 Lazer: 40% acima do normal | R$ 1.400,00 neste mês contra média de R$ 1.000,00. Que tal um orçamento para a categoria?',
    '60 Mercado 60% acima do normal | R$ 80,00 neste mês; a média dos 3 anteriores é R$ 50,00.',
  ],
  [
    'expenses that come again, however the bank writes them',
    {
      txs: ['SPOTIFY*12 01/02', 'Spotify 99', 'spotífy'].map((description, month) => ({
        ...spent(`2027-0${month + 1}-05`, 21.9 + month / 10),
        description,
      })),
    },
    '45 1 gasto se repete todo mês | Cerca de R$ 22,00/mês (ex.: spotify). Cadastre como conta fixa ou cancele o que não usa.',
  ],
  [
    'a purchase in instalments is none of them',
    {
      txs: [1, 2, 3].map((part) => ({
        ...spent(`2027-0${part}-05`, 40),
        description: 'Geladeira',
        installment: `${part}/3`,
      })),
    },
  ],
  [
    'neither is a bill that is known, by its payments or by its name',
    {
      bills: [bill({ name: 'Academia' })],
      txs: [1, 2, 3].flatMap((month) => [
        { ...spent(`2027-0${month}-05`, 40), description: 'Aluguel', billId: 'b' },
        { ...spent(`2027-0${month}-06`, 30), description: 'ACADEMIA 12' },
      ]),
    },
  ],
  ['money put into a goal is no rise', { txs: [...usual(50, 'Metas'), spent(ago(1), 900, 'Metas')] }],
  [
    'a month that cost more than it brought',
    { txs: [entry({ date: '2027-02-05', type: 'receita', amount: 200 }), spent('2027-02-06', 250)] },
    '74 Gastou 25% a mais do que ganhou no mês passado | A meta saudável é guardar pelo menos 10–20% da renda.',
  ],
  [
    'a reserve of just under two months',
    { accounts: [account(392), account(9999, true)], txs: [{ ...spent('2027-01-06', 200), paid: false }] },
    '36 Seu saldo cobre 2,0 mês de gastos | O ideal é de 3 a 6 meses (R$ 600,00 a R$ 1.200,00).',
  ],
  [
    'money for the bills, which is no reserve',
    { accounts: [account(1400)], txs: [{ ...spent('2027-01-06', 200), paid: false }] },
    '36 Seu saldo cobre 7,0 meses de gastos | O ideal é de 3 a 6 meses (R$ 600,00 a R$ 1.200,00).',
  ],
  [
    'half a year of expenses put aside',
    {
      accounts: [{ ...account(1200), kind: 'poupanca' }],
      txs: [{ ...spent('2027-01-06', 200), paid: false }],
    },
    '36 Seu saldo cobre 6,0 meses de gastos | Reserva de emergência completa.',
  ],
  [
    'late bills',
    { bills: [bill({ nextDue: ago(1) }), bill({ nextDue: ago(9) }), bill({ nextDue: TODAY })] },
    '85 2 contas atrasadas | R$ 240,00 vencidos. Ative "pagar sozinho" nas contas em débito automático.',
  ],
  [
    'birthdays of the next seven days',
    {
      clients: ['1990-03-10', '03-17', '03-12', '03-11', '03-18'].map((birthday, n) =>
        person('ABCDE'[n]!, { birthday }),
      ),
    },
    '62 4 aniversariantes nesta semana | A, B, C…. Mande parabéns com um mimo para voltar.',
  ],
  [
    'last month against the year before',
    {
      appts: [done('2027-02-11', 100), done('2026-02-01', 300)],
      sales: [sale({ date: '2027-02-28', total: 50 })],
    },
    '45 -50% contra o mesmo mês do ano passado | Mês passado entrou R$ 150,00 (serviços + loja); no mesmo mês de 2026, R$ 300,00.',
  ],
  [
    'what clients answer; examples are left out',
    {
      clients: [person('Ana')],
      appts: [10, 9, 8, 6, 9]
        .map((nps, n) => visit({ date: ago(n === 3 ? 14 : 50), nps, clientId: n === 3 ? 'Ana' : 'gone' }))
        .concat(visit({ date: ago(1), nps: 0, sample: true })),
    },
    '80 1 cliente insatisfeito nas últimas 2 semanas | Ana deram nota até 6. Uma mensagem pessoal agora pode recuperar.',
    '44 NPS 40 nos últimos 90 dias | Leia as respostas da pesquisa e veja o que mais incomoda.',
  ],
  [
    'new clients who came back',
    {
      appts: [
        ...many(5, (n) => done(ago(110), 0, { clientId: `${n}` })),
        ...many(2, (n) => done(ago(95), 0, { clientId: `${n}` })),
      ],
    },
    '63 40% dos clientes novos voltaram | 2 de 5 clientes que vieram pela 1ª vez há 1–4 meses já voltaram. Use “Marcar o próximo?” ao concluir e um cupom de velmora.',
  ],
  [
    'the average visit',
    {
      appts: [
        ...many(5, () => done('2026-12-01', 100)),
        ...many(5, () => done('2027-01-31', 100)),
        ...many(5, () => done('2027-03-01', 80)),
      ],
    },
    '41 Ticket médio caiu 20% | R$ 80,00 por atendimento neste mês contra R$ 100,00 nos meses anteriores. Ofereça um adicional ou um pacote.',
  ],
  [
    'the busiest hour',
    { appts: many(20, (n) => done(ago(50), 0, { time: n < 10 ? '09:30' : '14:00' })) },
    '33 9h é o horário mais procurado | 50% dos atendimentos dos últimos 90 dias. Se lota, cobre sinal nesse horário ou abra mais vagas perto dele.',
  ],
  [
    'a special date',
    { clients: [person('Ana', { specialDates: [{ id: '1', label: 'Bodas', date: '03-12' }] })] },
    '58 1 data especial nesta semana | Ana (Bodas). Uma mensagem lembra que você se importa.',
  ],
  [
    'a team with one who has nothing to do',
    {
      members: [
        ...['Bia', 'Caio', 'Duda'].map((name) => member({ id: name, name })),
        member({ id: 'Eva', name: 'Eva, since yesterday', createdAt: Date.parse(ago(1)) }),
      ],
      appts: [done(ago(1), 100, { memberId: 'Caio' }), done(ago(2), 50, { memberId: 'Bia' })],
    },
    '48 Duda está sem atendimentos há 30 dias | Confira a agenda ou ative "Atende pela agenda online" para receber clientes pelo link.',
    '37 Caio lidera a equipe no mês | R$ 100,00 em atendimentos realizados (2º: Bia, R$ 50,00).',
  ],
];

// The elements of a row arrive as separate arguments: the name fills `%s` and is otherwise
// ignored, and the rest collects the sentences, an empty array when there are none. `toEqual`
// compares length and order, so an extra card fails as surely as a missing one. Rules remember
// their last answer between rows, but `records` makes a new `appts` array for each call, and new
// empty lists, so a rule that reads one of these works afresh. Id, area, tone and link are not
// compared.
test.each(CASES)('%s', (_, given, ...sentences) => {
  const cards = insights(records(given));
  expect(cards.map(({ score, title, text }) => `${score} ${title} | ${text}`)).toEqual(sentences);
});
