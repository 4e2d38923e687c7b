// An ordinary hairdresser with a household, day by day. Each month is much like the one before, and every bill is paid.
import {
  account,
  bill,
  card,
  client,
  dayPlus,
  dice,
  entry,
  goal,
  made,
  product,
  sale,
  service,
  stocked,
  type Day,
  type Random,
} from '../records';

/** What she wants to earn in a month, and to spend on groceries. */
export const [GOAL, BUDGET] = [5300, 1000];

const HOLIDAYS = '01-01 04-21 05-01 09-07 10-12 11-02 11-15 11-20 12-24 12-25 12-31'.split(' ');
const OTHER_DAYS_OFF: [Day, Day][] = [
  ['2026-02-17', '2026-02-17'],
  ['2026-04-03', '2026-04-03'],
  ['2026-07-13', '2026-07-19'],
  ['2027-02-09', '2027-02-09'],
  ['2027-03-26', '2027-03-26'],
  ['2027-05-27', '2027-05-27'],
  ['2027-07-12', '2027-07-18'],
];
const DAYS_OFF = [
  ...OTHER_DAYS_OFF,
  ...['2026', '2027', '2028'].flatMap((year) => HOLIDAYS.map((day) => [`${year}-${day}`, `${year}-${day}`])),
].map(([start = '', end = '']) => ({ id: start, start, end, label: 'Folga' }));
const WORKDAY = [
  ['09:00', '12:00'],
  ['13:00', '18:00'],
];

/** From Tuesday to Saturday, as she has noted it in the app. */
export const OPENING = {
  hours: { 2: WORKDAY, 3: WORKDAY, 4: WORKDAY, 5: WORKDAY, 6: WORKDAY } as Record<number, string[][]>,
  timeOff: DAYS_OFF,
};

const weekdayOf = (day: Day): number => new Date(`${day}T12:00:00Z`).getUTCDay();
export const isOpen = (day: Day): boolean =>
  weekdayOf(day) in OPENING.hours && !DAYS_OFF.some(({ start, end }) => start <= day && day <= end);

export const SERVICES = (
  [
    ['Corte feminino', 90, 60, 45],
    ['Escova', 60, 45, 7],
    ['Coloração', 160, 120, 30],
    ['Hidratação', 80, 45, 15],
    ['Corte masculino', 45, 30, 30],
  ] as const
).map(([name, price, durationMin, frequencyDays]) => ({
  ...service(name, price),
  durationMin,
  frequencyDays,
}));
/** Which of them each of twenty clients wants. */
const WANTED = [0, 0, 0, 0, 0, 0, 2, 2, 2, 2, 2, 2, 4, 4, 4, 4, 4, 3, 3, 1];

const NAMES = 'Ana Bia Carla Dora Elisa Fabi Gi Helena Iara Joana Kátia Lívia Marta Nina Olga Rita'.split(
  ' ',
);
const SLOTS = ['09:00', '11:00', '14:00', '16:00', '17:00', '10:00', '13:00', '15:00'];
const [CLIENTS, GONE_A_YEAR] = [60, 9];

interface Span {
  from: Day;
  to: Day;
}
/** In milliseconds; her clock is three hours behind. */
const moment = (day: Day, time: string): number => Date.parse(`${day}T${time}:00-03:00`);
const daysOf = ({ from, to }: Span): Day[] => {
  const count = (Date.parse(to) - Date.parse(from)) / 864e5 + 1;
  return Array.from({ length: count }, (_, later) => dayPlus(from, later));
};

