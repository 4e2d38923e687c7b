/*
 * Texts of bank notices, vouchers and receipts are turned into a suggested entry, and in some
 * cases further into the parameters that open the form. Most tables vary the wording and hold the
 * day fixed, so that type, description, amount or parts can be compared. The owner's name is
 * passed only where the direction of a payment depends on who is who.
 */
import { launchParams, suggestFromShared } from './shared';

const suggest = (text: string, fromImage = false) => suggestFromShared(text, '2027-03-15', { fromImage });

test('the notice of a bank becomes an entry to look at', () => {
  const notice = 'Compra aprovada no cartão final 1234: R$ 89,90 em POSTO BOA VIAGEM em 12/03 às 14:02';
  const suggestion = suggest(notice);
  // "12/03" has no year and doesn't count as a date, so the entry gets the day passed in. No
  // number of parts is written, which for a credit card purchase means 1.
  expect(suggestion).toEqual({
    type: 'despesa',
    amount: 89.9,
    description: 'POSTO BOA VIAGEM',
    date: '2027-03-15',
    category: 'Transporte',
    parcels: 1,
    said: notice,
  });
  // Parameters are all strings, the amount with a point for its decimals. A number of parts also
  // sets "cartao".
  expect(launchParams(suggestion)).toEqual({
    tipo: 'despesa',
    valor: '89.9',
    desc: 'POSTO BOA VIAGEM',
    data: '2027-03-15',
    cat: 'Transporte',
    cartao: 'sim',
    parcelas: '1',
    dito: notice,
    sugestao: '1',
  });
});

// Tax goes to the business by "escopo", even when the form is that of a household. In the voucher
// the owner is the one paid, so it becomes income, and "dito" is a short phrase with the payer
// instead of the whole text.
test.each([
  ['Compra no débito: R$ 50,00 em SUPERMERCADO SOL', { cat: 'Mercado' }],
  ['Pagamento realizado: R$ 86,05 para SIMPLES NACIONAL', { cat: 'DAS MEI', escopo: 'negocio' }],
  [
    'Comprovante de Pix\nR$ 60,00\nDe\nCaio Lemos\nPara\nAna Reis',
    { tipo: 'receita', dito: 'Pix recebido Caio Lemos' },
  ],
])('the form of a household gets from "%s" %j', (text, params) => {
  expect(launchParams(suggestFromShared(text, '2027-03-15', { ownName: 'Ana Reis' }))).toMatchObject(params);
});

// In a typed text an amount may lack cents. Without a name to find, the text itself describes the
// entry, and an empty one falls back to "Despesa". "Posto" doesn't make income Transporte.
test.each([
  ['Pix de R$ 1.500', { type: 'despesa', amount: 1500, description: 'Pix de R$ 1.500' }],
  ['Pix de R$ 1.500,50 para Ana Souza.', { amount: 1500.5, description: 'Ana Souza' }],
  ['Você recebeu um Pix', { type: 'receita', amount: undefined, category: 'Outros' }],
  ['Pix recebido: R$ 80 de Posto Bom', { type: 'receita', amount: 80, category: 'Outros' }],
  ['Paguei a pizza', { type: 'despesa', description: 'Paguei a pizza', category: 'Alimentação' }],
  ['', { type: 'despesa', amount: undefined, description: 'Despesa' }],
])('"%s"', (text, expected) => {
  expect(suggest(text)).toMatchObject(expected);
});

// The same text gives 21 as a picture and 7 as a message, since a notice states its amount first
// while a receipt lists items before the total.
test('of a picture the total counts, not the first amount', () => {
  const receipt = 'Padaria Central\nSonho R$ 7,00\nTotal R$ 21,00';
  expect(suggest(receipt, true)).toMatchObject({ amount: 21, description: 'Padaria Central' });
  expect(suggest(receipt)).toMatchObject({ amount: 7 });
});

const [spent, received] = ['despesa', 'receita'];

// The owner is recognised in capitals, with a middle name or with an initial, and being the one
// paid makes it income. Between two accounts of the owner it stays an expense. "Para dúvidas"
// names nobody, and the addressee of an invoice is the buyer, not someone who was paid.
test.each([
  ['Destino', 'Nome CAIO LEMOS', 'Origem', 'Nome ANA P REIS', spent, 'CAIO LEMOS'],
  ['Destino', 'Nome ANA PAULA REIS', 'Origem', 'Nome Caio Lemos', received, 'Caio Lemos'],
  [
    'Quem pagou',
    'Instituição',
    'BANCO SOL',
    'Nome',
    'Caio Lemos',
    'Quem recebeu',
    'Ana Reis',
    received,
    'Caio Lemos',
  ],
  ['De: Ana Reis', 'Para: ANA PAULA REIS', spent, 'ANA PAULA REIS'],
  ['De', 'Realizado em 10/03/2027', 'ANA REIS', 'Para', '12.345.678 CAIO LEMOS', spent, 'CAIO LEMOS'],
  ['Origem e destino', 'Caio Lemos', 'CPF: 1', 'Nubank', 'Ana Reis', 'CPF: 2', received, 'Caio Lemos'],
  ['Beneficiário final: Loja Sol', 'Para dúvidas, ligue', 'Ouvidoria', spent, 'Loja Sol'],
  ['Pix recebido', 'Pagador: Caio Lemos', received, 'Caio Lemos'],
  ['Recebedor', 'Ana Reis', received, 'Recebimento'],
  ['Nota fiscal', 'Destinatário', 'Ana Reis', spent, 'Comprovante de Pix ou dinheiro'],
])('a voucher tells who paid whom: %j', (...said) => {
  // The last two items of a row are what is expected; the rest are lines of the voucher.
  const [type, description] = said.slice(-2);
  // "R$ 6396" has no cents. In a picture their comma may have been lost, so no amount is
  // suggested.
  const text = ['Comprovante de Pix ou dinheiro', 'R$ 6396', ...said.slice(0, -2)].join('\n');
  const suggestion = suggestFromShared(text, '2027-03-15', { fromImage: true, ownName: 'Ana Reis' });
  expect(suggestion).toMatchObject({ type, description, amount: undefined });
});

