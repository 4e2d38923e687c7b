/*
 * Checks how a typed question is understood, from single words up to periods, named things and
 * categories. Period cases run the text through `tokens` first, so they also depend on how words
 * are mended and turned into concepts. Dates are fixed, so no result depends on the day the tests
 * run.
 */
import { fixWord } from '@/lib/fala/words/fixWord';

import { context } from '../testing/context';

import { findCategory } from './findCategory';
import { findNamed } from './findNamed';
import { parsePeriod } from './parsePeriod';
import { tokens } from './tokens';

/**
 * A Wednesday, in the week from Monday 16 to Sunday 22 March.
 */
const today = '2026-03-18';

// The tense picks the direction: "quem vem em dezembro" is December 2026, "quem veio" is 2025. On
// this Wednesday, "quarta" is never today but the 25th or the 11th. Spans that look back count
// today as their last day, so 7 days start on the 12th; those that look ahead start today and end
// 15 days later, on 2 April.
test.each([
  ['semana passada', '2026-03-09', '2026-03-15', 'na semana passada'],
  ['próxima semana', '2026-03-23', '2026-03-29', 'na próxima semana'],
  ['semana que vem', '2026-03-23', '2026-03-29', 'na próxima semana'],
  ['quanto posso gastar por semana', '2026-03-16', '2026-03-22', 'nesta semana'],
  ['último mês', '2026-02-01', '2026-02-28', 'em fevereiro'],
  ['mês que vem', '2026-04-01', '2026-04-30', 'no próximo mês'],
  ['quanto gastei em dezembro', '2025-12-01', '2025-12-31', 'em dezembro'],
  ['quem vem em dezembro', '2026-12-01', '2026-12-31', 'em dezembro'],
  ['quem veio em dezembro', '2025-12-01', '2025-12-31', 'em dezembro'],
  ['contas que vencem em janeiro', '2027-01-01', '2027-01-31', 'em janeiro'],
  ['em março', '2026-03-01', '2026-03-31', 'em março'],
  ['em maio', '2025-05-01', '2025-05-31', 'em maio'],
  ['nos últimos 7 dias', '2026-03-12', '2026-03-18', 'nos últimos 7 dias'],
  ['quanto gastei na última semana', '2026-03-12', '2026-03-18', 'nos últimos 7 dias'],
  ['quanto gastei nos últimos três meses', '2025-12-19', '2026-03-18', 'nos últimos 3 meses'],
  ['o que vence nos próximos 15 dias', '2026-03-18', '2026-04-02', 'nos próximos 15 dias'],
  ['quem vem no fim de semana', '2026-03-21', '2026-03-22', 'no fim de semana'],
  ['quanto gastei no fim de semana', '2026-03-14', '2026-03-15', 'no último fim de semana'],
  ['ano passado', '2025-01-01', '2025-12-31', 'em 2025'],
  ['este ano', '2026-01-01', today, 'neste ano'],
  ['quem vem sexta', '2026-03-20', '2026-03-20', 'na sexta'],
  ['quem vem quarta-feira', '2026-03-25', '2026-03-25', 'na quarta'],
  ['quanto gastei no sábado', '2026-03-14', '2026-03-14', 'no sábado'],
  ['quanto gastei na quarta', '2026-03-11', '2026-03-11', 'na quarta'],
  ['quem vem dia 2', '2026-04-02', '2026-04-02', 'no dia 02/04'],
  ['quem vem dia 24 de dezembro', '2026-12-24', '2026-12-24', 'no dia 24/12'],
  ['quanto gastei dia 20', '2026-02-20', '2026-02-20', 'no dia 20/02'],
  ['ontem ou na semana', '2026-03-17', '2026-03-17', 'ontem'],
  ['quanto gastei', '2026-03-01', today, 'neste mês'],
])('%s', (text, from, to, label) => {
  // `c` takes the concepts, which decide the direction, and `s` the mended words, which the
  // patterns read. The key of the period is not compared.
  const { canon: c, fixed } = tokens(text);
  expect(parsePeriod({ c, s: fixed.join(' ') }, today)).toMatchObject({ from, to, label });
});

