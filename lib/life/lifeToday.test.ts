/*
 * Checks the list of today from three sides: the wording of single items, the order and the cut of
 * the whole list, and the share that each area gets to see. The cases hand a few fields to
 * `lifeInput` and run the real `lifeToday`, so the sums and dates in the expected texts come from
 * the modules beneath it. The fixtures are built around one fixed day, and moving it would change
 * most of the expected texts.
 */
import type { FinBudget } from '@/lib/pessoal/records';
import { bill, card, entry, goal } from '@/lib/pessoal/testing/records';

import { lifeFor, lifeForAreas } from './lifeFor';
import { lifeToday } from './lifeToday';
import type { BusinessHealth, ContactTip, LifeInput } from './records';
import { account, lifeInput } from './testing/input';

/**
 * Six days of April are left, today included. With less than a week to go, `monthRoom` gives the
 * whole room as the amount per week.
 */
const TODAY = '2027-04-25';
const budget = { category: 'Lazer', amount: 100 } as FinBudget;
const leisure = (amount: number) => [
  entry({ date: '2027-04-02', category: 'Lazer', accountId: null, amount }),
];
const flowMin = { date: '2027-05-02', balance: -80 };
/**
 * Has two alerts, yet the lists below expect a single `negocio-alerta`.
 */
const health = {
  alerts: ['Previsão em 50% da meta do mês', 'Outro'],
  parts: [],
} as unknown as BusinessHealth;
const contacts = [{ name: 'Ana Souza', reason: 'velmora vence hoje' }] as ContactTip[];

/**
 * The id doubles as the name, and the default of 10 makes the totals easy to follow: two bills are
 * R$ 20,00.
 */
const due = (id: string, nextDue: string, amount = 10) => bill({ id, name: id, nextDue, amount });

// Late matters add up, 10 + 5.50 and 10 + 50, and the text names the oldest, wherever it stands in
// the list. A bill three days ahead is still announced, while the one of 29 April, four days
// ahead, is left out. Spending exactly 100 of 100 counts as over the budget, but 99.60 does not,
// though it is shown rounded as 100%. With a balance of 100 and 150 needed for the goal, 50 are
// lacking, and the weekly amount stops at 0.
test.each<[string, Partial<LifeInput>, string, string]>([
  [
    'late bills',
    { bills: [due('Luz', '2027-04-20'), due('Gás', '2027-04-10', 5.5)] },
    '2 contas atrasadas · R$ 15,50',
    'Gás venceu em 10/04. Pague ou marque como paga.',
  ],
  [
    'a late bill and a late invoice',
    {
      bills: [due('Luz', '2027-04-20')],
      cards: [card({ id: 'visa', name: 'Visa', closingDay: 1, dueDay: 10 })],
      txs: [entry({ accountId: null, cardId: 'visa', date: '2027-03-20', amount: 50 })],
    },
    '2 contas atrasadas · R$ 60,00',
    'Fatura Visa venceu em 10/04. Pague ou marque como paga.',
  ],
  [
    'a bill of today',
    { bills: [due('Luz', TODAY)] },
    'Luz vence hoje · R$ 10,00',
    'Toque para pagar e lançar no extrato.',
  ],
  [
    'a bill that pays itself',
    { bills: [{ ...due('Luz', '2027-04-28'), autoPay: true }] },
    'Luz vence em 3 dias · R$ 10,00',
    'Está no débito automático.',
  ],
  [
    'bills of the next days',
    { bills: [due('Luz', '2027-04-27'), due('Gás', '2027-04-26'), due('Água', '2027-04-29')] },
    '2 contas até 27/04 · R$ 20,00',
    'Gás, Luz',
  ],
  [
    'a budget that is spent',
    { budgets: [budget], txs: leisure(100) },
    'Orçamento de Lazer estourou (100%)',
    'Passou R$ 0,00 do limite de R$ 100,00.',
  ],
  [
    'a budget that is nearly spent',
    { budgets: [budget], txs: leisure(99.6) },
    'Lazer: 100% do orçamento',
    'Restam R$ 0,40 até o fim do mês.',
  ],
  [
    'more bills than money',
    { accounts: [account({ opening: 5 })], bills: [due('Luz', '2027-04-30')] },
    'Faltam R$ 5,00 para as contas do mês',
    'Saldo de R$ 5,00 e R$ 10,00 em contas até o fim do mês.',
  ],
  [
    'goals that need more than there is',
    { accounts: [account({ opening: 100 })], goals: [goal({ target: 150, deadline: '2027-05-01' })] },
    'Dá para gastar R$ 0,00 por semana',
    'Depois de R$ 0,00 em contas e R$ 150,00 para as metas, sobram -R$ 50,00 até o fim do mês.',
  ],
  [
    'money to receive',
    { business: true, receivable: 70, receivableCount: 1 },
    'R$ 70,00 a receber de 1 cliente',
    'Mande a cobrança pelo WhatsApp com o Pix pronto (você envia).',
  ],
  [
    'clients to call',
    { business: true, toCall: 1, contacts },
    '1 cliente para chamar hoje',
    'Ana: velmora vence hoje. A mensagem já vai pronta.',
  ],
  [
    'a free time today',
    { business: true, freeSlot: { date: TODAY, time: '15:00' } },
    'Horário livre hoje às 15:00',
    'Divulgue nos status e grupos: o texto sai pronto.',
  ],
])('%s', (_name, fields, title, text) => {
  // Other items may stand beside the expected one, and only its title and text are compared.
  expect(lifeToday(lifeInput(fields))).toContainEqual(expect.objectContaining({ title, text }));
});

