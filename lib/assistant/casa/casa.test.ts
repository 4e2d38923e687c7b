/*
 * Runs whole sentences through the assistant against one invented household and compares the
 * replies. The first table keeps the household as it is and checks both the intent chosen and the
 * text. The second replaces some of its fields to reach the edge cases, and checks only the text.
 * The expected texts are fragments, so a reply may say more than its row shows. Dates are fixed
 * around 18 March 2026, and the amounts are worked out by hand from the records below, so changing
 * one record shifts many rows.
 */
import { account } from '@/lib/life/testing/input';
import type { FinBudget } from '@/lib/pessoal/records';
import { DEFAULT_SETTINGS } from '@/lib/pessoal/settings';
import { bill, card, deposits, entry, goal, purchase } from '@/lib/pessoal/testing/records';

import { askV2 } from '../askV2';
import type { AssistantContext } from '../records';
import { context } from '../testing/context';

/**
 * The id joins date and category, so two expenses in one category need different days.
 */
const spent = (date: string, amount: number, category: string, description = category) =>
  entry({ id: `${date}${category}`, date, amount, category, description });
/**
 * The date alone is the id here; it can't meet that of an expense, which has its category
 * appended.
 */
const earned = (date: string, amount: number) =>
  entry({ id: date, date, amount, type: 'receita', description: 'Salário' });
/**
 * The cast covers the fields of a budget that aren't filled in here.
 */
const limit = (category: string, amount: number) => ({ id: category, category, amount }) as FinBudget;

/** On a Wednesday, the 18th of March. */
const household = (fields: Partial<AssistantContext> = {}) =>
  context({
    areas: ['pessoal'],
    settings: { ...DEFAULT_SETTINGS, meiEnabled: true },
    accounts: [
      account({ id: 'x', name: 'Carteira', opening: 50 }),
      account({ id: 'y', name: 'Nubank', opening: 1200 }),
      account({ id: 'z', name: 'Antiga', opening: 999, archived: true }),
    ],
    txs: [
      earned('2026-03-05', 2000),
      spent('2026-03-02', 900, 'Mercado', 'Compra do mês'),
      spent('2026-03-10', 100, 'Lazer', 'Cinema'),
      spent('2026-03-11', 1500, 'Pagamento de fatura', 'Fatura'),
      earned('2026-02-05', 2000),
      spent('2026-02-10', 500, 'Mercado', 'Feira'),
      spent('2026-02-20', 300, 'Lazer', 'Show'),
    ],
    bills: [
      bill({ name: 'Conta de luz', amount: 120, nextDue: '2026-03-10' }),
      bill({ name: 'Internet', amount: 100, nextDue: '2026-03-20' }),
      bill({ name: 'Netflix', amount: 40, nextDue: '2026-03-30', category: 'Assinaturas' }),
      bill({ name: 'Primeira parcela', amount: 500, nextDue: '2026-05-30' }),
      bill({ name: 'Academia', active: false, nextDue: '2026-03-19' }),
    ],
    budgets: [limit('Mercado', 800), limit('Lazer', 120)],
    goals: [goal({ name: 'Reserva', target: 1000, deposits: deposits(250) })],
    ...fields,
  });

/**
 * Only the beginning of the reply, as the late light bill is mentioned after it. Netflix falls due
 * on the 30th, past this week, and Academia is inactive, so Internet is the only one counted.
 */
const DUE = '1 conta vence nesta semana, total R$ 100,00: Internet R$ 100,00 (20/03).';