// On a Sunday the weekend is still under way, so even "gastei" means the one that began on the
// 21st. Only an explicit "passado" or "que vem" moves it, by 7 days to the 14th or the 28th.
test.each([
  ['quanto gastei no fim de semana', '2026-03-21'],
  ['quanto gastei no fim de semana passado', '2026-03-14'],
  ['quem vem no fim de semana que vem', '2026-03-28'],
])('on a Sunday, %s: from %s', (text, from) => {
  const { canon: c, fixed } = tokens(text);
  expect(parsePeriod({ c, s: fixed.join(' ') }, '2026-03-22')).toMatchObject({ from });
});

test('a word is mended only when it is wrong', () => {
  const wrong = { fatur: 'faturei', faturaa: 'fatura', gatsei: 'gastei', aniverssario: 'aniversario' };
  for (const [typed, meant] of Object.entries(wrong)) expect(fixWord(typed)).toBe(meant);
  // Correct words must stay as they are, even those one letter away from another, such as "conto"
  // beside "conta", and so must a number.
  const right =
    'devo estou manha banho mercado posto medico salao pago bolo livro nova feriado conto venho marca ' +
    'lazer paga andamento maio sem 12345 pra';
  for (const word of right.split(' ')) expect(fixWord(word)).toBe(word);
  // The second argument holds further words to reckon with. One that is merely near, "gendha",
  // does not keep the typo from becoming "agenda", while a word that is itself in the list stays.
  expect(fixWord('agendha', ['gendha'])).toBe('agenda');
  expect(fixWord('venha', ['venha'])).toBe('venha');
});

// Short forms are written out and punctuation goes, but the comma inside an amount stays. A phrase
// can become a single concept, as "boa noite" does.
test('a chat is read like a sentence', () => {
  expect(tokens('Qto eu gastei hj, no 1,99?').raw.join(' ')).toBe('quanto eu gastei hoje no 1,99');
  expect(tokens('boa noite').canon).toEqual(['oi']);
  expect(tokens('no-show').canon).toEqual(['falta']);
});

/**
 * The names overlap: "Conta" is a whole name and also begins two others, and two of the sandals
 * differ only in their number.
 */
const named = [
  'Conta',
  'Conta Nubank',
  'Conta de luz',
  'Netflix',
  'Vendas (maquininha)',
  'Taxas da maquininha',
  'Sandália Lua · Preto · 36',
  'Sandália Coral · Preto · 35',
  'Sandália Coral · Preto · 36',
].map((name) => ({ name }));

// "Conta nubank" holds two whole names, and the longer wins. "Netflx" is one letter off.
// "Sandálias coral" fits the 35 and the 36 equally well, so the earlier in the list is found.
test.each([
  ['quanto tem na conta', 'Conta'],
  ['quanto tem na conta nubank', 'Conta Nubank'],
  ['quanto tem no nubank', 'Conta Nubank'],
  ['quando vence a luz', 'Conta de luz'],
  ['quanto pago de netflx', 'Netflix'],
  ['quanto paguei de taxa da maquininha', 'Taxas da maquininha'],
  ['tem sandália coral 36?', 'Sandália Coral · Preto · 36'],
  ['quantas sandálias coral eu tenho', 'Sandália Coral · Preto · 35'],
  ['quem vem amanhã', undefined],
])('%s: %s', (text, name) => expect(findNamed(named, text)?.name).toBe(name));

// "Das" is a tax in "com o das" but a mere preposition in "das compras", which must find nothing.
test.each([
  ['gastos com mercado', 'Mercado'],
  ['gastos com fornecedores', 'Fornecedores'],
  ['gastos com roupa', 'Roupas'],
  ['gastos com uber', 'Transporte'],
  ['gastos com luz', 'Contas da casa'],
  ['gastos das compras', null],
  ['gastos com o das', 'DAS MEI'],
  ['gastos com bebida', null],
])('%s: %s', (text, category) => expect(findCategory(text, context())).toBe(category));
