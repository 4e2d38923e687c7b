/*
 * Checks how spoken or typed Portuguese turns into numbers, amounts, days, corrected sentences and
 * times. wordsOf comes first: it makes digits of number words, and the readers of amount, day and
 * time work on its result, while corrected takes the sentence itself and gives a sentence back.
 * The clock is fixed, as many expected values depend on the day or the hour at which something is
 * said.
 */
import { amountIn } from './amount';
import { corrected } from './corrected';
import { dayIn } from './day';
import { wordsOf } from './sentence';
import { whenIn } from './when';

/** A Friday. */
const today = '2027-01-01';

// Number words are joined only where they make one number. "35 e 90" stays two, since amountIn
// reads the second as cents, and "um" becomes 1 before "real" but stays a word before "20".
test.each([
  ['trinta e cinco e noventa', '35 e 90'],
  ['mil duzentos e cinquenta reais', '1250 reais'],
  ['dois mil e quinhentos, 2 mil e 300', '2500 2300'],
  ['2,5 mil ou 2k', '2500 ou 2000'],
  ['duzentos e trinta mil', '230000'],
  ['sete e setenta e cinco', '7 e 75'],
  ['2.000 e 500 ou 2.000', '2500 ou 2.000'],
  ['vinte quinze cem', '20 15 100'],
  ['uma pizza e um real', 'uma pizza e 1 real'],
  ['cinquentinha ou um vintão', '50 ou um 20'],
  ['às quinze pras três', 'as 15 pras 3'],
])('"%s" reads as "%s"', (said, bare) =>
  expect(
    wordsOf(said)
      .map((word) => word.bare)
      .join(' '),
  ).toBe(bare),
);

// The hard part is telling prices from counts. In "vendi 2 xampu hidratante 90" the first number
// behind the verb is a count, though no plural shows it, which leaves 90. With "cada" the count
// multiplies: 3 times 12 is 36. A dot before three digits groups thousands, before two it parts
// off cents. Undefined means that no price was found.
test.each([
  ['R$ 1.234,56', 1234.56],
  ['1.200', 1200],
  ['1.234', 1234],
  ['50,5', 50.5],
  ['12.50', 12.5],
  ['2,5 mil', 2500],
  ['2 mil e 500', 2500],
  ['50 reais e 30 centavos', 50.3],
  ['50 e 30', 50.3],
  ['1 real e 50 centavos', 1.5],
  ['cinquenta reais', 50],
  ['dois mil e quinhentos', 2500],
  ['cento e vinte', 120],
  ['mil reais', 1000],
  ['um real', 1],
  ['80 centavos', 0.8],
  ['paguei cinquenta no mercado e vinte no posto', 50],
  ['comprei 2 pizzas, 50 reais', 50],
  ['comprei 2 pacotes de 5 kg por 30', 30],
  ['paguei 120 por 2 pizzas', 120],
  ['vendi 2 bolos 60', 60],
  ['comprei 3 kg de carne 89,90', 89.9],
  ['peguei um 99 e paguei 18 reais', 18],
  ['vendi 3 esmaltes por 12 reais cada um', 36],
  ['vendi 2 xampu hidratante 90', 90],
  ['comprei 3 creme a 20 cada', 60],
  ['comprei 30 de pão e 20 de leite', 30],
  ['gastei 50 mercado', 50],
  ['comprei um tênis em 3x de 100', 300],
  ['paguei 3 parcelas de 89 e 90', 269.7],
  ['gastei 19 99 num chinelo', 19.99],
  ['gastei 1 e 99 numa bala', 1.99],
  ['gastei dois e meio de bala', 2.5],
  ['pagou metade dos 250', 125],
  ['comprei uma pizza', undefined],
  ['às 14:30 de 10/03', undefined],
  ['nada', undefined],
])('the amount of "%s"', (text, amount) => expect(amountIn(wordsOf(text))?.value.total).toBe(amount));

