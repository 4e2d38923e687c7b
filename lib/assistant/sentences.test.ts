/*
 * Feeds Portuguese sentences to `replyTo` and checks what comes back: an entry to confirm, the
 * debts or the bill that it pays, or a written answer. Many cases share `all`, a context set on
 * 2026-03-18 at 10:00, so "ontem" or "quinta" falls on the same date in any run. Tests that need
 * other records spread `all` into a new object or call `context` with their own lists, and so
 * leave the shared one as it was. The tables check a part of the result, with `toMatchObject` or
 * `toContain`; exact texts are compared where the whole answer matters.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { account } from '@/lib/life/testing/input';
import { sale } from '@/lib/loja/testing/records';
import type { FinTransaction } from '@/lib/pessoal/records';
import { DEFAULT_SETTINGS } from '@/lib/pessoal/settings';
import { bill, card, deposits, entry, goal } from '@/lib/pessoal/testing/records';

import { entryOf } from './entryOf';
import { replyTo } from './replyTo';
import { client, context } from './testing/context';

/** A Wednesday. */
const { today, ...usual } = context();
/**
 * Amanda Souza has the id 'ana', but "ana" is no word of her name. The sentences about an Ana
 * therefore mean Ana Beatriz, added here, and Ana Clara, added below.
 */
const clients = [...usual.clients, client('ze', 'Seu José Carlos'), client('bia', 'Ana Beatriz Lima')];
/**
 * A list given to `context` replaces the default one, so the usual clients have to be passed
 * along. With Ana Clara they are seven, the number that "quantos clientes eu tenho" expects.
 */
const all = context({
  cards: [card()],
  clients: [...clients, client('clara', 'Ana Clara Souza')],
});

/**
 * Takes a sentence the whole way to the entry that would be saved: `replyTo` reads it, and
 * `entryOf` turns the launch into a transaction.
 */
const entered = (sentence: string) => {
  const { launch } = replyTo(sentence, all);
  // Without a launch this gives undefined, which the table of sentences that are no entry relies
  // on. Dates are counted from `today`: "segunda" is 2026-03-16, two days back, and "dia 30" is
  // 2026-01-30, because 30 March is still ahead and February has no such day.
  return launch && entryOf(launch, null, today);
};

// As people from Bahia to Rio Grande do Sul type and dictate.
test.each<[string, Partial<FinTransaction>]>([
  [
    'gastei trinta e cinco e noventa no mercado',
    { amount: 35.9, category: 'Mercado', description: 'Mercado' },
  ],
  ['bah gastei 45 pila no xis', { amount: 45, type: 'despesa' }],
  ['dei 20 reais pro flanelinha', { amount: 20, description: 'Flanelinha' }],
  ['foi 25 reais de motoboy', { amount: 25, description: 'Motoboy' }],
  ['botei cinquentinha de gasolina', { amount: 50, category: 'Combustível' }],
  ['peguei um 99 e paguei 18', { amount: 18, category: 'Transporte' }],
  ['comprei 3 kg de carne 89,90', { amount: 89.9, description: '3 kg de carne' }],
  ['comprei um tênis em 3x de 100', { amount: 300, category: 'Roupas', description: 'Um tênis em 3x' }],
  ['paguei 180 da luz que vence dia 10', { amount: 180, date: today, description: 'Luz' }],
  ['dia 5 gastei 50 no mercado', { amount: 50, date: '2026-03-05' }],
  ['segunda gastei 40 com uber', { amount: 40, date: '2026-03-16', description: 'Uber' }],
  ['ontem à noite gastei 80 na pizzaria', { amount: 80, date: '2026-03-17', description: 'Pizzaria' }],
  ['gastei 20 no café da manhã', { amount: 20, date: today, description: 'Café da manhã' }],
  ['vendi dois xampus a 45 cada', { amount: 90, category: 'Vendas', scope: 'negocio' }],
  ['a lívia fez um pix de 40', { amount: 40, type: 'receita', scope: 'negocio', description: 'Lívia (Pix)' }],
  ['a lívia acertou os 30', { amount: 30, type: 'receita', description: 'Lívia' }],
  ['acabei de gastar 60 reais na farmácia', { amount: 60, type: 'despesa', description: 'Farmácia' }],
  ['40 reais no mercado', { amount: 40, type: 'despesa', category: 'Mercado' }],
  ['a luz veio 187 e 40 e eu paguei', { amount: 187.4, category: 'Contas da casa' }],
  ['dei 2 aulas e recebi 160', { amount: 160, type: 'receita', category: 'Serviços', scope: 'negocio' }],
  ['dei 20 de desconto e a lívia pagou 40', { amount: 40, type: 'receita', description: 'Lívia' }],
  ['gastei 180 com material', { category: 'Fornecedores', scope: 'negocio' }],
  ['paguei 300 de comissão pro beto', { amount: 300, scope: 'negocio' }],
  ['gastei 80 com material escolar', { category: 'Educação', scope: 'pessoal' }],
  ['gastei 80 com material pra casa', { scope: 'pessoal' }],
  ['uma cliente nova pagou 50 reais do corte', { amount: 50, type: 'receita', scope: 'negocio' }],
  ['seu zé carlos pagou 50 dia 30', { amount: 50, date: '2026-01-30', scope: 'negocio' }],
])('%s', (sentence, entry) => expect(entered(sentence)).toMatchObject(entry));

