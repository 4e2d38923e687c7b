/*
 * Checks the words for amounts from zero to millions, with a row for each turn the wording can
 * take.
 */
import { extenso } from './extenso';

// An "e" joins the last group when it is below 100 or a round hundred: 1100 is "mil e cem", but
// 1101 is "mil cento e um". In 2_500_300 it therefore stands before "trezentos" and not before
// "quinhentos mil".
test.each([
  [0, 'zero real'],
  [0.01, 'um centavo'],
  [1, 'um real'],
  [1.01, 'um real e um centavo'],
  [2.999, 'três reais'],
  [10.29, 'dez reais e vinte e nove centavos'],
  [100, 'cem reais'],
  [110, 'cento e dez reais'],
  [121, 'cento e vinte e um reais'],
  [1000, 'mil reais'],
  [1001, 'mil e um reais'],
  [1050, 'mil e cinquenta reais'],
  [1100, 'mil e cem reais'],
  [1101, 'mil cento e um reais'],
  [1234.56, 'mil duzentos e trinta e quatro reais e cinquenta e seis centavos'],
  [2500, 'dois mil e quinhentos reais'],
  [100_100, 'cem mil e cem reais'],
  [999_999.99, 'novecentos e noventa e nove mil novecentos e noventa e nove reais e noventa e nove centavos'],
  [1_000_000, 'um milhão de reais'],
  [2_500_300, 'dois milhões quinhentos mil e trezentos reais'],
])('%d is %s', (amount, words) => {
  expect(extenso(amount)).toBe(words);
});
