// Seven people, and what they have noted: all that the sentences of `samples` speak of.
import { account, bill, card, client, entry, goal, product, sale, service, stocked, visit } from './records';

type Visit = [when: string, who: string, what: string, price: number, status: string, payment?: string];
interface Trade {
  areas: string[];
  /** From eight to seven where nothing is said. */
  open?: [from: string, to: string];
  clients?: string[];
  services?: Record<string, number>;
  visits?: Visit[];
  /** With its price and how many there are. */
  products?: Record<string, [price: number, stock: number]>;
}

const people = (names: string) => names.split(', ');
const income = { type: 'receita' };
const [bank, purse] = [{ accountId: 'Nubank' }, { accountId: 'Carteira' }];

/** What most of them have; 13 January 2027 is today. */
const USUAL = {
  accounts: [
    account('Nubank', 5000),
    account('Carteira', 300, 'carteira'),
    account('Poupança', 2000, 'poupanca'),
  ],
  cards: [card('Nubank', 3, 10)],
  bills: [
    bill('Conta de luz', 187.4, '2027-01-15', { category: 'Contas da casa' }),
    bill('Internet', 99.9, '2027-01-18', { category: 'Contas da casa' }),
    bill('Aluguel', 1200, '2027-01-20', { category: 'Moradia' }),
    bill('Netflix', 55.9, '2027-01-25', { category: 'Assinaturas' }),
  ],
  txs: [
    entry('2026-12-10', 'Mercado', 380, { category: 'Mercado', ...bank }),
    entry('2026-12-20', 'Uber', 42.5, { category: 'Transporte', ...bank }),
    entry('2027-01-02', 'Salário', 2500, { category: 'Salário', ...bank, ...income }),
    entry('2027-01-05', 'Uber', 23.7, { category: 'Transporte', ...bank }),
    entry('2027-01-11', 'iFood', 58.9, { category: 'Alimentação', ...bank }),
    entry('2027-01-12', 'Mercado', 210.4, { category: 'Mercado', ...bank }),
  ],
  budgets: [] as object[],
  goals: [goal('Viagem', 3000, 1200), goal('Reserva de emergência', 5000, 800)],
  sales: [] as ReturnType<typeof sale>[],
};