// Goods or services that went out unpaid. The amount is what the client will owe, the description
// is what was taken, and "Fiado" stands in where the sentence names nothing. "ficou devendo 140"
// names no client and is still understood, with `clientId` undefined.
test.each([
  ['vendi um bolo pra lívia por 140 fiado', { amount: 140, clientId: 'livia', description: 'Um bolo' }],
  ['a lívia levou um bolo de 140 fiado', { amount: 140, clientId: 'livia', description: 'Um bolo' }],
  ['lívia ficou devendo 140', { amount: 140, clientId: 'livia', description: 'Fiado' }],
  ['ontem a dona rita levou 2 xampus fiado, 90 reais', { amount: 90, clientId: 'rita', date: '2026-03-17' }],
  ['a rita fez o cabelo e ficou devendo 60', { clientId: 'rita', description: 'Cabelo' }],
  ['a lívia ficou me devendo 30', { clientId: 'livia', description: 'Fiado' }],
  ['ficou devendo 140', { amount: 140, clientId: undefined }],
  ['vendi um bolo a prazo pra lívia por 80', { clientId: 'livia', description: 'Um bolo' }],
  ['vendi 50 pra lívia, ela paga depois', { clientId: 'livia', description: 'Fiado' }],
  ['vendi 2 blusas pra lívia 80, ela paga dia 28', { amount: 80, description: '2 blusas' }],
  ['a lívia levou um bolo de 180, paga sexta', { amount: 180, clientId: 'livia' }],
  ['a lívia comprou um creme de 80 e não pagou', { clientId: 'livia', description: 'Um creme' }],
])('"%s" is no money yet', (sentence, command) => {
  const { launch, pays } = replyTo(sentence, all);
  // `command` lists just the fields that matter to its sentence, and `onCredit` is demanded of all
  // of them.
  expect(launch).toMatchObject({ ...command, onCredit: true });
  // Lívia does owe R$ 30,00 in `all`, so an undefined `pays` shows that a sale on credit settles
  // no debt, not merely that there was none to settle.
  expect(pays).toBeUndefined();
});

// A visit that was done and not paid is a debt already. A launch on credit for the same R$ 60,00
// would have Dona Rita owe it twice.
test('who leaves without paying owes the visit, and nothing besides', () => {
  // Adds one finished visit of R$ 60,00 on the given day. It builds a new context each time, so
  // the visits of one round don't pile up in the next.
  const since = (date: string) => {
    const done = visit({ clientId: 'rita', date, status: 'Realizado', value: 60 });
    return { ...all, appts: [...all.appts, done] };
  };
  // 11 March is seven days before today and the visit is still taken for the one meant. The last
  // loop of this test uses 10 March, eight days back, where it no longer is.
  for (const day of [today, '2026-03-11']) {
    const { launch, answer } = replyTo('a dona rita ficou devendo 60', since(day));
    // Launch and answer are compared as a pair: the text alone would not show that no entry is
    // offered beside it.
    expect([launch, answer?.a]).toEqual([undefined, 'R$ 60,00 de Corte já está em Cobranças.']);
  }
  // Here the visit is from today at 09:00, an hour before the `now` of the context, and isn't
  // marked as done. It is no debt yet, so the answer tells how to make it one.
  const booked = {
    ...all,
    appts: [...all.appts, visit({ clientId: 'rita', date: today, time: '09:00', value: 60 })],
  };
  const { launch, answer } = replyTo('a dona rita ficou devendo 60', booked);
  expect([launch, answer?.a]).toEqual([
    undefined,
    'Conclua o atendimento (hoje às 09:00) sem marcar como pago: R$ 60,00 de Corte fica em Cobranças.',
  ]);
  // Two cases that do become a launch, though a visit of the same price exists: the creme is named
  // as the thing taken, so it isn't the visit, and the visit of 10 March lies too far back.
  for (const [said, day] of [
    ['a dona rita levou um creme de 60 fiado', today],
    ['a dona rita ficou devendo 60', '2026-03-10'],
  ] as const)
    expect(replyTo(said, since(day)).launch).toMatchObject({ amount: 60 });
});

