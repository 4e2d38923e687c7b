/*
 * Measures how long askV2 takes to answer after each letter of seven typed questions. The records
 * it searches are built once in memory, outside the clock, and every call shares them. The work
 * runs top to bottom as the module loads, and the 95th percentile goes to report, which marks the
 * run as failed above 16 ms.
 */
import { askV2 } from '@/lib/assistant/askV2';
import type { AssistantContext } from '@/lib/assistant/records';
import { byDate, byName } from '@/lib/data/records/lists';
import { addDays, today } from '@/lib/format/dates';
import { item, product, sale } from '@/lib/loja/testing/records';
import { bill, entry } from '@/lib/pessoal/testing/records';

import { appointments, clients } from './records';
import { report } from './report';

const TYPED = [
  'quem sumiu e eu devo chamar',
  'quando a erica 4711 veio pela ultima vez',
  'quanto tenho do produto 1234',
  'qem vem amanha de manha',
  'recebi 80 da carla no pix',
  'quem sao meus melhores clientes',
  'quanto gastei com mercado no mes passado',
];

const day = today();
const many = <Record>(count: number, make: (index: number) => Record): Record[] =>
  Array.from({ length: count }, (_, index) => make(index));

const context: AssistantContext = {
  today: day,
  now: '10:00',
  areas: ['servicos', 'loja', 'pessoal'],
  accounts: [],
  txs: many(10_000, (i) => entry({ id: `${i}`, date: addDays(day, -(i % 700)), category: 'Mercado' })),
  bills: [bill()],
  budgets: [],
  goals: [],
  clients: clients(10_000).sort(byName),
  appts: appointments(50_000, day).sort(byDate),
  products: many(2_000, (i) => product({ id: `${i}`, name: `Produto ${i}` })),
  moves: many(10_000, (i) => ({
    id: `${i}`,
    createdAt: 0,
    updatedAt: 0,
    productId: `${i % 2_000}`,
    qty: 1,
    kind: 'entrada',
    date: day,
  })),
  sales: many(10_000, (i) => sale({ id: `${i}`, date: addDays(day, -(i % 700)), items: [item()] })),
  expenses: [],
  packages: [],
  gifts: [],
  club: [],
  monthlyGoal: null,
};

/** The time until an answer, after each letter typed. */
const times = TYPED.flatMap((text) =>
  many(text.length, (index) => {
    const start = performance.now();
    // The text grows by one letter each time: index 0 asks with the first letter alone, the last
    // index with the whole question.
    askV2(text.slice(0, index + 1), context);
    return performance.now() - start;
  }),
);
/**
 * The very first call is told apart from the rest, so that its start-up cost doesn't count in the
 * percentile.
 */
const [first = 0, ...later] = times;
/**
 * Sorting happens in place, and the at(-1) below relies on it to find the slowest. With 200 times
 * the index would be 190.
 */
const p95 = later.sort((a, b) => a - b)[Math.floor(later.length * 0.95)] ?? NaN;
report(
  'a letter in a question to the assistant, 10,000 clients and 2,000 products, 95th percentile, in ms',
  p95,
  16,
  `the first ${Math.round(first)}, the slowest ${Math.round(later.at(-1) ?? NaN)}`,
);
