/*
 * Checks the assistant from question to answer: a Portuguese sentence and a context go into askV2,
 * and an intent id, a text and follow-up questions come out, or null. The first tests loop over
 * INTENTS, so a new intent is covered without a new row, while the tables pin exact wording and
 * sums. The expected dates and amounts rest on the data and the fixed day that the context helper
 * supplies, so changing that helper shifts many rows at once. The last tests narrow the context to
 * see what happens when an area is locked or not in use.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { member } from '@/lib/loja/testing/records';

import { askV2 } from './askV2';
import { INTENTS } from './intents';
import type { AssistantContext } from './records';
import { suggestions } from './suggestions';
import { client, context } from './testing/context';

/**
 * One object serves many cases below, so askV2 may only read it; a change made while answering one
 * question would leak into the next.
 */
const everything = context();

// These need a name to ask for something.
const UNNAMED = ['saldo_conta', 'conta_especifica', 'cliente', 'pacote', 'estoque_produto'];

// An intent's title doubles as a question, and asking it must lead back to that same intent, not
// to a neighbour with similar words. A new intent that can't be asked without a name has to join
// the list above, or its case fails. The pairs are put as title, then id, to fill the two %s in
// order.
test.each(INTENTS.filter(({ id }) => !UNNAMED.includes(id)).map(({ id, title }) => [title, id]))(
  '%s is answered by %s',
  (title, id) => expect(askV2(title, everything)).toMatchObject({ id }),
);

// Each case takes away or locks areas, because a follow-up that works with everything on may lead
// nowhere in a smaller setup.
test.each([
  { areas: ['pessoal'] },
  { areas: ['servicos'] },
  { areas: ['loja'] },
  { locked: ['pessoal'] },
  { locked: ['servicos'] },
] satisfies Partial<AssistantContext>[])('what is proposed has an answer: %j', (fields) => {
  const some = context(fields);
  // A title may itself have no answer in this context, so null becomes an empty list and adds no
  // proposals.
  const proposed = INTENTS.flatMap(({ title }) => askV2(title, some)?.next ?? []);
  // Opening suggestions and follow-ups are asked again in the same context; those that yield null
  // are kept.
  const unanswered = [...suggestions(some), ...proposed].filter((question) => !askV2(question, some));
  // Comparing with an empty list, not a length, makes a failure print the questions that led
  // nowhere.
  expect(unanswered).toEqual([]);
});

