/*
 * Pins down how a bank line's description and the sign of its amount become a type and a category.
 * The big table runs without taught rules, so own-account moves, the holder's names and the
 * built-in words decide alone. Later tests add taught rules, which are tried first, and feed keys
 * from `learnKey` back into `guess` to show that what is learned from one line still fits the
 * next. Cases about the holder's name on a Pix call `guesser` directly, because `guess` passes no
 * such name on.
 */
import type { AutoRule } from '@/lib/pessoal/automacoes/records';

import { guess, guesser } from './guess';
import { learnKey } from './learnKey';

/**
 * The defaults are what `guesser` asks of a rule, enabled and of kind "categoria"; `fields` is
 * spread last so that a case can switch either off.
 */
const rule = (fields: Partial<AutoRule>): AutoRule => ({
  id: 'r',
  createdAt: 0,
  updatedAt: 0,
  kind: 'categoria',
  enabled: true,
  ...fields,
});

// Built-in rules go by direction as well as words: "PIX RECEBIDO CLIENTE" is "Pix recebido" at 10
// but falls to "Outros" at -10.
test.each([
  ['PIX RECEBIDO CLIENTE', 10, 'Pix recebido'],
  ['TED RECEBIDA 237 MARIA', 10, 'Pix recebido'],
  ['PIX RECEBIDO CLIENTE', -10, 'Outros'],
  ['APLICACAO RDB', -10, 'Transferência'],
  ['RESGATE CDB', 10, 'Transferência'],
  ['TAXA DA MAQUININHA', -10, 'Tarifas bancárias'],
  ['REPASSE STONE', 10, 'Vendas (maquininha)'],
  ['MERCADO PAGO LOJA X', -10, 'Outros'],
  ['SUPERMERCADO BOM PREÇO', -10, 'Mercado'],
  ['PAGTO DAS MEI 03/27', -10, 'DAS MEI'],
  ['DAS 08/2027', -10, 'DAS MEI'],
  ['PARCELAMENTO SIMPLES NACIONAL', -10, 'Impostos'],
  ['DAS MENINAS SALAO', -10, 'Outros'],
  ['IMPOSTO MUNICIPAL', -10, 'Outros'],
  ['RAIA DROGASIL 12', -10, 'Saúde'],
  ['IFD*SABOR DA VILA', -10, 'Alimentação'],
  ['Pagamento de fatura', -10, 'Cartão de crédito'],
  ['Pagamento da fatura - Cora SCFI', -10, 'Cartão de crédito'],
  ['FATURA PAGA ITAU VISA', -10, 'Cartão de crédito'],
  ['PAGTO FATURA INTER', -10, 'Cartão de crédito'],
  ['PGTO CARTAO CREDITO', -10, 'Cartão de crédito'],
  ['PGTO FAT CARTAO C6', -10, 'Cartão de crédito'],
  ['DEB AUTOM FATURA', -10, 'Cartão de crédito'],
  ['DÉB. AUTOMÁTICO CARTÃO', -10, 'Cartão de crédito'],
  ['FATURA NUBANK', -10, 'Cartão de crédito'],
  ['PAGAMENTO CARTÃO DE DÉBITO', -10, 'Outros'],
  ['DEBITO CARTAO PADARIA', -10, 'Alimentação'],
  ['PGTO FATURA VIVO', -10, 'Contas da casa'],
  ['Pagamento da fatura de energia', -10, 'Contas da casa'],
  ['Recebível de Cartão', 10, 'Vendas (maquininha)'],
  ['PIX RECEBIDO CLOUDWALK IP LTDA', 10, 'Vendas (maquininha)'],
  ['Vendas - Disponivel DEBITO VISA', 10, 'Vendas (maquininha)'],
  ['PIX RECEBIDO LUCAS SEVERO', 10, 'Pix recebido'],
  ['CRED EMPRESTIMO', 10, 'Empréstimo ou saque no cartão'],
  ['ANTECIPACAO SAQUE FGTS', 10, 'Empréstimo ou saque no cartão'],
  ['PIX EMITIDO OUTRA IF-MESMA TIT.', -10, 'Transferência'],
  ['Dinheiro reservado Viagem', -10, 'Transferência'],
  ['PIX ENVIADO OI LANCHES', -10, 'Pix enviado'],
  ['DEB AUT CLARO S A', -10, 'Contas da casa'],
  ['FACEBK *ADS', -10, 'Outros'],
  ['99APP *CORRIDA', -10, 'Transporte'],
  ['PIX ENVIADO STUDIO BE', -10, 'Transferência'],
  ['PIX ENVIADO STUDIOS', -10, 'Pix enviado'],
  ['Transferência recebida pelo Pix - ANA - •••.123.456-•• - XP INVESTIMENTOS (0102)', 10, 'Pix recebido'],
  ['Transferência recebida pelo Pix - ANA - •••.123.456-•• - MERCADO PAGO IP (0323)', 10, 'Pix recebido'],
  [
    'Transferência recebida pelo Pix - SOL LTDA - 12.ABC.345/01DE-35 - MERCADO PAGO IP (0323)',
    10,
    'Pix recebido',
  ],
  ['Transferência recebida - STONE IP - 16.501.555/0001-57 - STONE IP (0197)', 10, 'Vendas (maquininha)'],
])('%s of %d is %s', (description, amount, category) => {
  // The own name is given already normalised. "STUDIO BE" counts as it because the cut text agrees
  // for 9 letters, the first word's 6 plus 3; "STUDIOS" has no space after the first word and
  // stays a payment to somebody else.
  expect(guess(description, amount, [], ['studio bela forma']).category).toBe(category);
});

