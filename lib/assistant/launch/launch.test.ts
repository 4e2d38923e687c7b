/*
 * Runs everyday Portuguese sentences through parseLaunch and checks the entry that comes out:
 * amount, category, scope, source, client and day. To see what an entry settles, the launch goes
 * on to debtsPaidBy or billPaidBy, or replyTo takes the whole path at once and may answer with a
 * link instead. Days count from the context: "ontem" gives 2026-03-17, so today is 2026-03-18
 * unless a test sets its own. Tests share just constant records, so their order doesn't matter.
 */
import type { Quote } from '@/lib/cobrancas/orcamentos/records';
import { account } from '@/lib/life/testing/input';
import { ONE_MONTH } from '@/lib/negocio/dinheiro/testing/oneMonth';
import type { FinAccount } from '@/lib/pessoal/records';
import { bill, card } from '@/lib/pessoal/testing/records';

import { entryOf } from '../entryOf';
import { replyTo } from '../replyTo';
import { client, context } from '../testing/context';

import { billPaidBy } from './billPaidBy';
import { debtsPaidBy } from './debtsPaidBy';
import { moneySaid } from './moneySaid';
import { parseLaunch } from './parseLaunch';

const home = { type: 'despesa', scope: 'pessoal' };
/**
 * Money that comes in for the household, such as a salary, fits neither constant: those rows spell
 * out type and scope.
 */
const income = { type: 'receita', scope: 'negocio' };

// Fields a row leaves out are not compared. Many rows hold several numbers, of which one is the
// price: in "a parcela 3/12 do carro 850" it is 850, and in "gastei 20 no 99" the 99 is a name.
// "Cada" multiplies, so 2 bolos por 30 cada come to 60, while 3 camisas a 40 stay at 40. An amount
// in instalments is the full price: 3000 with 10 parts, not 300.
test.each([
  ['gastei 50 no mercado', { ...home, amount: 50, category: 'Mercado', description: 'Mercado' }],
  ['Gastei 50 reais com o mercado', { ...home, amount: 50, description: 'O mercado' }],
  ['paguei 120 de luz', { ...home, category: 'Contas da casa', description: 'Luz' }],
  ['gastei três reais no pão', { amount: 3, description: 'Pão' }],
  ['gastei 1 real de bala', { amount: 1, description: 'Bala' }],
  ['gastei 30', { amount: 30, description: 'Gasto', category: 'Outros' }],
  ['gastei 30 em', { description: 'Gasto' }],
  ['paguei 2 mil de aluguel da loja', { amount: 2000, category: 'Moradia', scope: 'negocio' }],
  ['gastei 50 e recebi 20', { ...home, amount: 50 }],
  ['gatei 40 na farmacia', { amount: 40, category: 'Saúde' }],
  ['gastei 1.200 no mercado ontem', { amount: 1200, date: '2026-03-17', description: 'Mercado' }],
  // Only whole words say what was bought, and neither the amount nor the day does.
  ['gastei 99 num barbeador', { category: 'Outros' }],
  ['gastei 20 no 99', { category: 'Transporte' }],
  ['gastei 30 na segunda-feira', { category: 'Outros' }],
  ['paguei 40 das flores', { category: 'Outros' }],
  ['paguei 76 do das', { category: 'DAS MEI' }],
  ['paguei 76 do parcelamento do das', { category: 'Impostos' }],
  ['paguei 76 de imposto do mei', { category: 'DAS MEI' }],
  // A question about "imposto" finds it there; and the DAS of the month would count as paid.
  ['paguei 300 de imposto', { category: 'Impostos' }],
  ['paguei a parcela 3 do carro 850', { amount: 850 }],
  ['paguei a parcela 3/12 do carro 850', { amount: 850, description: 'A parcela 3/12 do carro' }],
  ['paguei a parcela 850', { amount: 850 }],
  ['paguei a 3ª parcela do sofá 250', { amount: 250 }],
  ['paguei a 2a via da identidade 60', { amount: 60 }],
  ['paguei iptu 2027 890', { amount: 890 }],
  ['vendi 200 brigadeiro 300', { amount: 300 }],
  ['dividi a pizza em 3 e paguei 25', { amount: 25 }],
  ['a conta do bar deu 85, paguei 40', { amount: 40 }],
  ['com 10% de desconto paguei 90', { amount: 90 }],
  ['a Lívia devolveu os 50 que emprestei', { type: 'receita', amount: 50 }],
  ['comprei uma tv de 3000 em 10 vezes', { amount: 3000, parts: 10, description: 'Uma tv em 10x' }],
  ['tv de 3000 em 10x no cartão', { ...home, amount: 3000, parts: 10 }],
  ['passei 80 no crédito em 2x', { ...home, amount: 80, parts: 2 }],
  ['peguei 200 emprestado no banco', { type: 'receita', category: 'Empréstimo ou saque no cartão' }],
  ['rendeu 32,50 na poupança', { type: 'receita', category: 'Rendimentos' }],
  ['uber 23,50', { ...home, amount: 23.5, category: 'Transporte' }],
  ['gasolina 150 reais', { ...home, amount: 150, category: 'Combustível' }],
  ['recebi 500 de pró-labore', { category: 'Pró-labore', scope: 'pessoal' }],
  ['tirei 500 do caixa pra mim', { type: 'receita', category: 'Pró-labore', scope: 'pessoal' }],
  ['a loja me devolveu 45', { type: 'receita', category: 'Reembolso', scope: 'pessoal' }],
  ['recebi 300 de salário', { type: 'receita', category: 'Salário', scope: 'pessoal' }],
  ['caiu 150 no pix', { category: 'Pix recebido', description: 'Pix', scope: 'pessoal' }],
  ['recebi 80 do cliente', { ...income, category: 'Serviços', description: 'Cliente' }],
  ['recebi 80 da Lívia no Pix', { ...income, amount: 80, category: 'Serviços', description: 'Lívia (Pix)' }],
  ['vendi 2 bolos por 30 cada', { ...income, amount: 60, category: 'Vendas', description: '2 bolos' }],
  ['vendi 10 pães de queijo por 20', { description: '10 pães de queijo' }],
  ['vendi 3 camisas a 40', { amount: 40, description: '3 camisas' }],
  ['vendi 2 mesas por 1.200', { amount: 1200 }],
  ['comprei 2 pacotes de 5 kg por 30', { amount: 30 }],
  ['comprei 3 pizzas por 25 reais cada', { ...home, amount: 75, category: 'Alimentação' }],
  ['vendi 5 bolos de chocolate por 12 cada', { amount: 60, description: '5 bolos de chocolate' }],
  ['vendi 2 bolos para lívia por 30', { amount: 30, category: 'Vendas', description: 'Lívia' }],
])('%s', (text, launch) => expect(parseLaunch(text, context())).toMatchObject({ ...launch, text }));