// Today is 18 March here: a visit on 05/01 is 26 + 28 + 18 = 72 days ago. Misspelt and unaccented
// forms must reach the same answer as the correct ones. The goal row adds up as 70 + 30 + 100 =
// 200, leaving 800 over 14 days with today included, about 57.14 a day. In the billing row, the
// missing 930 is 1,000 less the 70 received, not less the 140 billed. Profit is 100 − 15 − 40 =
// 45. Free times are cut after five: “e mais 8” means 13 in all.
test.each([
  ['quanto tenho no nubank?', 'saldo_conta', 'Na Conta Nubank tem'],
  ['quando vence a conta de luz?', 'conta_especifica', 'vence em 20/03'],
  ['quem vem amanhã?', 'agenda', '1 atendimento amanhã (R$ 50,00): 09:00 Lívia (Corte).'],
  ['quem vem amanha', 'agenda', '1 atendimento amanhã (R$ 50,00): 09:00 Lívia (Corte).'],
  ['qem vem hj', 'agenda', '1 atendimento hoje (R$ 50,00): 15:00 Amanda (Corte).'],
  ['quem vem em dezembro?', 'agenda', '1 atendimento em dezembro (R$ 50,00): 09/12 09:00 Marco (Corte).'],
  ['quem vem hoje de manhã?', 'agenda', 'Nenhum atendimento hoje de manhã.'],
  ['tem horário amanhã à tarde?', 'livre', '13:00, 13:30, 14:00, 14:30, 15:00 e mais'],
  ['agenda de amanhã de manhã', 'agenda', '1 atendimento amanhã'],
  ['agenda do mês', 'agenda', '4 atendimentos neste mês'],
  ['quem veio dia 3', 'agenda', '10:00 Lívia (Corte)'],
  ['quantos cortes fiz este mês?', 'agenda', '2 atendimentos neste mês (R$ 100,00): 03/03'],
  ['quantos clientes novos em janeiro?', 'qtd_clientes', '1 é novo em janeiro.'],
  ['quanto ganhei com escova este ano?', 'agenda', '1 atendimento neste ano'],
  ['quanto vendi no mês passado', 'faturamento', 'Nenhum atendimento realizado ou venda em fevereiro.'],
  ['faturei mais que no mês passado?', 'comparar', 'Até dia 18 você faturou R$ 140,00; no mesmo período'],
  ['o que mais vendi', 'produto_top', '1º Xampu: 3 un. (R$ 30,00).'],
  ['qual peça vende mais?', 'produto_top', '1º Xampu'],
  ['roupas mais vendidas', 'produto_top', '1º Xampu'],
  ['já bati a meta?', 'meta_negocio', 'Meta R$ 1.000,00'],
  ['proximo cliente', 'proximo', 'Amanda Souza, hoje às 15:00: Corte (R$ 50,00), ainda sem confirmação.'],
  ['quando é o próximo horário da Lívia', 'cliente', 'próximo: 19/03 às 09:00; deve R$ 30,00.'],
  ['quanto tenho pra receber da Lívia?', 'cliente', 'deve R$ 30,00.'],
  ['tenho horario livre amanhã', 'livre', '10:30, 11:00, 11:30, 13:00, 13:30 e mais 8. Divulgue no status'],
  ['tem vaga amnh', 'livre', '10:30, '],
  ['quem me deve', 'devendo', '1 cliente deve R$ 30,00: Lívia R$ 30,00. Toque em Cobrar'],
  [
    'quando a livia veio',
    'cliente',
    'Lívia veio pela última vez em 03/03 (Corte, há 15 dias); 1 visita, total',
  ],
  ['quanto a rita gastou', 'cliente', 'Dona Rita veio pela última vez em 05/01 (Escova, há 72 dias)'],
  ['quem sumiu', 'sumidos', '1 cliente sumiu: Dona Rita (72 dias). A mensagem abre pronta'],
  ['niver da semana', 'aniversario', 'Amanda (20/03). Mande um parabéns com um mimo.'],
  ['melhores clientes', 'melhores', '1º Dona Rita: R$ 70,00 em 1 visita; 2º Lívia: R$ 50,00 em 1 visita; 3º'],
  [
    'qto faturei esse mes',
    'faturamento',
    'Você faturou R$ 140,00 neste mês: 2 atendimentos (R$ 100,00) e 2 vendas (R$ 40,00). A meta do mês é R$ 1.000,00: faltam R$ 930,00.',
  ],
  ['quanto vou faturar este mês', 'faturamento', 'Você faturou R$ 140,00'],
  ['faturamneto do mes', 'faturamento', 'Você faturou R$ 140,00'],
  ['quanto recebi na loja no pix?', 'metodo', 'No Pix entraram R$ 30,00 neste mês.'],
  [
    'qual meu lucro',
    'lucro',
    'Entrou R$ 100,00, custo das mercadorias R$ 15,00, despesas do negócio R$ 40,00: lucro estimado de R$ 45,00 (45%).',
  ],
  [
    'vou bater a meta?',
    'meta_negocio',
    'Meta R$ 1.000,00: já entrou R$ 70,00 (7%), há R$ 30,00 a receber e R$ 100,00 agendados, total previsto R$ 200,00. Faltam R$ 800,00 em 14 dias: cerca de R$ 57,14 por dia.',
  ],
  [
    'quanto tenho de xampu',
    'estoque_produto',
    'Xampu: 3 un em estoque (mínimo 5), preço R$ 10,00, custo R$ 5,00. Vendeu 3 este mês.',
  ],
  ['quanto tenho de shampu e xanpu', 'estoque_produto', 'Xampu: 3 un'],
  [
    'o que esta acabando',
    'estoque_baixo',
    'Abaixo do mínimo: Xampu (3 un). Zerados: 1 produto. Faça o pedido',
  ],
  ['onde vou amanhã?', 'agenda', '1 atendimento amanhã'],
  ['guardei 300 para a viagem', 'guardar', 'Anote R$ 300,00 em sua meta Viagem'],
  ['obrigado', 'oi', 'Por nada! Estou aqui quando precisar.'],
  ['Bom dia!', 'oi', 'Olá!'],
  ['qual conta pago primeiro?', 'pagar', 'Conta de luz (R$ 120,00), que vence em 20/03.'],
  ['me lembra de pagar a luz amanhã às 9', 'lembrete', 'Vou lembrar: Pagar a luz, amanhã às 09:00.'],
])('%s', (question, id, text) => {
  const answer = askV2(question, everything);
  // The id is checked before the text, so a question that went to the wrong intent, or got null,
  // fails with that reason first.
  expect(answer).toMatchObject({ id });
  // Rows may quote just the part of the answer that matters, since a substring is enough.
  expect(answer?.a).toContain(text);
});