/** What the app knows at a moment. */
export function hairdresser({ seed, ...span }: Span & { seed: number }) {
  const random = dice(seed);
  const { clients, visits } = salon(span, random);
  const { products, moves, sales } = shop(span, random);
  const { entries, bills, deposits } = household(span, random);

  return (today: Day, time: string) => {
    const now = moment(today, time);
    const here = ({ createdAt }: { createdAt: number }) => createdAt <= now;
    return {
      ...{ today, areas: ['servicos', 'loja', 'pessoal'], locked: [] },
      ...{ packages: [], gifts: [], club: [], expenses: [], classes: { groups: [], bookings: [] } },
      clients: clients.filter(here),
      appointments: visits.filter(here).map(({ outcome, over, ...visit }) => ({
        ...visit,
        ...(over > now
          ? { status: 'Agendado', payment: 'Pendente' }
          : { status: outcome, payment: outcome === 'Realizado' ? 'Pago' : 'Pendente' }),
      })),
      products,
      moves: moves.filter(here),
      sales: sales.filter(here),
      txs: entries.filter(here),
      // Each is due next on the day on which it will be paid.
      bills: bills.map((one) => ({
        ...one,
        nextDue:
          entries.find(({ billId, createdAt }) => billId === one.id && createdAt > now)?.date ?? one.nextDue,
      })),
      accounts: [account('Itaú', 2500), account('Poupança', 300, 'poupanca')],
      cards: [card('Nubank', 28, 5)],
      budgets: [{ ...made, id: 'Mercado', category: 'Mercado', amount: BUDGET }],
      goals: [
        { ...goal('Viagem', 6000, 0, '2028-01-15'), deposits: deposits.filter(({ date }) => date <= today) },
      ],
      settings: {
        ...made,
        id: 'mei',
        meiEnabled: true,
        dasValue: 86.05,
        dasDay: 20,
        prolaborePct: 50,
        reservePct: 20,
      },
    };
  };
}

export type Known = ReturnType<ReturnType<typeof hairdresser>>;

/** Clients come again in their own rhythm. Some stay away for good, and as many new ones come. */
function salon({ from, to }: Span, random: Random) {
  const taken = new Set<string>();
  const freeFrom = (first: Day): [Day, string] => {
    for (let day = first; ; day = dayPlus(day, 1)) {
      const time = isOpen(day) && SLOTS.find((slot) => !taken.has(`${day} ${slot}`));
      if (time) return [day, time];
    }
  };
  const gap = 365 / GONE_A_YEAR;
  const years = (Date.parse(to) - Date.parse(from)) / 864e5 / 365;
  const gone = Math.floor(GONE_A_YEAR * years);
  const people = Array.from({ length: CLIENTS + gone }, (_, n) => ({
    id: `${random.of(NAMES)} ${n + 1}`,
    first: dayPlus(from, n < CLIENTS ? random.int(0, 33) : 100 + Math.round((n - CLIENTS) * gap)),
    last: n < gone ? dayPlus(from, 90 + Math.round(n * gap)) : to,
    rhythm: random.int(21, 42),
    booksAhead: random.is(0.45),
    wants: SERVICES[random.of(WANTED)]!,
  }));
  const visits = people.flatMap(({ id, first, last, rhythm, booksAhead, wants }) => {
    const own = [];
    let before: Day | undefined;
    for (let next = first; next <= last;) {
      const [date, time] = freeFrom(next);
      taken.add(`${date} ${time}`);
      const fate = random.next();
      const outcome = fate < 0.035 ? 'No-show' : fate < 0.07 ? 'Cancelado' : 'Realizado';
      const asked =
        booksAhead && before ? moment(before, '12:00') : moment(dayPlus(date, -random.int(1, 5)), '18:30');
      own.push({
        ...{ ...made, id: `${id} ${date}`, clientId: id, date, time, outcome, createdAt: asked },
        ...{ service: wants.name, value: wants.price, durationMin: wants.durationMin },
        over: moment(date, time) + wants.durationMin * 60_000,
      });
      before = date;
      next = dayPlus(date, outcome === 'Realizado' ? rhythm + random.int(-3, 4) : random.int(4, 9));
    }
    return own;
  });
  return {
    clients: people.map(({ id, first, wants }, n) => ({
      ...client(id, { phone: `7199${1_000_000 + n}`, service: wants.name, avgValue: wants.price }),
      createdAt: moment(dayPlus(first, -2), '15:00'),
    })),
    visits: visits.sort((a, b) => (`${a.date} ${a.time}` < `${b.date} ${b.time}` ? -1 : 1)),
  };
}