const TRADES: Record<string, Trade> = {
  salão: {
    areas: ['servicos', 'pessoal'],
    open: ['09:00', '20:00'],
    clients: people(
      'Júlia Ramalho, Domingos Reis, Dona Maria Aparecida, Benedita Lopes, Iolanda Reis, Kênia Duarte, Vitória Prado, Odete Lins, João Vítor Sampaio, Caíque Moreira, Marina Teles, Patrícia Gomes, Ana Paula Nunes, Ana Luíza Castro',
    ),
    services: { Corte: 60, Escova: 50, Progressiva: 280, Manicure: 35, 'Corte masculino': 40 },
    visits: [
      ['2026-12-18 10:00', 'Júlia Ramalho', 'Corte', 60, 'Realizado', 'Pago'],
      ['2027-01-08 15:00', 'Marina Teles', 'Progressiva', 450, 'Realizado'],
      ['2027-01-13 16:00', 'Kênia Duarte', 'Corte', 60, 'Agendado'],
      ['2027-01-14 09:00', 'Benedita Lopes', 'Escova', 50, 'Agendado'],
      ['2027-01-14 15:00', 'Ana Paula Nunes', 'Corte', 60, 'Agendado'],
      ['2027-01-15 11:00', 'Iolanda Reis', 'Manicure', 35, 'Agendado'],
      ['2027-01-20 14:00', 'Patrícia Gomes', 'Progressiva', 280, 'Agendado'],
    ],
  },
  oficina: {
    areas: ['servicos', 'pessoal'],
    clients: people(
      'Marcos Tavares, Roberto Alves, Fernanda Lima, Seu Anselmo, Wendel Cruz, Carlos Henrique Diniz, Zé da Van, João Pereira, Adriano Couto, Dona Maria Siqueira',
    ),
    services: { 'Troca de óleo': 180, Freio: 350, Alinhamento: 120, Revisão: 450 },
    visits: [
      ['2026-12-28 10:00', 'Dona Maria Siqueira', 'Revisão', 450, 'Realizado'],
      ['2027-01-05 10:00', 'João Pereira', 'Troca de óleo', 180, 'Realizado', 'Pago'],
      ['2027-01-11 10:00', 'Marcos Tavares', 'Freio', 350, 'Realizado'],
      ['2027-01-12 10:00', 'Carlos Henrique Diniz', 'Revisão', 450, 'Realizado'],
    ],
  },
  aulas: {
    areas: ['servicos', 'pessoal'],
    clients: people(
      'Luana Brandão, Heitor Pacheco, Otto Klein, Camila Rios, Carla Rios, João Fontes, Carlos Meira, Ana Bezerra',
    ),
    services: { 'Aula de inglês': 80, 'Aula em grupo': 40 },
    visits: [
      ['2027-01-11 10:00', 'Ana Bezerra', 'Aula de inglês', 150, 'Realizado'],
      ['2027-01-14 10:00', 'Otto Klein', 'Aula de inglês', 80, 'Agendado'],
    ],
  },
  loja: {
    areas: ['loja', 'servicos', 'pessoal'],
    clients: people('Marta Siqueira, João Batista, Monique Vaz, Dona Maria, Zé Luiz'),
    services: { Ajuste: 20 },
    visits: [['2027-01-04 10:00', 'Marta Siqueira', 'Ajuste', 120, 'Realizado']],
    products: { Blusa: [40, 9], Bermuda: [45, 9], 'Queijo canastra': [60, 9] },
  },
  doces: {
    areas: ['servicos', 'loja', 'pessoal'],
    clients: people('Dona Maria das Dores, Nádia Farias, Mirela Pontes, Seu José, Karen Luz'),
    services: { 'Bolo de festa': 180, 'Cento de salgado': 90 },
    visits: [['2027-01-16 10:00', 'Mirela Pontes', 'Bolo de festa', 600, 'Agendado']],
    products: { Brigadeiro: [2.5, 9], 'Bolo de cenoura': [45, 9] },
  },
  casa: { areas: ['pessoal'] },
  // A hairdresser who works alone; 1 January 2027 is today.
  cabelo: {
    areas: ['servicos', 'loja', 'pessoal'],
    clients: people(
      'Dona Rita Moura, Lívia Torres, João Pedro Almeida, Zé Carlos Bispo, Ana Beatriz Lima, Ana Clara Souza, Maria da Conceição Santos, Thayná Ferreira, Wesley Nunes, Jussara Kerber, Carol vizinha, Dra. Helena Prado, Luiz Otávio Ramos, Tia Neide, Socorro Batista, Seu Antônio',
    ),
    services: {
      Corte: 50,
      'Corte masculino': 40,
      Escova: 60,
      Progressiva: 250,
      Manicure: 35,
      Sobrancelha: 25,
    },
    visits: [
      ['2026-08-20 10:00', 'Maria da Conceição Santos', 'Escova', 60, 'Realizado', 'Pago'],
      ['2026-09-10 15:00', 'Socorro Batista', 'Corte', 50, 'Realizado', 'Pago'],
      ['2026-11-14 09:00', 'Wesley Nunes', 'Corte masculino', 40, 'Realizado'],
      ['2026-11-21 09:00', 'Tia Neide', 'Escova', 60, 'Realizado', 'Pago'],
      ['2026-12-04 14:00', 'Ana Beatriz Lima', 'Corte', 50, 'Realizado', 'Pago'],
      ['2026-12-12 11:00', 'Ana Clara Souza', 'Manicure', 35, 'Realizado', 'Pago'],
      ['2026-12-16 16:00', 'Carol vizinha', 'Manicure', 35, 'No-show'],
      ['2026-12-17 09:00', 'Tia Neide', 'Corte', 50, 'Realizado', 'Pago'],
      ['2026-12-19 10:00', 'Dona Rita Moura', 'Corte', 50, 'Realizado', 'Pago'],
      ['2026-12-22 13:00', 'Thayná Ferreira', 'Progressiva', 250, 'Realizado'],
      ['2026-12-30 14:00', 'João Pedro Almeida', 'Corte masculino', 40, 'Realizado', 'Pago'],
      ['2026-12-31 10:00', 'Lívia Torres', 'Escova', 60, 'Realizado', 'Pago'],
      ['2027-01-01 09:00', 'Jussara Kerber', 'Corte', 50, 'Realizado', 'Pago'],
      ['2027-01-01 17:30', 'Carol vizinha', 'Manicure', 35, 'Agendado'],
      ['2027-01-02 09:00', 'Dona Rita Moura', 'Escova', 60, 'Confirmado'],
      ['2027-01-02 10:30', 'João Pedro Almeida', 'Corte masculino', 40, 'Agendado'],
      ['2027-01-04 14:00', 'Lívia Torres', 'Corte', 50, 'Agendado'],
      ['2027-01-05 16:00', 'Luiz Otávio Ramos', 'Corte masculino', 40, 'Agendado'],
      ['2027-01-08 11:00', 'Ana Beatriz Lima', 'Progressiva', 250, 'Agendado'],
    ],
    products: {
      'Xampu hidratante': [45, 8],
      Condicionador: [42, 2],
      'Máscara capilar': [70, 6],
      'Óleo de argan': [55, 9],
      'Esmalte vermelho': [12, 14],
    },
  },
};

const sold = (date: string, what: string, qty: number, method: string, who: string | null = null) => {
  const [price] = TRADES.cabelo!.products![what]!;
  const items = [{ productId: what, name: what, qty, price, cost: price / 2 }];
  return sale(who, qty * price, date, method, { items });
};