// March expenses are 900 + 100 = 1000, without the card payment of 1500, which counts only as the
// largest single entry; over 18 days that is 55.56 a day. February has 800, but only 500 by the
// 18th, hence the +100%. What is left is 1250 - (120 + 100 + 40) = 990 for the 14 days from the
// 18th to the 31st: 70.71 a day, 495 a week. In May the three monthly bills come round again
// beside the 500 due on the 30th, making 760.
test.each([
  [
    'Qual é o meu saldo?',
    'saldo',
    'Você tem R$ 1.250,00 somando 2 contas: Carteira R$ 50,00 e Nubank R$ 1.200,00.',
  ],
  ['quanto eu tenho na conta', 'saldo', 'Você tem R$ 1.250,00'],
  ['saldo do nubank', 'saldo_conta', 'Na Nubank tem R$ 1.200,00.'],
  [
    'Quanto gastei com mercado?',
    'gasto_categoria',
    'Você gastou R$ 900,00 com Mercado neste mês (90% dos gastos). O limite é R$ 800,00: passou R$ 100,00.',
  ],
  [
    'qto gastei com lazer mes passado',
    'gasto_categoria',
    'Você gastou R$ 300,00 com Lazer em fevereiro (38% dos gastos).',
  ],
  ['Quanto gastei este mês?', 'gastos', 'Você gastou R$ 1.000,00 neste mês (média de R$ 55,56 por dia).'],
  ['quanto gastei no último mês?', 'gastos', 'Você gastou R$ 800,00 em fevereiro'],
  ['quanto gastei nos ultimos 10 dias', 'gastos', 'Você gastou R$ 100,00 nos últimos 10 dias'],
  ['Quanto gastei hoje?', 'gastos', 'Nenhum gasto lançado hoje.'],
  [
    'onde eu mais gastei?',
    'maior_gasto',
    'Mercado lidera com R$ 900,00, depois Lazer (R$ 100,00). O maior gasto foi Fatura (R$ 1.500,00, 11/03).',
  ],
  ['quanto recebi esse mes', 'receitas', 'Entraram R$ 2.000,00 em lançamentos neste mês.'],
  [
    'Quanto posso gastar por semana?',
    'sobra',
    'Depois das contas que ainda vencem este mês (R$ 260,00), sobram R$ 990,00 até dia 31: cerca de R$ 495,00 por semana ou R$ 70,71 por dia.',
  ],
  ['Quanto sobra até o fim do mês?', 'sobra', 'sobram R$ 990,00'],
  [
    'sobrou dinheiro mês passado?',
    'resultado',
    'Em fevereiro entraram R$ 2.000,00 e saíram R$ 800,00: sobraram R$ 1.200,00.',
  ],
  [
    'Gastei mais que no mês passado?',
    'comparar',
    'Até dia 18 você gastou R$ 1.000,00; no mesmo período do mês passado foram R$ 500,00. São R$ 500,00 a mais (+100%).',
  ],
  ['Quais contas vencem esta semana?', 'contas_vencer', DUE],
  ['contas q vence essa semana', 'contas_vencer', DUE],
  ['quais contas vencem?', 'contas_vencer', '1 conta vence nos próximos 7 dias'],
  ['quais contas vencem este mês?', 'contas_vencer', '2 contas vencem neste mês, total R$ 140,00'],
  ['contas que vencem em maio', 'contas_vencer', '4 contas vencem em maio, total R$ 760,00'],
  [
    'Tenho conta atrasada?',
    'contas_atrasadas',
    '1 conta está atrasada (R$ 120,00): Conta de luz, venceu 10/03. Pague primeiro as que cobram juros maiores.',
  ],
  [
    'Quando vence a conta de luz?',
    'conta_especifica',
    'Conta de luz: R$ 120,00, venceu em 10/03 (atrasada 8 dias).',
  ],
  ['quando vence a internet', 'conta_especifica', 'Internet: R$ 100,00, vence em 20/03 (daqui a 2 dias).'],
  [
    'dá para pagar a internet?',
    'conta_especifica',
    'Dá para pagar: com tudo o que vence até lá, sobram R$ 1.030,00.',
  ],
  ['quanto devo no cartão?', 'fatura', 'Nenhuma fatura em aberto.'],
  ['quando vence o DAS?', 'conta_especifica', 'DAS do MEI: R$ 86,05, vence em 20/03 (daqui a 2 dias).'],
  ['o DAS está atrasado?', 'conta_especifica', 'vence em 20/03'],
  ['tenho que pagar o DAS?', 'conta_especifica', 'vence em 20/03'],
  [
    'Estourei algum orçamento?',
    'orcamento',
    'Estourou: Mercado (R$ 900,00 de R$ 800,00). Perto do limite: Lazer.',
  ],
  ['orçamento de lazer', 'orcamento', 'Lazer: gastou R$ 100,00 de R$ 120,00 (83%). Restam R$ 20,00.'],
  ['Como estão minhas metas?', 'metas', 'Reserva: 25% (R$ 250,00 de R$ 1.000,00).'],
  [
    'Quanto guardar por mês?',
    'guardar',
    'Com média de R$ 2.000,00 de entradas e R$ 800,00 de gastos, a meta é guardar R$ 300,00 por mês (15%). Hoje sobram R$ 1.200,00: dá para guardar.',
  ],
  [
    'Quanto devo ter de reserva de emergência?',
    'reserva',
    'O ideal é R$ 4.800,00 (6 meses de gastos de R$ 800,00). Você já tem R$ 250,00 (5%).',
  ],
  [
    'Quanto pago de assinaturas?',
    'assinaturas',
    'Você tem 1 assinatura somando R$ 40,00 por mês (R$ 480,00 por ano): Netflix.',
  ],
  ['Quais foram meus últimos gastos?', 'ultimos', '11/03 Fatura R$ 1.500,00; 10/03 Cinema R$ 100,00; 02/03'],
  [
    'como estão as minhas finanças',
    'saude',
    'Este mês: gastos abaixo das entradas, 1 conta atrasada e 1 orçamento estourado. Atenção:',
  ],
])('%s', (question, id, text) => {
  const answer = askV2(question, household());
  // Also fails when the answer is null, so a sentence nobody understood is reported here, before
  // its text is compared.
  expect(answer).toMatchObject({ id });
  expect(answer?.a).toContain(text);
});