// The word "fiado" alone doesn't make a sale on credit. Two of these sentences tell of a debt
// being paid, and one of something the owner bought.
test.each(['dona rita pagou 50 do fiado', 'comprei 30 de farinha fiado', 'recebi 50 do fiado'])(
  '"%s" moves money',
  (sentence) => {
    const { launch } = replyTo(sentence, all);
    // This has to be checked too: with no launch at all, `launch?.onCredit` would be undefined as
    // well and the next line would pass for the wrong reason.
    expect(launch).toBeDefined();
    expect(launch?.onCredit).toBeUndefined();
  },
);

test('money for one of several with that name asks whose debt it pays', () => {
  // One of the two Anas has to owe something for the question to arise. In `all` neither has a
  // visit.
  const owed = visit({ clientId: 'bia', date: '2026-03-02', status: 'Realizado', payment: 'Pendente' });
  // Inside this test the name `context` hides the imported function, so the builder can't be
  // called here.
  const context = { ...all, appts: [...all.appts, owed] };
  const { launch, answer, next } = replyTo('recebi 50 da ana no pix', context);
  // No launch comes with the question, so nothing can be confirmed for the wrong Ana.
  expect(launch).toBeUndefined();
  expect(answer?.a).toContain('de quem você fala?');
  // The next sentences are the one that was said, with the full name put in place of "ana", in the
  // order of the client list.
  expect(next).toEqual(['recebi 50 da Ana Beatriz Lima no pix', 'recebi 50 da Ana Clara Souza no pix']);
  // A suggestion must work when it is sent back as it stands: the first one names Ana Beatriz and
  // finds her one open visit.
  expect(replyTo(next[0]!, context).pays).toHaveLength(1);
  // A tip is money from her too, but it leaves her debt open.
  expect(replyTo('a ana beatriz deu 10 de gorjeta', context).pays).toBeUndefined();
  // With no Ana owing anything there is no debt to choose, and the same sentence is a plain entry.
  expect(replyTo('recebi 50 da ana no pix', all).launch).toMatchObject({ amount: 50 });
});

test('what brother and sister owe is told and paid together', () => {
  const siblings = [client('alice', 'Alice Nogueira'), client('davi', 'Davi Nogueira')];
  // Each of the two owes one visit of R$ 150,00, so together they owe R$ 300,00.
  const appts = siblings.map(({ id }) =>
    visit({ id, clientId: id, date: '2026-03-03', status: 'Realizado', value: 150 }),
  );
  // The surname reaches both of them just as their two first names do.
  for (const asked of ['quanto a família Nogueira deve?', 'quanto devem Alice e Davi?'])
    expect(replyTo(asked, context({ clients: siblings, appts })).answer?.a).toContain(
      '2 clientes devem R$ 300,00: Alice R$ 150,00 e Davi R$ 150,00',
    );
  const paid = (said: string) => replyTo(said, context({ clients: siblings, appts })).pays;
  // 300 is exactly 150 + 150, so both debts are paid, one row for each client.
  expect(paid('a mãe da Alice e do Davi pagou 300')?.map(({ row }) => row.clientId)).toEqual([
    'alice',
    'davi',
  ]);
  // 200 would pay one visit and a third of the other. Whose is left open can't be known, so no
  // debt is marked as paid.
  expect(paid('a mãe da Alice e do Davi pagou 200')).toBeUndefined();
});