test("the person's first rule that fits comes before what the app knows", () => {
  // The disabled rule and the blank one must drop out before matching, which leaves "mine" as the
  // first that fits.
  const rules = [
    rule({ match: 'atacadao', category: 'Lazer', enabled: false }),
    rule({ match: ' ', category: 'Lazer' }),
    rule({ match: 'Atacadão', category: 'Fornecedores', scope: 'negocio', id: 'mine' }),
    rule({ match: 'reserva', category: 'Transferência' }),
  ];
  expect(guess('COMPRA ATACADAO 123', -10, rules)).toMatchObject({
    category: 'Fornecedores',
    scope: 'negocio',
    rule: 'mine',
  });
  // A rule with the transfer category changes the type too, so a positive amount is not income
  // here.
  expect(guess('PIX RESERVA', 10, rules).type).toBe('transferencia');
});

test.each([
  ['PIX ENVIADO 12/03 OFICINA DO ZECA LTDA', 'oficina zeca'],
  ['PAG*BARDOZE', 'pag*bardoze'],
  ['TED 123', ''],
  ['ENVIO PIX', ''],
  ['COMPRA ELO', ''],
  ['QR CODE ESTATICO DES: JOSE LIMA', 'jose lima'],
  ['PAG BOLETO ENEL', 'enel'],
])('what is learned of "%s" is "%s", and holds next month', (description, key) => {
  // Digits and the words banks write everywhere go first, then leading words such as "des" or
  // "boleto". An asterisk is kept, so "pag*bardoze" stays one word and its "pag" is not dropped.
  expect(learnKey(description)).toBe(key);
  // The new date can't matter, as a key holds no digits. An empty key makes a rule that `guesser`
  // discards, hence null below.
  const next = guess(description.replace('12/03', '12/04'), -10, [
    rule({ match: key, category: 'Transporte' }),
  ]);
  expect(next.rule).toBe(key ? 'r' : null);
});

test.each([
  ['BB Rende Fácil', 50],
  ['Rende Fácil', -50],
  ['APL/RES APLIC AUT', 50],
  ['RES APLIC AUT MAIS', 50],
  ['APLIC.INVEST FACIL', -50],
  ['RESG AUTOMATICO', 50],
])('what the bank puts aside by itself eats nothing of the MEI limit: %s of %d', (description, amount) => {
  // With no rules and no names given, only `isOwnMove` can lead to a transfer, whichever way the
  // money goes.
  expect(guess(description, amount).type).toBe('transferencia');
});

test('what savings earn is income all the same, and their tax an expense', () => {
  // These share words with the transfers above, "APLIC AUT MAIS" and "RESG AUTOMATICO", so
  // `isOwnMove` must turn them down before the built-in rules are reached.
  expect(guess('REND PAGO APLIC AUT MAIS', 2).category).toBe('Rendimentos');
  expect(guess('REND POUPANCA', 2).category).toBe('Rendimentos');
  expect(guess('CRED JUROS POUPANCA', 2).category).toBe('Rendimentos');
  expect(guess('IOF S/ RESG AUTOMATICO', -2).category).toBe('Tarifas bancárias');
});

test.each([
  ['PIX RECEBIDO ANA PAULA REIS', 'transferencia'],
  ['PIX TRANSF ANA PAU', 'receita'],
  ['PIX TRANSF STUDIO BE', 'transferencia'],
])(
  'the name of a Pix is the person only where it is whole, that of the business also where it is cut: %s',
  (description, type) => {
    // At 14 letters the Pix name is below the 25 at which a cut is expected, so "ANA PAU" remains
    // a client.
    const own = guesser([], ['studio bela forma'], 'ana paula reis');
    expect(own(description, 100).type).toBe(type);
  },
);

test.each([
  ['PIX RECEBIDO MARIA APARECIDA DOS SANTOS OLIVEIRA', 'transferencia'],
  ['PIX RECEBIDO MARIA APARECIDA DOS REIS', 'receita'],
  ['PIX RECEBIDO JOSEMARIA APARECIDA DOS SANTOS', 'receita'],
])('a Pix keeps a part of a long name: %s', (description, type) => {
  // This name has exactly 25 letters, so a space is put in behind it: "santos" becomes "santo s"
  // and the whole-word check passes. The start must still be a word's own, which rules out
  // "JOSEMARIA".
  expect(guesser([], [], 'maria aparecida dos santo')(description, 1000).type).toBe(type);
});

test("Ana's rule doesn't make Juliana's payment household money", () => {
  const rules = [rule({ match: learnKey('PIX TRANSF ANA'), category: 'Moradia', scope: 'pessoal' })];
  const categories = ['PIX TRANSF ANA04/05', 'PIX TRANSF JULIANA', 'PIX RECEBIDO MARIANA', 'TED ANABELA'].map(
    (description) => guess(description, 100, rules).rule,
  );
  // "ANA04/05" fits because digits turn into spaces in the telling words, leaving "ana" by itself.
  expect(categories).toEqual(['r', null, null, null]);
  // Shops are written together.
  expect(guess('COMPRA SUPERATACADAO', -10, [rule({ match: 'atacadao', category: 'Lazer' })]).rule).toBe('r');
});

test.each([
  ['QR CODE ESTATICO DES: JOSE LIMA 12/04', 'qr code estatico'],
  ['PIX RECEBIDO PELO CARLOS SOUZA', 'pelo carlos souza'],
  ['99APP *CORRIDA', '99'],
  ['ENVIO PIX', 'envio pix'],
])('%s: a rule of before, or typed by hand, holds as it is: "%s"', (description, match) => {
  // Rules are tried on the full normalised text as well as on its telling words; "99" and "envio
  // pix" would be found only in the former.
  expect(guess(description, -10, [rule({ match, category: 'Lazer' })]).rule).toBe('r');
});