/**
 * A purchase on the 5th comes before the closing on the 10th, so it is on the invoice due on the
 * 18th, which is today. With no bills, that invoice is the whole total.
 */
const onCard = {
  bills: [],
  cards: [card({ closingDay: 10, dueDay: 18 })],
  txs: [purchase('2026-03-05', 160)],
};

// On the 29th three days are left: 1250 / 3 = 416.67 a day, and the week stops at 1250 instead of
// seven times that. A bill of 1300 leaves 50 missing; a goal of 800 leaves 1250 - 800 = 450. On 31
// March the comparison takes in all of February, 500 + 300. Business spending counts in the
// category's 1000 but not against the household limit, where 800 - 300 leaves 500. The fields are
// part of the test title because several rows ask the same question.
test.each<[string, Partial<AssistantContext>, string]>([
  ['quais contas vencem hoje?', onCard, 'total R$ 160,00: Fatura Azul R$ 160,00 (18/03)'],
  ['qual conta pagar primeiro?', onCard, 'Fatura Azul (R$ 160,00), que vence hoje.'],
  // Three days are left: a week may not cost more than there is.
  [
    'quanto posso gastar',
    { today: '2026-03-29', bills: [] },
    'cerca de R$ 1.250,00 por semana ou R$ 416,67 por dia',
  ],
  [
    'quanto posso gastar',
    { bills: [bill({ amount: 1300, nextDue: '2026-03-20' })] },
    'Faltam R$ 50,00 para pagar',
  ],
  [
    'quanto posso gastar',
    { bills: [], goals: [goal({ target: 800, deadline: '2026-04-10' })] },
    'Depois das contas que ainda vencem este mês (R$ 0,00) e de R$ 800,00 para as metas, sobram R$ 450,00 até dia 31',
  ],
  ['quanto posso gastar', { accounts: [] }, 'Cadastre suas contas'],
  ['dá para comprar uma geladeira de 1500?', { bills: [] }, 'sobram R$ 1.250,00 até dia 31'],
  ['comparar com o mês passado', { today: '2026-03-31' }, 'no mesmo período do mês passado foram R$ 800,00'],
  ['quanto guardar', { txs: [] }, 'Lance suas receitas por um mês e eu calculo.'],
  ['reserva', { txs: [], goals: [] }, 'Lance seus gastos de um mês'],
  ['estourei o orçamento?', { txs: [] }, 'Tudo dentro do limite. O mais usado é Mercado (0%).'],
  [
    'quanto gastei com mercado?',
    {
      txs: [
        spent('2026-03-02', 300, 'Mercado'),
        { ...spent('2026-03-03', 700, 'Mercado'), scope: 'negocio' },
      ],
    },
    'Você gastou R$ 1.000,00 com Mercado neste mês (100% dos gastos). Em casa foram R$ 300,00. O limite é R$ 800,00: restam R$ 500,00.',
  ],
  ['tenho conta atrasada?', { bills: [] }, 'Nenhuma conta atrasada. Tudo em dia!'],
  ['tenho conta atrasada?', { bills: [], today: '2026-03-21' }, 'DAS do MEI: R$ 86,05, venceu em 20/03'],
  ['minhas metas', { goals: [] }, 'Você não tem metas abertas.'],
])('%s, with %j', (question, fields, text) => {
  // The fields given replace those of the household whole: a row with one bill has no other. A
  // null answer gives undefined here, and the comparison fails.
  expect(askV2(question, household(fields))?.a).toContain(text);
});