test('who pays on the day of a visit as much as it costs has paid that, though something older is open', () => {
  // The older visit was done and is open with R$ 100,00. The other is today's, at R$ 60,00, and
  // isn't marked as done.
  const visits = [
    visit({ id: 'older', clientId: 'livia', date: '2026-03-01', status: 'Realizado', value: 100 }),
    visit({ id: 'now', clientId: 'livia', date: today, time: '10:00', value: 60 }),
  ];
  // Reduces each paid debt to the id of its visit and the part of the money that goes to it.
  const paid = (said: string) =>
    replyTo(said, context({ appts: visits })).pays?.map(({ row, amount }) => [row.record.id, amount]);
  // 60 is the price of today's visit, so it goes there and passes over the older debt.
  expect(paid('recebi 60 da Lívia')).toEqual([['now', 60]]);
  // 50 fits no visit of today, so it goes to the oldest debt and pays half of it.
  expect(paid('recebi 50 da Lívia')).toEqual([['older', 50]]);
});

test('who owes less has paid all of it, and no booking still to come, though that costs as much', () => {
  const { launch, pays } = replyTo('a lívia me pagou 50', all);
  // Lívia's visit of 3 March cost 50 and had a paid deposit of 20, so 30 is open and no more than
  // that is settled. Her booking of tomorrow also costs 50, but it is still to come and is left
  // alone.
  expect(pays?.map(({ row, amount }) => [row.date, amount])).toEqual([['2026-03-03', 30]]);
  // The entry keeps the full 50 that came in, though the debt takes only 30 of it.
  expect(launch?.amount).toBe(50);
});

// Numbers that are no money moved: counts of things, hours or people, plans, denials, things
// forgotten or nearly done, and discounts. "50 reais da lívia" doesn't say what happened, while
// "40 reais no mercado" in the first table is an expense. Loosening a rule for the tables above
// can easily let one of these through.
test.each([
  'comprei 2 pizzas',
  'gastei 2 horas no banco',
  'vou pagar 50 amanhã',
  'atendi 3 clientes',
  'dei 2 aulas',
  'a lívia não pagou os 30',
  'não paguei a conta de luz',
  'vou pagar 80 reais de luz',
  'esqueci de pagar os 80 da luz',
  'quase gastei 200 num vestido',
  'dei 10 reais de desconto pra lívia',
  'recebi 100 da lívia e dei 40 de troco',
  '50 reais da lívia',
  'recebi um boleto de 90 reais',
])('"%s" is no entry', (sentence) => expect(entered(sentence)).toBeUndefined());

test('the monthly tax of a MEI is a bill that can be paid by a sentence', () => {
  // This list replaces the default one, so the tax is the only bill in the context.
  const bills = [bill({ id: 'das', name: 'DAS MEI', amount: 81.9, nextDue: '2026-03-20' })];
  // The first sentence names no amount, and the 81,90 is taken from the bill. The second lacks the
  // first letter of "paguei" and must be understood all the same.
  for (const said of ['paguei o das', 'aguei 81,90 do das', 'acabei de pagar 81,90 do das']) {
    const { launch, bill: paid } = replyTo(said, context({ bills }));
    expect([launch?.amount, paid?.id]).toEqual([81.9, 'das']);
  }
});