// firstEntry joins parts until one both moves money and has a price. "Comprei pão" has none, so
// "paguei 7" is added to it; in "comprei 3 esmalte" the 3 is a count, so the price is 36. A task
// such as "marca a Lívia amanhã às 10" is skipped, or its 10 could be taken for money. In "1 real
// e 50" the "e" begins no other entry: that is 1.5.
test.each([
  ['recebi 80 da Lívia e gastei 20 no lanche', { type: 'receita', amount: 80, clientId: 'livia' }],
  ['gastei 30 de gasolina e marca a Lívia amanhã às 10', { amount: 30, description: 'Gasolina' }],
  ['marca a Lívia amanhã às 10 e anota que gastei 30 de gasolina', { amount: 30, description: 'Gasolina' }],
  ['gastei 30 no almoço e 20 no uber', { amount: 30, description: 'Almoço' }],
  ['gastei 1 real e 50 de bala', { amount: 1.5 }],
  ['comprei pão e paguei 7', { amount: 7, description: 'Pão' }],
  ['comprei 3 esmalte e paguei 36', { amount: 36 }],
  ['anota aí 30 reais de gasolina', { ...home, amount: 30, description: 'Gasolina' }],
  ['astei 40 reais no mercado', { ...home, amount: 40 }],
  ['tive que pagar 60 de multa', { ...home, amount: 60, description: 'Multa' }],
  ['Você pagou R$ 50,00 para Lívia', { ...home, amount: 50, description: 'Lívia' }],
])('%s: the first entry counts', (text, launch) =>
  expect(parseLaunch(text, context())).toMatchObject(launch),
);

