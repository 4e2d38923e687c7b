/*
 * Checks the two written reports, that of a week and that of a day, line by line. Both cover a
 * full case and a nearly empty one, to show which lines vanish.
 */
import type { FinBudget } from '@/lib/pessoal/records';
import { bill, entry, goal } from '@/lib/pessoal/testing/records';

import { dayText, type DayTextFacts } from './dayText';
import { lifeInput } from './testing/input';
import { weekLife, weekLifeLines } from './week';

test('the week of a household, in words', () => {
  // The week runs from 12 to 18 April, so the payment of the 19th is left out. A finished goal
  // still counts its deposit. The bill overdue since 1 April joins the next seven days, and that
  // of 3 May falls outside.
  const input = lifeInput({
    txs: [
      entry({ date: '2027-04-12', billId: 'b', amount: 80 }),
      entry({ date: '2027-04-18', category: 'Lazer', amount: 101 }),
      entry({ date: '2027-04-19', billId: 'b' }),
    ],
    goals: [goal({ done: true, deposits: [{ id: '1', date: '2027-04-18', amount: 25 }] })],
    budgets: [{ category: 'Lazer', amount: 100 } as FinBudget],
    bills: [
      bill({ nextDue: '2027-04-01' }),
      bill({ nextDue: '2027-05-02' }),
      bill({ nextDue: '2027-05-03' }),
    ],
  });
  // A score of 0 is still a score and keeps its line.
  expect(weekLifeLines(weekLife('2027-04-12', input), { score: 0, idea: 'Pet do dia' })).toEqual([
    'Casa: 1 conta paga (R$ 80,00)',
    'Metas: guardou R$ 25,00 na semana',
    'Orçamento estourado: Lazer',
    'Próximos 7 dias: 2 contas (R$ 240,00)',
    'Saúde financeira: 0/100',
    'Ideia de post da semana: Pet do dia',
  ]);
  expect(weekLifeLines(weekLife('2027-04-12', lifeInput()))).toEqual([]);
});

/**
 * The null facts drop their lines, while sums of 0 are still written out.
 */
const quiet: DayTextFacts = {
  date: '2027-04-25',
  name: '',
  total: 0,
  spent: 0,
  attended: 0,
  pending: 0,
  tomorrow: 0,
  billsTomorrow: 0,
  billsAmount: 0,
  perWeek: null,
  free: null,
  idea: null,
};

// The second case overrides `quiet`, so each added line comes from a fact named there.
test.each([
  [
    quiet,
    [
      '☀️ Resumo do dia 25/04',
      'Entrou hoje: R$ 0,00 · Gastos de hoje: R$ 0,00',
      'Amanhã: 0 agendamentos · 0 contas',
    ],
  ],
  [
    {
      ...quiet,
      name: 'Studio Bela',
      total: 150,
      spent: 20,
      attended: 2,
      pending: 50,
      tomorrow: 1,
      billsTomorrow: 1,
      billsAmount: 80,
      perWeek: 100,
      free: 200,
      idea: 'Combo',
    },
    [
      '☀️ Resumo do dia 25/04 · Studio Bela',
      'Entrou hoje: R$ 150,00 · Gastos de hoje: R$ 20,00',
      'Atendimentos: 2 · a receber R$ 50,00',
      'Sobra até o fim do mês: R$ 200,00 (R$ 100,00 por semana)',
      'Amanhã: 1 agendamento · 1 conta (R$ 80,00)',
      'Ideia de post: Combo',
    ],
  ],
])('the summary of a day', (facts, lines) => expect(dayText(facts).split('\n')).toEqual(lines));