// The numbers come from the records in `context`. Dona Rita's last visit, on 5 January, is 26 + 28
// + 18 = 72 days back. The R$ 140,00 of this month are two visits of 50 and sales of 30 and 10,
// paid or not. The R$ 180,00 of three months are 80 + 40 + 60, without the 900 of "Pagamento de
// fatura". "quinta" is tomorrow, when a visit of 90 minutes from 09:00 leaves 10:30 free again.
// Changing a default record there breaks cases here.
test.each([
  ['oxe quem foi que não me pagou ainda', 'Lívia R$ 30,00'],
  ['a lívia me deve quanto', 'deve R$ 30,00'],
  ['quanto falta pagar a lívia', 'deve R$ 30,00'],
  ['quem me pagou este mês', 'Amanda R$ 50,00'],
  ['quanto os pacientes me pagaram este mês?', 'Amanda R$ 50,00'],
  ['quem não pagou a mensalidade', 'Ninguém está no clube'],
  ['que horas é a sessão da lívia?', 'próximo: 19/03 às 09:00'],
  ['quais pacientes tenho amanhã?', '09:00 Lívia'],
  ['quem tem sessão amanhã?', '09:00 Lívia'],
  ['quantas aulas faltam no pacote da amanda', 'Amanda não tem pacote aberto'],
  ['o que eu tenho que pagar essa semana', '1 conta vence nesta semana, total R$ 120,00: Conta de luz'],
  ['quanto vou ganhar essa semana', '2 atendimentos marcados devem trazer R$ 100,00 nesta semana'],
  ['quem eu vou atender amanhã', '09:00 Lívia (Corte)'],
  ['quantos clientes atendi hoje', 'Nenhum atendimento hoje'],
  ['que horas é meu primeiro cliente amanhã', '09:00 Lívia'],
  ['que horas dá pra encaixar alguém amanhã', '10:30, 11:00'],
  ['tem horário semana que vem', '23/03: 09:00'],
  ['quanto falta pra viagem', 'faltam'],
  ['quando é o aniversário da amanda', 'faz aniversário em 20/03'],
  ['tenho cliente quinta?', '1 atendimento amanhã'],
  ['quem eu atendo quinta', '09:00 Lívia (Corte)'],
  ['quem marcou pra quinta', '09:00 Lívia (Corte)'],
  ['quanto entra amanhã', '1 atendimento marcado deve trazer R$ 50,00 amanhã'],
  ['quem tá atrasado no pagamento', 'Lívia R$ 30,00'],
  ['quanto recebi da lívia', 'Lívia já pagou R$ 20,00; veio pela última vez'],
  ['quanto tenho que pagar até sexta', '1 conta vence até sexta'],
  ['tenho conta pra pagar amanhã?', 'Nenhuma conta vence amanhã. A próxima: Conta de luz'],
  ['paguei a fatura do cartão 430', 'a fatura não conta de novo'],
  ['quanto eu já fiz este mês', 'Você faturou R$ 140,00 neste mês'],
  [
    'quanto gastei com mercado e lazer este ano',
    'Você gastou R$ 140,00 neste ano: Mercado R$ 80,00 e Lazer R$ 60,00',
  ],
  ['quanto tem na conta', 'somando 2 contas'],
  ['quanto vem na próxima fatura?', 'Nenhuma fatura em aberto'],
  ['quanto a gente deve?', '1 conta vence'],
  ['quem é que vem amanhã', '09:00 Lívia'],
  ['quanto gastei nos últimos 3 meses', 'Você gastou R$ 180,00 nos últimos 3 meses'],
  ['qual foi meu faturamento da semana passada', 'na semana passada'],
  ['qual cliente não vem há muito tempo', 'Dona Rita (72 dias)'],
  ['quanto sobrou da casa este mês', 'entraram R$ 0,00 e saíram R$ 80,00'],
  ['quanto falta pro limite do mei', 'Você faturou R$ 170,00 de R$ 81.000,00: faltam R$ 80.830,00'],
  ['quantos atendimentos fiz esta semana', 'Nenhum atendimento nesta semana'],
  ['quanto gastei com seguros', 'Nenhum gasto com Seguros neste mês'],
  ['quanto gastei com das este mês', 'Nenhum gasto com DAS MEI neste mês'],
  ['quanto já tenho guardado pra viagem', 'Viagem: 0% ('],
  ['quanto gastei no cartão', 'Nenhuma compra no cartão neste mês'],
  ['quanto gastei com cachaça', 'Não achei nenhum gasto com esse nome neste mês'],
  ['quanto paguei de comissão', 'Não achei nenhum gasto com esse nome neste mês'],
  ['quais encomendas tenho pra quinta?', '1 atendimento amanhã (R$ 50,00): 09:00 Lívia'],
  ['o que eu tenho que entregar essa semana?', '2 atendimentos nesta semana'],
  ['quais encomendas tenho?', '2 atendimentos nos próximos 7 dias'],
  ['o que tenho amanhã?', '1 atendimento amanhã'],
  ['tem entrega ou pedido pra amanhã?', '1 atendimento amanhã'],
  ['o que tenho que pagar amanhã?', 'Nenhuma conta vence amanhã'],
  // Marco is a client, and a month is none.
  ['quanto entrou em março', 'Entraram'],
  ['quando o marco vem', 'Marco ainda não tem atendimento'],
  ['quanto a ana gastou', 'Ana Beatriz Lima e Ana Clara Souza: de quem você fala?'],
  // Nothing is booked for the next January.
  ['quantos atendimentos em janeiro', '05/01 10:00 Dona Rita (Escova)'],
  ['quem vem em janeiro', 'Nenhum atendimento em janeiro'],
  ['quantos clientes tive este mês', '2 atendimentos neste mês (R$ 100,00): 03/03'],
  ['agenda da próxima quinta', '1 atendimento amanhã'],
  ['quem vem na próxima semana', 'Nenhum atendimento na próxima semana'],
  ['próximo horário livre', '18/03: 11:00, 11:30'],
  ['próxima aula', 'Amanda Souza, hoje às 15:00'],
  ['quem tem aula amanhã', '09:00 Lívia'],
  ['quantas consultas dei este mês', '2 atendimentos neste mês'],
  ['quantos clientes faltaram', 'Nenhuma falta'],
  ['quantos clientes me devem essa semana', '1 cliente deve R$ 30,00'],
  ['quantos clientes não pagaram', '1 cliente deve R$ 30,00'],
  ['quantas clientes sumiram', '1 cliente sumiu'],
  ['quantos clientes estão em atraso', '1 cliente deve R$ 30,00'],
  ['quanto faturamos este mês', 'Você faturou R$ 140,00'],
  ['quem gastou mais em janeiro', '1º Dona Rita'],
  ['quantos clientes eu tenho', '7 clientes cadastrados'],
  ['quanto preciso guardar para a viagem', 'Viagem: 0% ('],
  ['melhores clientes de janeiro', '1º Dona Rita: R$ 70,00 em 1 visita. Que tal'],
])('%s', (sentence, text) => expect(replyTo(sentence, all).answer?.a).toContain(text));