// An amount is not enough: bills that came, limits, corrections, promises and what somebody else
// paid must not be written down as money moved. A question mark alone turns "uber 23,50" from an
// entry into none.
test.each([
  'a luz veio 187,40',
  'conta de luz 187,40',
  'limite do mercado 500 reais',
  'faltam 50 reais pro mercado',
  'luz 180 reais e internet 99,90',
  'uber 23,50?',
  'consulta da lívia 50 reais',
  'apaga o gasto de 45 do mercado',
  'me enganei, o do uber foi 32',
  'muda o gasto do uber para 25 reais',
  'vendi 80, metade agora, metade dia 20',
  'o gasto de 45 estava errado',
  'reembolso de 45 reais do uber',
  'a Lívia vai pagar 80',
  'minha esposa pagou 80 pra Lívia',
  'a Lívia ficou de me pagar 80',
  'anota o telefone 11 98765-4321',
])('"%s" is no entry', (text) => expect(parseLaunch(text, context())).toBeNull());

const nubank = card({ id: 'roxo', name: 'Nubank' });
const mercado = card({ id: 'azul', name: 'Mercado Pago' });
// "No cartão" picks the card when there is one; with two and no name, the kind is known but no id.
// "No nubank" may mean the card or the account of that name, so nothing is chosen, until "em 2x"
// tells that it is the card, or there is no card and account "a" remains.
test.each([
  ['gastei 100 de gasolina no cartão', [nubank], { kind: 'card', id: 'roxo' }],
  ['gastei 100 de gasolina no cartão', [nubank, mercado], { kind: 'card' }],
  ['gastei 100 de gasolina no cartão mercado pago', [nubank, mercado], { kind: 'card', id: 'azul' }],
  ['gastei 100 de gasolina no crédito', [], undefined],
  ['gastei 100 de gasolina no débito', [nubank], { kind: 'account' }],
  ['gastei 100 de gasolina pela conta nubank', [nubank], { kind: 'account', id: 'a' }],
  ['gastei 100 de gasolina no cartão de débito do nubank', [nubank], { kind: 'account', id: 'a' }],
  ['gastei 100 de gasolina em dinheiro', [nubank], { kind: 'account', id: 'b' }],
  ['gastei 100 de gasolina no nubank', [nubank], undefined],
  ['gastei 100 de gasolina em 2x no nubank', [nubank], { kind: 'card', id: 'roxo' }],
  ['gastei 100 de gasolina no nubank', [], { kind: 'account', id: 'a' }],
])('%s, with the cards %j: by %j', (text, cards, source) => {
  // The second account becomes a wallet, so that "em dinheiro" has one to find.
  const [bank, wallet] = context().accounts;
  const accounts = [bank!, { ...wallet!, kind: 'carteira' as const }];
  const launch = parseLaunch(text, context({ accounts, cards }));
  expect(launch?.source).toEqual(source);
  // The words that name the card or account must not end up in the description too.
  if (source) expect(launch?.description).toMatch(/^Gasolina( em 2x)?$/);
});

// The small word decides: "o cartão" or "do cartão" is the invoice that gets paid, "no" or "com o
// cartão" is how something else was paid.
test.each([
  ['paguei o cartão 430', true],
  ['paguei 430 do cartão nubank', true],
  ['paguei 430 no cartão', false],
  ['paguei 30 com o cartão', false],
])('%s: pays an invoice, %s', (text, pays) =>
  expect(replyTo(text, context({ cards: [nubank] })).answer?.href).toBe(pays ? '/cartoes' : undefined),
);

test('whose name is only near may be somebody else, who owes nothing', () => {
  // Debts are matched by client id, not by name, so the id stays "livia" while the name changes.
  const asked = context({ clients: [client('livia', 'Rosana Prado')] });
  const { launch, pays, mayPay } = replyTo('recebi 30 da Rosane', asked);
  expect([launch?.clientId, launch?.description, pays]).toEqual([undefined, 'Rosane', undefined]);
  expect(mayPay).toHaveLength(1);
  expect(replyTo('recebi 30 da Rosana', asked).pays).toHaveLength(1);
  // A sale is new money, so even the exact name settles no debt here.
  expect(replyTo('vendi um bolo pra Rosana por 30', asked).pays).toBeUndefined();
  expect(replyTo('vendi um bolo fiado pra Rosane por 30', asked).launch?.clientId).toBeUndefined();
});

test.each(['a Padaria me pagou os 30 do corte', 'recebi 30 da padaria', 'a padaria pagou 30'])(
  '"%s": an everyday word may be the client who paid',
  (text) => {
    const asked = context({ clients: [client('livia', 'Padaria Estrela')] });
    const { launch, pays, mayPay } = replyTo(text, asked);
    // The client is not set and nothing is paid yet: the match is only offered in mayPay.
    expect([launch?.amount, launch?.clientId, pays, mayPay?.length]).toEqual([30, undefined, undefined, 1]);
    expect(replyTo('gastei 30 na padaria', asked).mayPay).toBeUndefined();
  },
);

