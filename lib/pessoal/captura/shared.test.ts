import { launchParams, suggestFromShared } from './shared';

const suggest = (text: string, fromImage = false) => suggestFromShared(text, '2027-03-15', { fromImage });

test('the notice of a bank becomes an entry to look at', () => {
  const notice = 'Compra aprovada no cartão final 1234: R$ 89,90 em POSTO BOA VIAGEM em 12/03 às 14:02';
  const suggestion = suggest(notice);
  expect(suggestion).toEqual({
    type: 'despesa',
    amount: 89.9,
    description: 'POSTO BOA VIAGEM',
    date: '2027-03-15',
    category: 'Transporte',
  });
  expect(launchParams(suggestion)).toEqual({
    tipo: 'despesa',
    valor: '89.9',
    desc: 'POSTO BOA VIAGEM',
    data: '2027-03-15',
    cat: 'Transporte',
    sugestao: '1',
  });
});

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

test('of a picture the total counts, not the first amount', () => {
  const receipt = 'Padaria Central\nSonho R$ 7,00\nTotal R$ 21,00';
  expect(suggest(receipt, true)).toMatchObject({ amount: 21, description: 'Padaria Central' });
  expect(suggest(receipt)).toMatchObject({ amount: 7 });
});