/**
 * Without a `limit`, undefined is passed on, so the default of six in `lifeToday` applies.
 */
const ids = (fields: Partial<LifeInput>, limit?: number) =>
  lifeToday(lifeInput(fields), limit).map(({ id }) => id);

const busy: Partial<LifeInput> = {
  budgets: [budget],
  txs: leisure(130),
  bills: [due('Luz', TODAY)],
  flowMin,
  business: true,
  receivable: 70,
  contacts,
  apptsToday: 2,
  freeSlot: { date: TODAY, time: '15:00' },
  health,
};

// Here the whole list is compared, order included. Without a business `fluxo` stays, and `sobra`
// appears because the cut no longer reaches it. An archived account is not the same as none: it
// brings `sobra` before `casa-setup`.
test.each<[string, Partial<LifeInput>, string[]]>([
  [
    'the most urgent first, six at most',
    busy,
    ['orcamento', 'fluxo', 'vencendo', 'receber', 'negocio-alerta', 'velmora'],
  ],
  [
    'no business, no matter of it but the cash',
    { ...busy, business: false },
    ['orcamento', 'fluxo', 'vencendo', 'sobra'],
  ],
  ['no account yet', { accounts: [] }, ['casa-setup']],
  ['only archived accounts', { accounts: [account({ archived: true })] }, ['sobra', 'casa-setup']],
  ['a free time tomorrow', { business: true, freeSlot: { date: '2027-04-26', time: '09:00' } }, ['sobra']],
  ['a goal without a deadline', { goals: [goal()] }, ['sobra']],
])('%s', (_name, fields, expected) => expect(ids(fields)).toEqual(expected));

test('each area shows what concerns it', () => {
  // The limit of 20 keeps the usual cut from hiding items, such as `sobra`, before they are shared
  // out.
  const items = lifeToday(lifeInput(busy), 20);
  const idsOf = (list: typeof items) => list.map(({ id }) => id);
  expect(idsOf(lifeFor(items, 'loja'))).toEqual(['fluxo', 'negocio-alerta']);
  // The result follows urgency, not the order of the areas, and `fluxo`, which the shop shows too,
  // appears once.
  expect(idsOf(lifeForAreas(items, ['loja', 'pessoal']))).toEqual([
    'orcamento',
    'fluxo',
    'vencendo',
    'negocio-alerta',
    'sobra',
  ]);
  expect(lifeForAreas(items, ['pessoal', 'servicos'])).toEqual(lifeFor(items, 'tudo'));
  // No areas means no items, not all of them.
  expect(lifeForAreas(items, [])).toEqual([]);
});