// Only an accepted quote of the same client counts, and only while no visit has taken it. The
// fields of a row override the defaults, so the answer of 1969 lies before her visits. A sale is
// no payment ahead, even from Rita.
test.each([
  ['a Rita pagou 900 de entrada', {}, true],
  ['a Rita pagou 900 de entrada', { status: 'recusado' }, false],
  ['a Rita pagou 900 de entrada', { respondedAt: '1969-12-31T12:00:00Z' }, false], // she has come since
  ['a Lívia pagou 900 de entrada', {}, false],
  ['vendi um xampu pra Rita por 45', {}, false],
])('"%s", with a quote %j: paid ahead for it is %s', (text, fields, expected) => {
  const quote = { clientId: 'rita', status: 'aceito', respondedAt: '2026-03-17T12:00:00Z', ...fields };
  expect(replyTo(text, context({ quotes: [quote as Quote] })).isForQuote).toBe(expected);
});

// "No Nubank Rosana" is the account, and the salary stays personal; in "da Rosana no Nubank" she
// is the client.
test('an account that is called like a client is where the money lies', () => {
  const accounts = [{ id: 'nu', name: 'Nubank Rosana', kind: 'corrente', archived: false }] as FinAccount[];
  const asked = context({ accounts, clients: [client('livia', 'Rosana Prado')] });
  const salary = parseLaunch('recebi 5105 de salário no Nubank Rosana', asked);
  expect(salary).toMatchObject({ scope: 'pessoal', category: 'Salário', source: { id: 'nu' } });
  expect(parseLaunch('recebi 80 da Rosana no Nubank', asked)).toMatchObject({ clientId: 'livia' });
});

test.each(['quanto gastei no mercado?', 'quanto gastei nos últimos 30 dias', 'mercado 50', 'gastei muito'])(
  '"%s" is a question',
  (text) => expect(parseLaunch(text, context())).toBeNull(),
);

// Bia's 55 settles the first debt and 135 both; 60 goes beyond the first and reaches the second.
// With 140 both are paid, and what is left over counts by itself. A sale or a loan is new money,
// so Eva's 120 on credit stays open. Gil's 99 finds the month of the club, but 50 pays no part of
// it.
test.each([
  ['recebi 120 da Eva no pix', ['on credit']],
  ['a Eva pagou a venda de 120', ['on credit']],
  ['vendi um xampu e a Eva pagou 120', undefined],
  ['a Eva me emprestou 120', undefined],
  ['recebi 55 da Bia', ['Bia 02-20']],
  ['recebi 135 da Bia', ['Bia 02-20', 'Bia 03-02']],
  ['recebi 60 da Bia', ['Bia 02-20', 'Bia 03-02']],
  ['recebi 140 da Bia', ['Bia 02-20', 'Bia 03-02']], // and more
  ['gastei 55 com a Bia', undefined],
  ['recebi 70 da Lia', ['Lia 03-12']],
  ['recebi 50 da Mara', ['Mara 03-28']],
  ['recebi 110 da Nina', undefined], // paid ahead already
  ['recebi 99 do Gil', ['Gil in the club']], // for April, which falls due soon
  ['recebi 50 do Gil', undefined],
])('%s: pays %j', (text, ids) => {
  const asked = context({ ...ONE_MONTH, appts: ONE_MONTH.appointments });
  // Each sentence must parse as an entry, since debtsPaidBy can't take null: undefined means that
  // nothing is paid, not that the text wasn't understood.
  expect(debtsPaidBy(parseLaunch(text, asked)!, asked)?.map(({ row }) => row.record.id)).toEqual(ids);
});

