/*
 * Checks how typed sentences become reminders, and when reminders and bills are announced, with
 * the clock fixed at ten in the morning so that "passed" and "ahead" have exact answers. Sentences
 * go through parseReminder, which wants words that ask, or through readReminderForm, which falls
 * back on its fields; the tables compare the result as one string. The plans are tested on plain
 * lists, with the same moment in milliseconds.
 */
import type { FinBill } from '@/lib/pessoal/records';

import { asksOften, parseReminder } from './parseReminder';
import { billPlans, dueNow, reminderPlans } from './plans';
import type { Reminder } from './records';
import { readReminderForm } from './reminderForm';

/** A Friday. */
const NOW = new Date('2027-03-05T10:00');

// What isn't said is filled in. Without day and time it is nine o'clock, and tomorrow, since nine
// has passed; today without a time means the next full hour, 11:00. "Dia 3" lies behind on the
// 5th, so it is 3 April. 15 minutes before 10:10 is 09:55, which is over, so that one rings at
// 10:10 itself. Null is for sentences that don't ask, leave nothing to remember or name a day that
// doesn't exist.
test.each([
  ['me lembra de pagar a luz amanhã às 9', 'Pagar a luz 2027-03-06 09:00'],
  ['embra de pagar a luz amanhã às 9', 'Pagar a luz 2027-03-06 09:00'],
  ['lembrete ligar para a Rosa sexta às 14h', 'Ligar para a Rosa 2027-03-12 14:00'],
  ['Me avisa que a reunião é 3 da tarde', 'A reunião 2027-03-05 15:00'],
  ['me lembre de tomar café às 3 da tarde', 'Tomar café 2027-03-05 15:00'],
  ['lembra-me de correr 7 da manhã', 'Correr 2027-03-06 07:00'],
  ['me lembra de algo dia 5 às 14', 'Algo 2027-03-05 14:00'],
  ['me lembra de algo dia 3', 'Algo 2027-04-03 09:00'],
  ['me lembra de algo dia 3/1', 'Algo 2028-01-03 09:00'],
  ['me lembra às 25 da Vovó', 'Às 25 da Vovó 2027-03-06 09:00'],
  ['lembrete depois de amanhã levar 2 bolos à Márcia', 'Levar 2 bolos à Márcia 2027-03-07 09:00'],
  ['me lembra de comprar pão hoje', 'Comprar pão 2027-03-05 11:00'],
  ['não me deixa esquecer de pagar a escola segunda', 'Pagar a escola 2027-03-08 09:00'],
  ['me lembra de fechar hoje 18:30', 'Fechar 2027-03-05 18:30'],
  ['me lembre em 2 horas de tirar o bolo', 'Tirar o bolo 2027-03-05 12:00'],
  ['me avisa 15 minutos antes da reunião das 15h', 'Reunião 2027-03-05 14:45'],
  ['me avisa 15 minutos antes da reunião das 10:10', 'Reunião 2027-03-05 10:10'],
  ['me lembra um dia antes da prova do dia 20', 'Prova 2027-03-19 09:00'],
  ['me lembra de ligar pro banco antes das 16', 'Ligar pro banco 2027-03-05 15:00'],
  ['me lembra de passar no banco até às 16h', 'Passar no banco 2027-03-05 15:00'],
  ['me lembra de pagar o aluguel antes do dia 10', 'Pagar o aluguel 2027-03-09 09:00'],
  ['me lembra de tomar remédio antes do café às 11h', 'Tomar remédio antes do café 2027-03-05 11:00'],
  [
    'me lembra às 7h do remédio meia hora antes do café',
    'Do remédio meia hora antes do café 2027-03-06 07:00',
  ],
  ['me avisa uma hora antes da aula da Bia', 'Uma hora antes da aula da Bia 2027-03-06 09:00'],
  ['me lembra de tomar remédio amanhã às 7h', 'Tomar remédio 2027-03-06 07:00'],
  ['me lembra amanhã às 5 de sair', 'Sair 2027-03-06 05:00'],
  ['me avisa daqui a meia hora', null],
  ['me lembra daqui a 3 dias às 8 de ligar', 'Ligar 2027-03-08 08:00'],
  ['amanhã às 9 me lembra de ligar pro banco', 'Ligar pro banco 2027-03-06 09:00'],
  ['oi, pode me lembrar de pagar a luz segunda?', 'Pagar a luz 2027-03-08 09:00'],
  ['cria um lembrete pra levar o bolo dia 20', 'Levar o bolo 2027-03-20 09:00'],
  ['a Rita disse: me lembra de ligar', null],
  ['pagar a luz amanhã', null],
  ['me lembra de amanhã', null],
  ['me lembra dia 31 de fevereiro de ligar', null],
])('"%s" is %s', (sentence, expected) => {
  // Null passes through the && as it is; otherwise the join relies on the order of the keys: text,
  // date, time.
  const read = parseReminder(sentence, NOW);
  expect(read && Object.values(read).join(' ')).toBe(expected);
});

test.each([
  ['me lembra todo dia às 8 de tomar remédio', 'Tomar remédio todo dia 2027-03-06 08:00'],
  ['me lembra todo dia 8 horas da manhã de tomar remédio', 'Tomar remédio todo dia 2027-03-06 08:00'],
  ['me lembra de levar o lixo toda segunda-feira às 19h', 'Levar o lixo toda segunda-feira 2027-03-08 19:00'],
  ['me lembra de tomar remédio a cada 8 horas', 'Tomar remédio a cada 8 horas 2027-03-06 09:00'],
  ['me lembra de pagar o aluguel todo dia 10', 'Pagar o aluguel todo dia 10 2027-03-10 09:00'],
  ['me lembra de abrir aos sábados às 8', 'Abrir aos sábados 2027-03-06 08:00'],
])('"%s" rings once, and says so', (sentence, expected) => {
  const read = parseReminder(sentence, NOW)!;
  expect(Object.values(read).join(' ')).toBe(expected);
  expect(asksOften(read)).toBe(true);
  expect(asksOften({ text: 'Avisar todo mundo' })).toBe(false);
});