/** Something to take home for every other client. */
function shop(span: Span, random: Random) {
  const products = ['Xampu', 'Condicionador', 'Máscara', 'Óleo', 'Pomada', 'Escova'].map((name, place) =>
    product(name, 60 - 8 * place, 2),
  );
  const sales = daysOf(span)
    .filter(isOpen)
    .map((day, place) => {
      const { id, name, price, cost } = random.of(products);
      const items = [{ productId: id, name, qty: 1, price, cost }];
      return sale(null, price, day, 'pix', {
        id: `sale ${day}`,
        number: place + 1,
        items,
        createdAt: moment(day, '15:30'),
      });
    });
  const moves = products.map(({ id }) => stocked(id, 400, span.from));
  return { products, moves, sales };
}

const BILLS: [name: string, amount: number, day: number, category: string, more?: object][] = [
  ['Condomínio', 340, 7, 'Moradia'],
  ['Escola', 480, 8, 'Educação'],
  ['Aluguel', 1300, 10, 'Moradia'],
  ['Aluguel do salão', 900, 10, 'Aluguel', { scope: 'negocio', accountId: null }],
  ['Internet', 100, 12, 'Contas da casa', { autoPay: true }],
  ['Luz', 190, 15, 'Contas da casa'],
  ['Plano de saúde', 420, 20, 'Saúde'],
  ['Financiamento do carro', 790, 25, 'Transporte'],
];

/** Two wages on the 5th, bills, groceries each Saturday, a card, and a goal that gets its part. */
function household(span: Span, random: Random) {
  const note = (date: Day, time: string, what: string, amount: number, more = {}) => ({
    ...entry(date, what, amount, { accountId: 'Itaú', ...more }),
    createdAt: moment(date, time),
  });
  const onCard = { accountId: null, cardId: 'Nubank' };
  const days = daysOf(span);
  const bought = days.flatMap((day, place) => [
    ...(weekdayOf(day) === 6
      ? [note(day, '18:30', 'Mercado', random.int(180, 230), { category: 'Mercado' })]
      : []),
    ...(weekdayOf(day) === 0
      ? [note(day, '20:00', 'Pizza', random.int(50, 90), { category: 'Alimentação', ...onCard })]
      : []),
    ...(place % 11 === 4
      ? [note(day, '18:00', 'Gasolina', random.int(120, 150), { category: 'Combustível', ...onCard })]
      : []),
  ]);
  const paydays = days.filter((day) => day.endsWith('-05'));
  const monthly = paydays.flatMap((payday) => {
    const on = (day: number) => `${payday.slice(0, 8)}${String(day).padStart(2, '0')}`;
    const closed = `${dayPlus(on(1), -1).slice(0, 8)}28`;
    const invoice = bought.filter(
      ({ cardId, date }) =>
        cardId && date <= closed && date > `${dayPlus(`${closed.slice(0, 8)}01`, -1).slice(0, 8)}28`,
    );
    const amount = invoice.reduce((all, one) => all + one.amount, 0);
    return [
      note(payday, '08:00', 'Salário do Rui', 2600, { type: 'receita', category: 'Salário' }),
      note(payday, '09:00', 'Pró-labore', 2700, { type: 'receita', category: 'Pró-labore' }),
      ...(amount > 0
        ? [
            note(payday, '19:00', 'Fatura Nubank', amount, {
              category: 'Pagamento de fatura',
              cardId: 'Nubank',
            }),
          ]
        : []),
      ...BILLS.map(([name, due, day, category, more]) =>
        note(on(day), '12:15', name, due, { category, billId: name, ...more }),
      ),
    ];
  });
  return {
    entries: [...monthly, ...bought].sort((a, b) => a.createdAt - b.createdAt),
    bills: BILLS.map(([name, amount, , category, more]) =>
      bill(name, amount, '2099-01-01', { category, accountId: 'Itaú', ...more }),
    ),
    deposits: paydays.map((day) => ({ id: day, date: dayPlus(day, 1), amount: 250 })),
  };
}
