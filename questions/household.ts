// A professional with a household, out of a fixed seed: three months of what was bought, earned, sold and noted.
import {
  account,
  bill,
  card,
  cents,
  client,
  dayPlus,
  dice,
  entry,
  goal,
  made,
  paidVisit,
  product,
  sale,
  service,
  stocked,
  visit,
  type Day,
} from './records';

export const [TODAY, MONTH] = ['2026-12-20', '2026-11'];
const FROM = '2026-10-01';

const SPENT: [what: string, category: string, most: number][] = [
  ['Mercado', 'Mercado', 400],
  ['Padaria', 'Mercado', 30],
  ['Uber', 'Transporte', 40],
  ['Gasolina', 'Combustível', 200],
  ['Farmácia', 'Saúde', 120],
  ['Restaurante', 'Alimentação', 150],
  ['Roupas', 'Roupas', 300],
];
const BILLS: [name: string, amount: number, recurrence: string][] = [
  ['Luz', 180, 'mensal'],
  ['Internet', 99.9, 'mensal'],
  ['Aluguel', 1200, 'mensal'],
  ['Escola', 450, 'mensal'],
  ['Faxina', 150, 'semanal'],
  ['IPVA', 900, 'anual'],
  ['Geladeira', 2100, 'unica'],
];
const PRICES = { Corte: 50, Barba: 30, 'Corte + Barba': 70, Escova: 60, Progressiva: 250, Manicure: 35 };
const GOODS = { Xampu: 45, Pomada: 38, Óleo: 55, Esmalte: 12 };
const PEOPLE = ['Ana', 'Bruna', 'Carla', 'Dona Rita', 'Zé Carlos', 'Wesley'];
const TEAM = ['Beto', 'Lia'];

export const services = Object.entries(PRICES).map(([name, price]) => service(name, price));
/** Beto earns 40 % of what he does, Lia half. */
export const team = TEAM.map((name, place) => ({
  ...{
    ...made,
    id: name,
    name,
    pctService: 40 + 10 * place,
    pctProduct: 10,
    servicePct: { Progressiva: 30 },
  },
  ...{ active: true, online: false, payouts: {} },
}));

export function householdOf(seed: number) {
  const { int, is, of, next } = dice(seed);
  const day = (from = FROM, days = 95): Day => dayPlus(from, int(0, days));
  const price = (most: number) => cents(most * (0.2 + 0.8 * next()));
  const many = <T>(count: number, make: (id: string) => T): T[] =>
    Array.from({ length: count }, (_, place) => make(`${place}`));

  return {
    ...{ today: TODAY, areas: ['servicos', 'loja', 'pessoal'], locked: [], settings: null },
    ...{ packages: [], gifts: [], club: [], classes: { groups: [], bookings: [] } },
    clients: PEOPLE.map((name) => client(name)),
    txs: entries(),
    appointments: many(40, booked).sort((a, b) => (`${a.date} ${a.time}` < `${b.date} ${b.time}` ? -1 : 1)),
    ...shop(),
    expenses: many(3, (id) => ({
      ...made,
      id,
      date: day(),
      value: price(90),
      description: 'Gel',
      category: 'Material',
    })),
    bills: BILLS.filter(() => is(0.6)).map(([name, amount, recurrence]) =>
      bill(name, amount, day('2026-12-05', 35), { recurrence }),
    ),
    cards: [card('Nubank', of([1, 3, 10, 25, 28]), of([5, 10, 15, 20]))],
    accounts: [
      account('Itaú', int(0, 3000)),
      account('Poupança', 500, 'poupanca'),
      account('Carteira', 900, 'carteira'),
    ],
    budgets: [{ ...made, id: 'Mercado', category: 'Mercado', amount: 600 }],
    goals: [goal('Viagem', 3000, 300, '2027-07-01')],
  };

  function entries() {
    const accountId = 'Itaú';
    const ofBusiness = { accountId, scope: 'negocio' };
    const savings = { accountId, toAccountId: 'Poupança', type: 'transferencia', category: 'Transferência' };
    const invoice = { accountId, cardId: 'Nubank', category: 'Pagamento de fatura' };
    return [
      ...many(25, (id) => {
        const [what, category, most] = of(SPENT);
        const source = is(0.5) ? { cardId: 'Nubank' } : { accountId: of([accountId, accountId, 'Carteira']) };
        return entry(day(), what, price(most), { id: `spent ${id}`, category, ...source });
      }),
      ...['2026-10-05', '2026-11-05', '2026-12-05'].flatMap((date) => [
        entry(date, 'Salário', 2500, { accountId, type: 'receita', category: 'Salário' }),
        entry(dayPlus(date, 10), 'Fatura Nubank', price(900), invoice),
      ]),
      ...many(4, (id) =>
        entry(day(), 'Tinta', price(200), { ...ofBusiness, id: `bought ${id}`, category: 'Fornecedores' }),
      ),
      ...many(3, (id) => {
        const category = of(['Outros', 'Serviços', 'Rendimentos']);
        return entry(day(), 'Aula', price(400), {
          ...ofBusiness,
          id: `earned ${id}`,
          type: 'receita',
          category,
        });
      }),
      ...many(2, (id) => entry(day(), 'Guardar', 200, { ...savings, id: `moved ${id}` })),
    ];
  }

  function booked(id: string) {
    const { name: service, price: value } = of(services);
    const [who, date] = [of(PEOPLE), day()];
    const more = { id: `visit ${id}`, service, memberId: of([null, ...TEAM]), time: `${int(10, 18)}:00` };
    if (date > TODAY) return visit(who, value, date, { ...more, status: of(['Agendado', 'Confirmado']) });
    if (is(0.1)) return visit(who, value, date, { ...more, status: of(['Cancelado', 'No-show']) });
    return (is(0.8) ? paidVisit : visit)(who, value, date, more);
  }

  function shop() {
    const products = Object.entries(GOODS).map(([name, price]) => product(name, price));
    const sales = many(15, (id) => {
      const { name, price: each, cost } = of(products);
      const qty = int(1, 3);
      const method = of(['pix', 'dinheiro', 'credito', 'debito', 'fiado']);
      const who = method === 'fiado' || is(0.4) ? of(PEOPLE) : null;
      const items = [{ productId: name, name, qty, price: each, cost }];
      const more = { id: `sale ${id}`, items, memberId: of([null, ...TEAM]), canceled: is(0.05) };
      return sale(who, qty * each, day(FROM, 80), method, more);
    });
    const moves = [
      ...products.map(({ id }) => stocked(id, int(5, 20), FROM)),
      ...sales.flatMap(({ id, canceled, items }, place) =>
        (canceled ? [] : items).map(({ productId, qty }) =>
          stocked(productId, -qty, FROM, { id: `${id} moves`, kind: 'venda', createdAt: 2 + place }),
        ),
      ),
      ...products
        .filter(() => is(0.3))
        .map(({ id }) => stocked(id, -1, FROM, { kind: 'ajuste', createdAt: 99, counted: int(2, 9) })),
    ];
    return { products, sales, moves };
  }
}
