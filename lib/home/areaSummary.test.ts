/*
 * Gives the three summaries small handmade figures and compares the finished sentences: which
 * bills are due within the week, singular against plural, and what remains readable when the money
 * function hides amounts.
 */
import { brl } from '@/lib/format/money';
import type { Life } from '@/lib/life/records';
import { card, purchase } from '@/lib/pessoal/testing/records';

import { householdSummary, servicesSummary, shopSummary } from './areaSummary';

const bill = (nextDue: string, amount: number, active = true) => ({ nextDue, amount, active });
/**
 * The cast lets a few fields stand for a whole `Life`; a summary that begins to read another field
 * finds it undefined here.
 */
const life = (input: object, numbers: object = {}) => ({ input, numbers }) as unknown as Life;

test('the household counts the bills of a week, late ones and those of next month too', () => {
  // A week from 30 March ends on 6 April. The late 10 and the 90 of 2 April make 100; 7 April is a
  // day too far, and the last bill is inactive.
  const bills = [
    bill('2027-03-01', 10),
    bill('2027-04-02', 90),
    bill('2027-04-07', 5),
    bill('2027-03-30', 7, false),
  ];
  const of = (list: object[], numbers: object) =>
    householdSummary(life({ today: '2027-03-30', bills: list }, { balance: 5, ...numbers }), brl).lines;
  expect(of(bills, { free: -150 })).toEqual([
    'Faltam R$ 150,00 para as contas do mês',
    '2 contas vencem em 7 dias · R$ 100,00',
  ]);
  // The purchase of 20 March reaches the list as the card's invoice due on 2 April, so it counts
  // as one bill.
  const [cards, txs] = [[card({ dueDay: 2 })], [purchase('2027-03-20', 160)]];
  const withCard = life({ today: '2027-03-30', bills: [], cards, txs }, { free: 0, perWeek: 0 });
  expect(householdSummary(withCard, brl).lines[1]).toBe('1 conta vence em 7 dias · R$ 160,00');
  expect(of([], { free: 0, perWeek: 0 })).toEqual([
    'Dá para gastar R$ 0,00 por semana',
    'Nenhuma conta vence nos próximos 7 dias',
  ]);
});

test('one is no plural, and hidden amounts leave the counts', () => {
  const hidden = () => 'R$ ••••';
  expect(servicesSummary(life({ receivable: 70, apptsToday: 1, toCall: 1 }), hidden)).toEqual({
    big: 'R$ •••• a receber',
    lines: ['1 atendimento hoje', '1 cliente para chamar'],
  });
  expect(servicesSummary(life({ apptsToday: 0, hasWorked: true, toCall: 0 }), hidden).lines[0]).toBe(
    '0 atendimentos ainda hoje',
  );
  expect(shopSummary({ total: 0, count: 0, profit: 0 }, 0, brl)).toEqual({
    big: 'R$ 0,00 em vendas hoje',
    lines: ['0 vendas · lucro bruto R$ 0,00', 'Estoque em dia'],
  });
});