// A place needs a capital or a digit behind its "em", and "em 15/03/27" then fails for want of
// letters, which leaves "em LOJA SOL". In "EM 6 X NO(A) LOJA SOL   ITU" the parts are refused as a
// name, and the double space cuts off the town. Where no word leads to the shop, it is looked for
// beside the amount.
test.each([
  ['Compra de R$ 23,99 APROVADA em Loja Sol para o cartão com final 1234.', spent, 'Loja Sol'],
  [
    'Compra no cartão final 1234, de R$ 23,99, em 15/03/27, às 21:58, em LOJA SOL, aprovada.',
    spent,
    'LOJA SOL',
  ],
  ['COMPRA APROVADA NO CARTAO FINAL 1234 VALOR DE R$ 23,99 EM 6 X NO(A) LOJA SOL   ITU.', spent, 'LOJA SOL'],
  ['Compra aprovada no seu GOLD final 1234 - LOJA SOL valor RS 23,99 em 01/03, as 13h59.', spent, 'LOJA SOL'],
  [
    'BB avisa: compra LOJA SOL, cartao final 1234, RS 23,99 - 11/03-16:18. Lim disp RS 9.534',
    spent,
    'LOJA SOL',
  ],
  ['Você pagou R$ 23,99 a Loja Sol\nEntra na fatura do Cartão Mercado Pago.', spent, 'Loja Sol'],
  ['COMPRA APROVADA CARTAO FINAL 1234 DE R$ 23,99 EM LOJA DE SOL.', spent, 'LOJA DE SOL'],
  ['Caio Lemos te enviou um Pix de R$ 23,99', received, 'Caio Lemos'],
  ['Você recebeu um Pix de Caio Lemos no valor de R$ 23,99.', received, 'Caio Lemos'],
])('"%s"', (text, type, description) => {
  expect(suggest(text)).toMatchObject({
    type,
    description,
    amount: 23.99,
    date: '2027-03-15',
    category: 'Outros',
  });
});

// "débito" rules out parts, and paying the bill is no purchase. The refund names both a purchase
// and a card, yet it is money coming back and has no parts.
test.each([
  ['Compra no crédito aprovada: R$ 50,00 em FARMACIA SOL', 1],
  ['COMPRA APROVADA NO CARTAO FINAL 1234 VALOR DE R$ 23,99 EM 6 X NO(A) LOJA SOL', 6],
  ['Você pagou R$ 23,99 a Loja Sol\nEntra na fatura do Cartão Mercado Pago.', 1],
  ['Compra no débito aprovada no cartão final 1234: R$ 50,00 em LOJA SOL', undefined],
  ['Pagamento da fatura do cartão realizado: R$ 300,00', undefined],
  ['Compra de R$ 50,00 no cartão final 1234 estornada', undefined],
])('what a credit card pays is a purchase on it: "%s"', (text, parcels) => {
  expect(suggest(text).parcels).toBe(parcels);
});

// "Não foi realizada por você?" is a question about a payment that went through, so the "por"
// behind the verb keeps it from counting as declined. A "devolução" is income, unless "enviada"
// says that the person sent it.
test.each([
  ['Compra NEGADA no cartão final 1234: R$ 50,00 em LOJA SOL', spent, true],
  ['Sua compra de R$ 1.250,00 em Loja Sol não foi autorizada.', spent, true],
  ['Compra aprovada no cartão final 1234: R$ 50,00 em LOJA SOL', spent, false],
  ['Compra de R$ 50,00 em LOJA SOL. Não foi realizada por você? Ligue.', spent, false],
  ['Devolução de R$ 50,00 do Pix enviado para Loja Sol', received, false],
  ['Devolução de Pix enviada: R$ 50,00 para Ana Lima', spent, false],
])('no expense is what was declined or came back: "%s"', (text, type, isDeclined) => {
  // The flag may be absent when nothing was declined, hence the default.
  const { isDeclined: isNothing = false, ...suggestion } = suggest(text);
  expect([suggestion.type, isNothing]).toEqual([type, isDeclined]);
});