const OF_HAIRDRESSER = {
  accounts: USUAL.accounts.slice(0, 2),
  cards: [],
  bills: [
    bill('Conta de água', 76.35, '2026-12-29', { category: 'Contas da casa' }),
    bill('Escola do Caio', 389, '2027-01-02', { category: 'Educação' }),
    bill('Conta de luz', 187.4, '2027-01-05', { category: 'Contas da casa' }),
    bill('Internet', 99.9, '2027-01-08', { category: 'Contas da casa' }),
    bill('Aluguel do salão', 900, '2027-01-11', { category: 'Moradia', scope: 'negocio' }),
    bill('Netflix', 44.9, '2027-01-15', { category: 'Assinaturas' }),
    bill('DAS MEI', 81.9, '2027-01-20', { category: 'DAS MEI', scope: 'negocio' }),
  ],
  txs: [
    entry('2026-11-10', 'Aluguel de casa', 950, { category: 'Moradia', ...bank }),
    entry('2026-11-12', 'Cinema', 90, { category: 'Lazer', ...bank }),
    entry('2026-11-20', 'Mercado', 380, { category: 'Mercado', ...bank }),
    entry('2026-12-05', 'Luz', 171.25, { category: 'Contas da casa', ...bank }),
    entry('2026-12-08', 'Tintas', 275, { category: 'Fornecedores', scope: 'negocio', ...bank }),
    entry('2026-12-10', 'Aluguel de casa', 950, { category: 'Moradia', ...bank }),
    entry('2026-12-15', 'Mercado', 405.1, { category: 'Mercado', ...bank }),
    entry('2026-12-22', 'iFood', 58.9, { category: 'Alimentação', ...bank }),
    entry('2026-12-23', 'Vestido', 310, { category: 'Roupas', ...bank }),
    entry('2026-12-28', 'Gasolina', 150, { category: 'Combustível', ...bank }),
    entry('2026-12-29', 'Farmácia', 64.2, { category: 'Saúde', ...bank }),
    entry('2026-12-30', 'Pix da irmã', 130, { category: 'Pix recebido', ...bank, ...income }),
    entry('2026-12-31', 'Ceia', 212.3, { category: 'Mercado', ...bank }),
    entry('2026-12-31', 'Uber', 23.7, { category: 'Transporte', ...purse }),
    entry('2027-01-01', 'Padaria', 18.5, { category: 'Mercado', ...purse }),
  ],
  budgets: [
    { id: 'Mercado', category: 'Mercado', amount: 600 },
    { id: 'Lazer', category: 'Lazer', amount: 200 },
  ],
  goals: [goal('Viagem pra praia', 3000, 1200), USUAL.goals[1]!],
  sales: [
    sold('2026-12-10', 'Xampu hidratante', 3, 'pix'),
    sold('2026-12-18', 'Óleo de argan', 1, 'fiado', 'Jussara Kerber'),
    sold('2026-12-23', 'Máscara capilar', 1, 'credito'),
    sold('2026-12-31', 'Esmalte vermelho', 2, 'dinheiro'),
    sold('2027-01-01', 'Xampu hidratante', 1, 'pix'),
  ],
};

export function recordsOf(trade: string) {
  const { areas, open = ['08:00', '19:00'], clients = [], services = {}, ...had } = TRADES[trade]!;
  const { visits = [], products = {} } = had;
  const rest = trade === 'cabelo' ? OF_HAIRDRESSER : USUAL;
  const hours = Object.fromEntries([1, 2, 3, 4, 5, 6].map((weekday) => [weekday, [open]]));
  return {
    ...{
      areas,
      locked: [],
      extra: 0,
      club: [],
      packages: [],
      gifts: [],
      settings: null,
      expenses: [],
      ...rest,
    },
    clients: clients.map((name) => client(name, { service: 'Corte', avgValue: 50, ...BORN[name] })),
    appointments: visits.map(([when, who, what, price, status, payment = 'Pendente']) => {
      const [date = '', time] = when.split(' ');
      return visit(who, price, date, { time, service: what, status, payment });
    }),
    products: Object.entries(products).map(([name, [price]]) => product(name, price, 3)),
    moves: [
      ...Object.entries(products).map(([name, [, stock]]) => stocked(name, stock, '2026-11-01')),
      ...rest.sales.flatMap(({ id: saleId, date, items }) =>
        items.map(({ productId, qty }) => stocked(productId, -qty, date, { kind: 'venda', saleId })),
      ),
    ],
    profile: {
      ...{ onboarded: true, name: 'Jaci Ramos', profession: trade, templates: {}, monthlyGoal: 4000 },
      ...{
        services: Object.entries(services).map(([name, price]) => service(name, price)),
        booking: { hours },
      },
    },
  };
}

const BORN: Record<string, object> = {
  'Dona Rita Moura': { birthday: '01-20' },
  'Lívia Torres': { birthday: '01-03' },
};
