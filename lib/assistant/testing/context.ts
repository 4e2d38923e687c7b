/*
 * Builds the records that the assistant's tests ask about. `context` returns a full set for
 * 2026-03-18 at 10:00, and a field passed in replaces the default as a whole, so a list is swapped
 * and not extended. The defaults depend on each other and on expected answers: the visit 'v2' has
 * a paid deposit of 20, which leaves Lívia owing 30 of 50, and 'v6' is a sample that must not show
 * up among the booked visits. New defaults can therefore change sums in tests that never name
 * them.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Client } from '@/lib/data/records';
import { account } from '@/lib/life/testing/input';
import { item, product, sale } from '@/lib/loja/testing/records';
import { bill, entry, goal } from '@/lib/pessoal/testing/records';

import type { AssistantContext } from '../records';

/**
 * `fields` is spread last, so it wins over the defaults: Dona Rita gets 15 days between visits in
 * place of 30.
 */
export const client = (id: string, name: string, fields: Partial<Client> = {}): Client => ({
  id,
  name,
  phone: '',
  service: 'Corte',
  avgValue: 50,
  frequencyDays: 30,
  notes: '',
  createdAt: 0,
  updatedAt: 0,
  ...fields,
});

/**
 * `as const` keeps the two texts as literal types, which the records expect. Where it is spread,
 * later fields win: 'v2' sets `payment` to 'Pendente' after it and so is done but not paid.
 */
const done = { status: 'Realizado', payment: 'Pago' } as const;

/** For tests: someone with all areas and a little of everything, on a Wednesday morning. */
export const context = (fields: Partial<AssistantContext> = {}): AssistantContext => ({
  today: '2026-03-18',
  now: '10:00',
  areas: ['servicos', 'loja', 'pessoal'],
  accounts: [
    account({ id: 'a', name: 'Conta Nubank' }),
    account({ id: 'b', name: 'Carteira', kind: 'carteira', opening: 50 }),
  ],
  txs: [
    entry({ id: '1', date: '2026-03-17', amount: 80, category: 'Mercado' }),
    entry({ id: '2', date: '2026-03-10', amount: 40, category: 'Fornecedores', scope: 'negocio' }),
    entry({ id: '3', date: '2026-03-11', amount: 900, category: 'Pagamento de fatura', scope: 'negocio' }),
    entry({ id: '4', date: '2026-02-10', amount: 60, category: 'Lazer' }),
  ],
  bills: [bill({ name: 'Conta de luz', nextDue: '2026-03-20' })],
  budgets: [{ id: 'l', createdAt: 0, updatedAt: 0, category: 'Mercado', amount: 500 }],
  goals: [goal({ name: 'Viagem' })],
  clients: [
    client('ana', 'Amanda Souza', { birthday: '03-20' }),
    client('livia', 'Lívia Prado'),
    client('rita', 'Dona Rita', { frequencyDays: 15 }),
    client('marco', 'Marco Lima'),
  ],
  appts: [
    visit({ id: 'v1', clientId: 'rita', date: '2026-01-05', ...done, service: 'Escova', value: 70 }),
    visit({
      id: 'v2',
      clientId: 'livia',
      date: '2026-03-03',
      ...done,
      payment: 'Pendente',
      depositStatus: 'pago',
      deposit: 20,
    }),
    visit({ id: 'v3', clientId: 'ana', date: '2026-03-04', ...done }),
    visit({ id: 'v4', clientId: 'ana', date: '2026-03-18', time: '15:00' }),
    visit({
      id: 'v5',
      clientId: 'livia',
      date: '2026-03-19',
      time: '09:00',
      durationMin: 90,
      status: 'Confirmado',
    }),
    visit({ id: 'v6', clientId: 'livia', date: '2026-03-20', time: '09:00', sample: true }),
    visit({ id: 'v7', clientId: 'marco', date: '2026-12-09', time: '09:00' }),
  ],
  products: [
    product({ id: 'x', name: 'Xampu', minStock: 5 }),
    product({ id: 'c', name: 'Creme de pentear', minStock: 0 }),
  ],
  moves: [
    { id: 'm', createdAt: 0, updatedAt: 0, productId: 'x', qty: 3, kind: 'entrada', date: '2026-03-01' },
  ],
  sales: [
    sale({
      id: 's1',
      date: '2026-03-05',
      total: 30,
      method: 'pix',
      items: [item({ productId: 'x', qty: 3 })],
    }),
    sale({ id: 's2', date: '2026-03-06', total: 10, method: 'fiado', paid: false }),
  ],
  expenses: [],
  packages: [],
  gifts: [],
  club: [],
  monthlyGoal: 1000,
  ...fields,
});