test('what was paid is known by the bill and by who got it', () => {
  // The payee stands in the description and the name of the bill in the note, so a question by
  // either has to search both fields.
  const line = { description: 'Pix enviado - JOANA LIMA', matchRef: 'bill:1', note: 'Conta: Reforço' };
  const paid = (id: string) => entry({ id, date: '2026-03-05', amount: 60, ...line });
  // Two payments that differ in nothing but their id: they are not taken for duplicates, and 60 +
  // 60 makes the 120 expected below.
  const twice = context({ txs: [paid('1'), paid('2')] });
  const asked =
    'quanto gastei com reforço|quanto paguei para a Joana?|quanto mandei pra Joana|quanto dei à Joana';
  // The `$` ends the answer after one line of R$ 120,00, so the two payments must be added up
  // under their common description.
  for (const question of asked.split('|'))
    expect(replyTo(question, twice).answer?.a).toMatch(/R\$ 120,00 neste mês: Pix .* LIMA R\$ 120,00\.$/);
});

test('what was bought on a card is no latest expense before its part is due', () => {
  const bought = (date: string, description: string) => entry({ id: date, date, description, amount: 90 });
  // The second part is dated 5 April, after today, so it must not appear as the latest expense.
  const txs = [bought('2026-03-05', 'Sofá (1/2)'), bought('2026-04-05', 'Sofá (2/2)')];
  const { answer } = replyTo('quais foram meus últimos gastos?', context({ txs }));
  expect(answer?.a).toBe('05/03 Sofá (1/2) R$ 90,00.');
});

test('what came in today for other days is told today, and other income with what was earned', () => {
  // The day on which a part was paid is kept apart from the day of the visit: the visit was a week
  // ago, and its money came today.
  const parts = [{ id: 'resto', on: today, amount: 60 }];
  const paid = visit({ clientId: 'rita', date: '2026-03-11', status: 'Realizado', payment: 'Pago', parts });
  // Income of the business that comes from no visit and no sale.
  const rent = entry({ date: today, type: 'receita', scope: 'negocio', amount: 500, category: 'Vendas' });
  // The price equals the part of 60, so the visit is fully paid. Empty sales and a single
  // transaction keep the default records out of the sums.
  const some = context({ appts: [{ ...paid, value: 60 }], sales: [], txs: [rent] });
  expect(replyTo('quanto recebi hoje?', some).answer?.a).toContain(
    'Pagamentos de atendimentos de outros dias: R$ 60,00.',
  );
  expect(replyTo('quem me pagou hoje?', some).answer?.a).toContain('Rita R$ 60,00');
  // What was earned stays at R$ 60,00: the 500 is told after it and not added to it.
  expect(replyTo('quanto faturei este ano?', some).answer?.a).toBe(
    'Você faturou R$ 60,00 neste ano: 1 atendimento (R$ 60,00). Outras receitas do negócio: R$ 500,00.',
  );
});