// The second column looks ahead, the third looks back. A weekday never means today: on this Friday
// "sexta" is the 8th or 25 December. "Dia 31 de novembro" finds no valid date in nine tries and is
// returned as said, so callers must check it.
test.each([
  ['depois de amanhã', '2027-01-03', undefined],
  ['10/03', '2027-03-10', '2026-03-10'],
  ['10/03/2028', '2028-03-10', '2028-03-10'],
  ['dia 3 de março', '2027-03-03', '2026-03-03'],
  ['vinte e três de janeiro', '2027-01-23', '2026-01-23'],
  ['dia primeiro', '2027-01-01', '2027-01-01'],
  ['dia 31 de novembro', '2027-11-31', '2027-11-31'],
  ['dia 5 do mês que vem', '2027-02-05', undefined],
  ['terça dia 5', '2027-01-05', undefined],
  ['na terça', '2027-01-05', '2026-12-29'],
  ['3ª feira', '2027-01-05', '2026-12-29'],
  ['dia 1º de março', '2027-03-01', '2026-03-01'],
  ['sexta', '2027-01-08', '2026-12-25'],
  ['cesta feira', '2027-01-08', '2026-12-25'],
  ['seg 10h', '2027-01-04', undefined],
  ['sábado que vem', '2027-01-09', undefined],
  ['sábado passado', undefined, '2026-12-26'],
  ['terça da semana que vem', '2027-01-05', undefined],
  ['daqui a duas semanas', '2027-01-15', undefined],
  ['há três dias', undefined, '2026-12-29'],
  ['anteontem', undefined, '2026-12-30'],
  ['a segunda parcela, se tiver', undefined, undefined],
  ['aos domingos', '2027-01-03', undefined],
  ['o Domingos', undefined, undefined],
  ['10 do Marco', undefined, undefined],
])('the day of "%s"', (said, ahead, back) => {
  // An undefined in one column alone only means that this direction is not checked, not that no
  // day is found.
  if (ahead) expect(dayIn(wordsOf(said), { today, ahead: true })?.value).toBe(ahead);
  if (back) expect(dayIn(wordsOf(said), { today, ahead: false })?.value).toBe(back);
  // With both columns undefined, nothing may be found at all; this is tried looking ahead only.
  if (!ahead && !back) expect(dayIn(wordsOf(said), { today, ahead: true })).toBeUndefined();
});

// The first words after the correction decide what is replaced: a day, a time, a number, or a name
// behind the same small word. "Digo a Rita" takes out "a Lívia" but keeps "amanhã às 10". Where
// nothing before it is of that kind, the sentence comes back unchanged.
test.each([
  ['gastei 50, quer dizer, 60', 'gastei 60'],
  ['gastei 20 reais no mercado ou melhor 25 reais', 'gastei no mercado 25 reais'],
  ['gastei 50 no mercado quer dizer na farmácia', 'gastei 50 na farmácia'],
  ['marca a Lívia amanhã às 10 horas aliás às 11', 'marca a Lívia amanhã às 11'],
  ['marca a Lívia quinta digo sexta às 10', 'marca a Lívia sexta às 10'],
  ['marca a Lívia amanhã às 10 digo a Rita', 'marca amanhã às 10 a Rita'],
  ['aliás, quanto gastei hoje', 'aliás, quanto gastei hoje'],
  ['isso quer dizer que devo 50', 'isso quer dizer que devo 50'],
])('"%s" means "%s"', (said, meant) => expect(corrected(said, today)).toBe(meant));

// Of a span the start counts, but "das 15h para as 16h" moves something, so the new time does. The
// fixed 16:30 matters: "hoje às 9" becomes 21:00 because nine in the morning is over, and an hour
// and a half from now is 18:00. Without a day, 3 and 5 fall in the afternoon, 7 in the morning.
test.each([
  ['às cinco da tarde', '17:00'],
  ['3 da tarde', '15:00'],
  ['às quinze pras três', '14:45'],
  ['15 para as 3 da tarde', '14:45'],
  ['mudar a reunião das 10 para as 11', '11:00'],
  ['mudar das 15h para as 16h', '16:00'],
  ['das 14 às 15', '14:00'],
  ['das 14:30 às 15:30', '14:30'],
  ['de 2 às 4 da tarde', '14:00'],
  ['das 10 às 2 da tarde', '10:00'],
  ['de 14 às 16h', '14:00'],
  ['gás de 13 às 9h', '09:00'],
  ['festa de 22 às 2h', '22:00'],
  ['parcela 3 de 5 às 18h', '18:00'],
  ['levar 10 pra 2 amigas', undefined],
  ['boa noite, amanhã às 9', '09:00'],
  ['às 10 corte de 1h', '10:00'],
  ['corte de 2 horas', undefined],
  ['marca uma hora pra Lívia às 10', '10:00'],
  ['amanhã 10 30', '10:30'],
  ['terça, dezesseis e trinta', '16:30'],
  ['dez pro meio-dia', '11:50'],
  ['de 3 horas da tarde', '15:00'],
  ['às 10 e quarenta e cinco', '10:45'],
  ['às dez trinta', '10:30'],
  ['às 1530', '15:30'],
  ['às 3', '15:00'],
  ['às três e quinze da tarde', '15:15'],
  ['às 8 e meia', '08:30'],
  ['à uma e meia', '13:30'],
  ['à uma da tarde', '13:00'],
  ['à uma', '13:00'],
  ['dez pra uma', '12:50'],
  ['ao meio-dia e meia', '12:30'],
  ['meio-dia e quinze', '12:15'],
  ['à meia-noite', '00:00'],
  ['15h30', '15:30'],
  ['19hs', '19:00'],
  ['às 11 da noite', '23:00'],
  ['hoje às 9', '21:00'],
  ['amanhã às 9', '09:00'],
  ['às 7', '07:00'],
  ['às 5', '17:00'],
  ['daqui a uma hora e meia', '18:00'],
  ['daqui a 1h30', '18:00'],
  ['buscar as 3 crianças', undefined],
  ['às 25', undefined],
])('the time of "%s"', (said, time) =>
  expect(whenIn(wordsOf(said), { today, now: '16:30' }).time).toBe(time),
);
