/*
 * Checks which category a description gets, first as an expense and then as an income, with many
 * texts that merely look like a match.
 */
import { guessCategory } from './guessCategory';

// "Imposto da primeira parcela" tests two guards: "posto" doesn't count after "im", and "prime"
// has to be a whole word. "Posto Shell" is Transporte by the typed words; the hints, which would
// say Combustível, are asked by guessTold and not here.
test.each([
  ['PAGAMENTO PADARIA CENTRAL', 'Mercado'],
  ['Posto Shell', 'Transporte'],
  ['99app corrida', 'Transporte'],
  ['IFD*SABOR DA VILA', 'Alimentação'],
  ['AmazonPrimeBR', 'Assinaturas'],
  ['TIM S.A.', 'Contas da casa'],
  // What banks' lines are sorted by
  ['Gasolina', 'Combustível'],
  ['Dentista', 'Saúde'],
  ['Seguro do carro', 'Seguros'],
  // Everyday words, and people
  ['Oi! Segue o Pix', 'Outros'],
  ['Presente pro Mateus', 'Outros'],
  ['Etiquetas de R$ 99,90', 'Outros'],
  ['Whisky', 'Outros'],
  // Short names inside other words
  ['Empréstimo', 'Outros'],
  ['Imposto da primeira parcela, foi pago', 'Outros'],
  ['Regiões metropolitanas', 'Outros'],
  // the monthly tax of a MEI
  ['DAS', 'DAS MEI'],
  ['Pagamento de DAS 03/2027', 'DAS MEI'],
  ['Guia das  MEI março', 'DAS MEI'],
  ['Boleto PGMEI', 'DAS MEI'],
  ['Documento de Arrecadação', 'DAS MEI'],
  ['Receita Federal - guia DAS', 'DAS MEI'],
  // and the everyday word
  ['Bebidas', 'Outros'],
  ['Fraldas', 'Outros'],
  ['Casa das Tintas', 'Outros'],
  ['Casa das Meias', 'Outros'],
  ['Pagamento das aulas de inglês', 'Outros'],
])('the expense "%s": %s', (text, category) => {
  expect(guessCategory(text, false)).toBe(category);
});

// Incomes have a short list of their own, so "Posto Shell" finds nothing. "Brenda" and "Renda
// extra" would break if a bare "renda" were added to it.
test.each([
  ['SALÁRIO março', 'Salário'],
  ['Juros da poupança', 'Rendimentos'],
  ['Posto Shell', 'Outros'],
  ['Corte da Brenda', 'Outros'],
  ['Renda extra', 'Outros'],
])('the income "%s": %s', (text, category) => {
  expect(guessCategory(text, true)).toBe(category);
});