/**
 * Open, not yet told of and one minute after NOW, unless the fields say otherwise.
 */
const reminder = (fields: Partial<Reminder>): Reminder => ({
  ...{ id: 'r', text: 'Luz', date: '2027-03-05', time: '10:01', done: false, firedAt: null, createdAt: 0 },
  ...fields,
});

test('open reminders ring at their time, and are due from then on', () => {
  const list = [
    reminder({ id: 'later', date: '2027-03-06' }),
    reminder({ id: 'soon' }),
    reminder({ id: 'done', done: true }),
    reminder({ id: 'past', time: '10:00' }),
    reminder({ id: 'told', time: '09:00', firedAt: 1 }),
  ];
  // The later one stands first in the list, so the order shows the sorting. "Past" is at this very
  // minute: too late to plan, but due, since dueNow includes a time equal to now. Its firedAt
  // keeps "told" out.
  expect(reminderPlans(list, NOW.getTime()).map(({ id }) => id)).toEqual(['rem-soon', 'rem-later']);
  expect(dueNow(list, NOW.getTime()).map(({ id }) => id)).toEqual(['past']);
  const many = Array.from({ length: 30 }, (_, id) => reminder({ id: String(id) }));
  expect(reminderPlans(many, NOW.getTime())).toHaveLength(25);
});

test('bills are announced at nine, ahead and on their day', () => {
  const bill = { id: 'b', name: 'Luz', amount: 1234.5, nextDue: '2027-03-08', remindDays: 2, active: true };
  const plans = (fields: object, days?: number) =>
    billPlans([{ ...bill, ...fields } as FinBill], NOW.getTime(), days).map(({ title }) => title);
  expect(plans({})).toEqual(['Luz vence em 2 dias · R$ 1.234,50', 'Luz vence hoje · R$ 1.234,50']);
  // The lead is 0 here, and the Set merges it with the due day into one notice.
  expect(plans({ autoPay: true })).toEqual(['Luz vence hoje · R$ 1.234,50']);
  expect(plans({ nextDue: '2027-03-05' })).toEqual([]);
  // Thirty days from now end on 4 April at ten; these notices would come on the 5th and 6th.
  expect(plans({ nextDue: '2027-04-06', remindDays: 1 }, 30)).toEqual([]);
  expect(plans({ active: false })).toEqual([]);
});

// A date with a slash after "da", "de" or "do" tells which lesson is meant and stays in the text.
// With "do dia" that holds only if it is over or more than 180 days ahead: 02/01 means next
// January and stays, while 10/04 becomes the date. "Dia 45" is still taken as a day, and then
// refused.
test.each([
  ['Reunião dia 12 às 15h', 'Reunião 2027-03-12 15:00'],
  ['ligar para o contador', 'Ligar para o contador 2027-03-20 08:30'],
  ['comprar 3 hambúrgueres', 'Comprar 3 hambúrgueres 2027-03-20 08:30'],
  ['lembrar de sair amanhã', 'Sair 2027-03-06 08:30'],
  ['amanhã', 'amanhã 2027-03-20 08:30'],
  ['pagar dia 45', 'Data inválida.'],
  ['Cobrar a Paula da aula de 02/01', 'Cobrar a Paula da aula de 02/01 2027-03-20 08:30'],
  ['cobrar a aula do dia 02/01', 'Cobrar a aula do dia 02/01 2027-03-20 08:30'],
  ['cobrar a aula de ontem dia 8 às 10h', 'Cobrar a aula de ontem 2027-03-08 10:00'],
  ['pagar o boleto do dia 10/04', 'Pagar o boleto 2027-04-10 08:30'],
  ['levar o bolo em 10/12', 'Levar o bolo 2027-12-10 08:30'],
  ['Pagar a 2ª parcela do IPTU dia 15', 'Pagar a 2ª parcela do IPTU 2027-03-15 08:30'],
  ['pagar a 2a parcela do IPTU', 'Pagar a 2a parcela do IPTU 2027-03-20 08:30'],
  ['pagar o aluguel 1º de abril', 'Pagar o aluguel 2027-04-01 08:30'],
])('"%s", typed with fields for 20 March at 8:30: %s', (text, expected) => {
  const read = readReminderForm({ text, date: '2027-03-20', time: '08:30' }, NOW);
  expect(Object.values('value' in read ? read.value : read.errors).join(' ')).toBe(expected);
});

// The fields start at nine today, which has passed. With no day in the text that becomes nine
// tomorrow; a time said alone is tried today first, and an 8 said with today is taken as the
// evening.
test.each([
  ['Luz', '2027-03-06 09:00'],
  ['Luz às 15h', '2027-03-05 15:00'],
  ['Luz hoje às 8', '2027-03-05 20:00'],
])('at ten, "%s" with the fields as they start is for %s', (text, when) => {
  const read = readReminderForm({ text, date: '2027-03-05', time: '09:00' }, NOW);
  expect('value' in read && `${read.value.date} ${read.value.time}`).toBe(when);
});

// The day lies ahead, so momentOf hands 25:00 on unchanged and the check of the time has to stop
// it.
test('a time that no clock shows is refused', () => {
  const read = readReminderForm({ text: 'Luz', date: '2027-03-20', time: '25:00' }, NOW);
  expect(read).toEqual({ errors: { time: 'Horário inválido (HH:MM).' } });
});
