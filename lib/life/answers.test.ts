/*
 * Checks the wording and tone of the assistant's answers, and how spending by category is set
 * beside the month before. Each row of the table lays a few fields over the input of `lifeInput`,
 * runs all the questions through `askAssistant` and looks at one answer. The texts are compared
 * whole, so a change of wording, rounding or date format fails here.
 */
import type { FinBudget } from '@/lib/pessoal/records';
import { bill, entry, goal } from '@/lib/pessoal/testing/records';

import { askAssistant } from './askAssistant';
import { expenseTrend } from './expenseTrend';
import type { ContactTip, LifeAnswer, LifeInput } from './records';
import { account, lifeInput } from './testing/input';

const due = (name: string, nextDue: string, amount: number) => bill({ name, nextDue, amount });
/**
 * Falls in April 2027 unless a date is given, which the rows about last month do with 31 March. It
 * belongs to no account.
 */
const spent = (category: string, amount: number, date = '2027-04-02') =>
  entry({ category, amount, date, accountId: null });
const budget = { category: 'Lazer', amount: 100 } as FinBudget;
/**
 * Both have the same reason, but the answer gives it for the first only and just names the other.
 */
const contacts = ['Ana Souza', 'Bia Lima'].map(
  (name) => ({ name, reason: 'velmora vence hoje' }) as ContactTip,
);

// The rows count from 25 April 2027: a bill of the 20th is 5 days late, one of 5 May is the last
// within 10 days, and one of 6 May falls outside. Of two bills due on the same day the larger
// comes first, Luz with 80 before Gás with 50. A balance of 300 against a goal of 300 leaves
// nothing, which already counts as bad. For saving, 15% of an income of 200 is 30, and six months
// of spending 100 make 600.
test.each<[LifeAnswer['id'], Partial<LifeInput>, LifeAnswer['tone'], string]>([
  [
    'gastar',
    {},
    'good',
    'Até R$ 300,00 por semana até o fim do mês. Já separei R$ 0,00 das contas que vencem. Saldo hoje: R$ 300,00.',
  ],
  [
    'gastar',
    { goals: [goal({ deadline: '2027-05-10', target: 300 })] },
    'bad',
    'O ideal é segurar os gastos: o saldo (R$ 300,00) não cobre R$ 300,00 entre contas e metas até o fim do mês.',
  ],
  [
    'pagar',
    { bills: [due('Gás', '2027-04-26', 50), due('Luz', '2027-04-26', 80), due('Água', '2027-04-20', 20)] },
    'bad',
    'Água (R$ 20,00), que venceu há 5 dia(s). Depois: Luz em 26/04, Gás em 26/04.',
  ],
  [
    'gastar',
    { accounts: [account({ opening: -50 })] },
    'bad',
    'O ideal é segurar os gastos: o saldo é -R$ 50,00.',
  ],
  ['pagar', { bills: [due('Luz', '2027-05-05', 80)] }, 'info', 'Luz (R$ 80,00), que vence em 05/05.'],
  [
    'pagar',
    { bills: [due('Luz', '2027-05-06', 80)] },
    'good',
    'Nenhuma conta vence nos próximos 10 dias. Tudo em dia.',
  ],
  [
    'orcamento',
    { budgets: [budget], txs: [spent('Lazer', 100)] },
    'warn',
    'Lazer: 100% (R$ 100,00 de R$ 100,00)',
  ],
  [
    'orcamento',
    {
      topExpense: [
        { category: 'Casa', total: 500, prev: 490 },
        { category: 'Lazer', total: 125, prev: 100 },
      ],
    },
    'warn',
    'Lazer subiu para R$ 125,00 (era R$ 100,00 no mês passado). Que tal criar um limite?',
  ],
  [
    'orcamento',
    { txs: [spent('Casa', 90), spent('Lazer', 10)] },
    'info',
    'Maior gasto do mês: Casa (R$ 90,00). Nenhum limite estourado.',
  ],
  [
    'orcamento',
    { txs: [spent('Casa', 90, '2027-03-31')] },
    'info',
    'Nenhum gasto lançado neste mês. O maior do mês passado: Casa (R$ 90,00).',
  ],
  ['orcamento', {}, 'info', 'Lance os gastos (ou importe o extrato) para eu mostrar onde vai o dinheiro.'],
  [
    'meta',
    { goals: [goal({ name: 'Carro', target: 100, deadline: '2027-05-10' }), goal({ name: 'Casa' })] },
    'info',
    'Carro: R$ 100,00/mês (faltam R$ 100,00)',
  ],
  [
    'meta',
    { txs: [spent('Casa', 100), entry({ date: '2027-04-02', type: 'receita', amount: 200 })] },
    'info',
    'Uma boa meta é R$ 30,00 por mês (15% do que entra). ' +
      'A reserva ideal é R$ 600,00 (6 meses de gastos); crie a meta "Reserva de emergência".',
  ],
  ['negocio', { business: true, contacts }, 'info', 'Chamar Ana (velmora vence hoje). Depois: Bia.'],
  [
    'negocio',
    { business: true, freeSlot: { date: '2027-04-26', time: '09:00' } },
    'info',
    'Divulgar o horário livre de 26/04 às 09:00 no status do WhatsApp.',
  ],
])('%s', (id, fields, tone, a) => {
  // An id without an answer makes `find` give undefined, which fails the match as well.
  expect(askAssistant(lifeInput(fields)).find((answer) => answer.id === id)).toMatchObject({ tone, a });
});

test('nothing is said about a business that there is none of', () => {
  const ids = askAssistant(lifeInput({ accounts: [account()] })).map(({ id }) => id);
  // `toEqual` checks the order too, and that `negocio` is absent rather than empty.
  expect(ids).toEqual(['gastar', 'pagar', 'orcamento', 'meta']);
});

test('a category stands beside the month before', () => {
  // The 40 of 31 March count only as `prev` of Lazer. Casa has nothing in March, so its `prev` is
  // 0 and not missing.
  const txs = [spent('Casa', 90), spent('Lazer', 10), spent('Lazer', 40, '2027-03-31')];
  expect(expenseTrend(txs, '2027-04')).toEqual([
    { category: 'Casa', total: 90, prev: 0 },
    { category: 'Lazer', total: 10, prev: 40 },
  ]);
});