test('a wallet called "Dinheiro" is asked for by "em dinheiro" alone', () => {
  // With no transactions the balances are the opening ones: 20 + 900 = 920 for money in general,
  // and 20 for the wallet alone.
  const accounts = [account({ id: 'c', name: 'Dinheiro', opening: 20 }), account({ id: 'a', opening: 900 })];
  const some = context({ accounts, txs: [] });
  expect(replyTo('quanto dinheiro eu tenho', some).answer?.a).toContain('R$ 920,00');
  expect(replyTo('quanto tenho em dinheiro', some).answer?.a).toContain('R$ 20,00');
});

test('a Pix counts once it came, and once with its line of the bank', () => {
  const pix = (id: string, total: number, fields = {}) =>
    sale({ id, date: '2026-03-05', total, method: 'pix', ...fields });
  // A line of the bank statement. `matchRef` ties it to the sale or visit that it paid, and is
  // left out when it belongs to none.
  const line = (id: string, amount: number, matchRef?: string) =>
    entry({ id, date: '2026-03-05', type: 'receita', category: 'Pix recebido', amount, matchRef });
  // The category of this line is changed to "Serviços", so its description is what still shows
  // that it was a Pix.
  const ofVisit = { scope: 'negocio' as const, importId: 'k', description: 'PIX RECEBIDO EVA' };
  const { answer } = replyTo(
    'quanto entrou no pix?',
    context({
      sales: [pix('paid', 30), pix('waits', 70, { paid: false })],
      txs: [
        line('linked', 30, 'sale:paid'),
        line('own', 15),
        { ...line('eva', 60, 'appt:1'), category: 'Serviços', ...ofVisit },
      ],
    }),
  );
  // 30 for the paid sale together with its linked line, 15 for the line of its own and 60 for the
  // one tied to a visit make 105. Counting the linked line again would give 135, and the sale
  // still waiting would add 70.
  expect(answer?.a).toContain('No Pix entraram R$ 105,00');
});

test('who has only a shop is told of it, and led to it', () => {
  const owed = sale({ date: '2026-03-05', total: 80, method: 'fiado', paid: false, clientId: 'rita' });
  // The areas leave out 'servicos' and there are no visits, so the debt can come from the sale
  // alone.
  const shop = context({ areas: ['loja', 'pessoal'], appts: [], sales: [owed] });
  expect(replyTo('a rita me deve quanto?', shop).answer).toMatchObject({
    a: '1 cliente deve R$ 80,00: Dona Rita R$ 80,00.',
    href: '/loja',
  });
  expect(replyTo('a lívia me deve quanto?', shop).answer?.a).toBe('Lívia não deve nada.');
  // The link has to lead to the shop for earnings as well, not just for debts.
  expect(replyTo('quanto faturei este mês?', shop).answer?.href).toBe('/loja');
});

test('what is put aside lies in savings accounts, and in goals that took it from another account', () => {
  // The second account, with 900, isn't given as savings and must stay out of the total.
  const accounts = [account({ name: 'Poupança', kind: 'poupanca', opening: 500 }), account({ opening: 900 })];
  const goals = [goal({ name: 'Viagem', deposits: deposits(250, 30) })];
  // The 250 for the goal left an account other than the savings, so it isn't part of their 500,
  // and 500 + 250 gives 750.
  const txs = [entry({ id: '0', amount: 250, category: 'Metas', accountId: 'other' })];
  expect(replyTo('quanto tenho guardado?', context({ accounts, goals, txs })).answer?.a).toBe(
    'Você tem R$ 750,00 guardados: Poupança R$ 500,00 e Viagem R$ 250,00.',
  );
});

test('what the owner may take out is what the screen of the pay tells', () => {
  const settings = { ...DEFAULT_SETTINGS, meiEnabled: false };
  // Without transactions, the business expenses of the default context play no part in the profit.
  // Half of 85,00 is the 42,50 expected.
  const { answer } = replyTo('quanto posso tirar da loja?', context({ txs: [], settings }));
  expect(answer?.a).toBe('Até R$ 42,50: são 50% do lucro do mês, que é de R$ 85,00.');
});

test.each(['quem ganhou o jogo ontem', 'como emito nota fiscal', 'quem comprou xampu', 'que dia é hoje'])(
  '"%s" gets what can be asked',
  (sentence) => {
    const { answer, next } = replyTo(sentence, all);
    // Null says that nothing fitted. It differs from undefined, which is what an empty text gives.
    expect(answer).toBeNull();
    // `closest` stops at three, and with all areas open the general suggestions fill up whatever
    // the near titles leave.
    expect(next).toHaveLength(3);
  },
);