// Bills count up to 15 days ahead: from 2027-02-05 that reaches 2027-02-20, so Água is just within
// and Aluguel, due 2027-03-05, is not. The amount is not compared, so 180 and 180,40 both pay Luz.
// "Comprei" is no word for paying a bill, and after "gastei 20 no lanche" the second entry is not
// looked at.
test.each([
  ['paguei 180,40 da luz', 'Luz'],
  ['quitei 180 da luz', 'Luz'],
  ['paguei 95 de água ontem', 'Água'],
  ['paguei 180 da luz da oficina', undefined], // these are those of the home
  ['paguei 600 do aluguel', undefined], // that one was paid: it waits for next month
  ['paguei 80 da internet', 'Internet'],
  ['paguei 30 no mercado', undefined],
  ['comprei 30 de luz de natal', undefined],
  ['mês passado paguei 300 de luz', undefined],
  ['gastei 20 no lanche e paguei 95 de água', undefined],
])('%s: pays the bill %s', (text, name) => {
  const asked = context({
    today: '2027-02-05',
    bills: [
      bill({ id: 'l', name: 'Luz', nextDue: '2027-02-08' }),
      bill({ id: 'a', name: 'Água', nextDue: '2027-02-20' }),
      bill({ id: 'r', name: 'Aluguel', nextDue: '2027-03-05' }),
      bill({ id: 'i', name: 'Internet', nextDue: '2027-02-10', split: [{ name: 'Ana', share: 50 }] }),
    ],
  });
  expect(billPaidBy(parseLaunch(text, asked)!, asked)?.name).toBe(name);
});

// Without an amount in the text, the bill gives its own 187.4. The day is taken out before digits
// are looked for, or the 2 of "dia 2" would pass for an amount. "Vou pagar" and a question pay
// nothing.
test.each([
  ['paguei a conta de luz', 'Luz', '2027-02-05'],
  ['ontem eu paguei a luz', 'Luz', '2027-02-04'],
  ['paguei a luz dia 2', 'Luz', '2027-02-02'],
  ['vou pagar a luz', undefined, ''],
  ['quitei a luz', 'Luz', '2027-02-05'],
  ['paguei a conta de energia', 'Luz', '2027-02-05'],
  ['já paguei a luz?', undefined, ''],
])('%s: at what it asks for', (text, name, date) => {
  const asked = context({
    today: '2027-02-05',
    bills: [bill({ id: 'l', name: 'Luz', amount: 187.4, nextDue: '2027-02-08' })],
  });
  const { launch, bill: paid } = replyTo(text, asked);
  expect(paid?.name).toBe(name);
  // Where no bill is expected there need not be a launch to make an entry of.
  if (name) expect(entryOf(launch!, null, asked.today)).toMatchObject({ amount: 187.4, date });
});

// A transfer between own accounts gives a link and no launch amount; money for somebody else, fuel
// or a card stays an entry of 50. Parameters joined by "&" must stand side by side in that order.
test.each([
  ['transferi 200 pra poupança', 'valor=200'],
  ['ontem transferi 200 pro nubank', 'data=2026-03-17&para=a'],
  ['botei 50 na carteira', 'para=b'],
  ['transferi 200 do nubank pra carteira', 'de=a&para=b'],
  ['saquei 100 no caixa eletrônico', 'para=b'],
  ['tirei 100 do nubank', 'de=a&para=b'],
  ['transferi 50 pra minha mãe', ''],
  ['botei 50 de gasolina no carro', ''],
  ['botei 50 no cartão nubank', ''],
])('%s: opens the form as a transfer with %s', (text, params) => {
  const { answer, launch } = replyTo(text, context());
  expect(launch?.amount).toBe(params ? undefined : 50);
  expect(answer?.href ?? '').toContain(params ? 'tipo=transferencia' : '');
  expect(answer?.href ?? '').toContain(params);
});

// It is found by its kind, as "Viagem" says nothing of savings.
test('"a poupança" is the only savings account, whatever its name', () => {
  const accounts = [account({ id: 'a' }), account({ id: 's', name: 'Viagem', kind: 'poupanca' })];
  expect(replyTo('guardei 300 na poupança', context({ accounts })).answer?.href).toContain('para=s');
  expect(replyTo('tirei 300 da poupança', context({ accounts })).answer?.href).toContain('de=s&para=a');
});

test('what was understood is said', () => {
  const launch = parseLaunch('paguei 30 ao fornecedor', context())!;
  expect(moneySaid(launch, (amount) => `R$ ${amount}`)).toBe('Gasto de R$ 30 em Fornecedores, no negócio.');
});

// The amount said stands, though the price is 50, and the 2 of "2 cortes" is a count.
test.each(['recebi 100 do corte', 'fiz 2 cortes e recebi 100'])('"%s": a service was paid for', (text) => {
  const services = [{ id: 'corte', name: 'Corte', price: 50, frequencyDays: 30 }];
  const { launch } = replyTo(text, context({ profile: { services } }));
  expect(launch).toMatchObject({ ...income, amount: 100, category: 'Serviços' });
});