// The tolerance for typing errors has a limit: “livro” is one letter away from “livre” and still
// must not be taken for a question about free times. Kelly is unknown, and Zuleica is added to the
// team here, yet asking what she has to receive must give null too, not an answer meant for a
// client.
test.each([
  '  ',
  'o livro é bom',
  'xyz',
  'como faço um bolo',
  'quanto a Kelly vendeu?',
  'quanto a Zuleica tem pra receber?',
])('"%s" has no answer', (question) =>
  expect(askV2(question, { ...everything, team: [member({ name: 'Zuleica Reis' })] })).toBeNull(),
);

// With today at 18 March, the first client is due on 25 March, so nobody needs a call. The second
// was due on 16 March and is two days late. The third was due on 14 February, 32 days ago, and is
// still listed as someone to call, not as gone for good.
test.each([
  ['2026-03-10', 15, 'Ninguém sumido. Seus clientes estão voltando em dia.'],
  ['2026-03-01', 15, 'Ninguém sumiu de vez. Para chamar: Dona Rita.'],
  ['2026-01-05', 40, 'Ninguém sumiu de vez. Para chamar: Dona Rita.'], // more than a month late
])('who was here on %s and comes every %i days: "%s"', (date, frequencyDays, a) => {
  const clients = [client('rita', 'Dona Rita', { frequencyDays })];
  // The only visit is marked “Realizado”, so the last visit can be no other date than the one in
  // the row.
  const appts = [visit({ clientId: 'rita', date, status: 'Realizado' })];
  expect(askV2('quem devo chamar hoje?', context({ clients, appts }))).toMatchObject({ a });
});

test('what is not in use, or locked, neither answers nor is proposed', () => {
  const household = context({ areas: ['pessoal'] });
  // An area that is not in use gives null, as if the question were not understood; a locked one,
  // below, says where the answer is.
  expect(askV2('quanto faturei?', household)).toBeNull();
  // The href leads into the locked area, so the user can go from the refusal straight to where the
  // answer lives.
  expect(askV2('quem vem hoje?', context({ locked: ['servicos'] }))).toMatchObject({
    a: 'A resposta está em Serviços. Desbloqueie a área e pergunte de novo.',
    href: '/agenda',
  });
  // Clients and appointments are emptied as well, so no name can be found in the data.
  const nobody = context({ locked: ['servicos'], clients: [], appts: [] });
  // Lívia can't be recognised in an empty list, yet the reply must still point to the lock; null
  // would suggest that the question made no sense.
  expect(askV2('quanto a lívia me deve?', nobody)?.a).toContain('Desbloqueie');
  // Without a name the question can still be answered in part, so the text opens by saying which
  // area was left out.
  expect(askV2('quem me deve?', nobody)?.a).toMatch(/^Sem Serviços \(área bloqueada\): /);
  // Of the R$ 140,00 billed with everything open, R$ 40,00 are sales and R$ 100,00 appointments.
  // With the services locked only the sales remain, and the next check makes sure the answer
  // admits the gap.
  expect(askV2('quanto vendi este mês?', context({ locked: ['servicos'] }))?.a).toContain('R$ 40,00');
  expect(askV2('quanto vendi este mês?', context({ locked: ['servicos'] }))?.a).toContain('Sem Serviços');
  // Follow-ups are filtered by the areas in use: with services alone, a single proposal is left.
  expect(askV2('qual foi o lucro das vendas?', context({ areas: ['servicos'] }))?.next).toEqual([
    'Quanto faturei este mês?',
  ]);
  // Nothing is left to propose for a shop alone, so the usual questions are.
  expect(askV2('vou bater a meta?', context({ areas: ['loja'] }))?.next).toEqual([
    'Quanto faturei este mês?',
    'Quem está me devendo?',
    'O que está acabando no estoque?',
  ]);
});
