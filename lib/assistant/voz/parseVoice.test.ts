/*
 * Checks `parseVoice` with tables that pair a Portuguese sentence with the command it must become.
 * The tables share the same clients and the same fixed day, and differ in what else they pass:
 * nothing more, a price list or working hours. Those for whole commands and for days compare with
 * `toEqual`, so an unexpected date or time fails the row; those for services and times use
 * `toMatchObject` and look at the fields they name.
 */
import type { Client } from '@/lib/data/records';
import type { Service, WorkingHours } from '@/lib/perfil/records';

import { parseVoice } from './parseVoice';
import type { VoiceCommand } from './records';

/**
 * The place in the list is the id: Lívia is '0', the two Ritas '1' and '2', Vera '3'. The rows
 * below rely on this order, and two clients share a first name so that "rita" stays ambiguous.
 */
const clients = ['Lívia Torres', 'Rita Moura', 'Rita Farias', 'Vera Lúcia'].map(
  (name, place) => ({ id: String(place), name }) as Client,
);
const livia = { kind: 'agendar', clientId: '0', clientName: 'Lívia Torres' } as const;
const unknown = (clientName?: string) => ({ kind: 'agendar', clientName }) as const;
/**
 * Leaves the label out of the comparison; the cast lets the matcher stand in a table of commands.
 */
const opens = (path: string) => expect.objectContaining({ kind: 'abrir', path }) as VoiceCommand;
/**
 * Really a Friday, which the weekday rows need: "sexta" said on it means 2027-08-27, a week later,
 * and not the day itself.
 */
const FRIDAY = '2027-08-20';

// A name that fits several clients, or nearly fits one, gives `among` and no `clientId`, so nobody
// is picked silently. Strangers come back folded ("joao pedro"), while `desconhecido` keeps the
// sentence exactly as given. With no price list passed, "corte" in "marcar corte amanhã" is taken
// for a person's name.
test.each<[string, VoiceCommand]>([
  ['agendar Lívia amanhã às 15h', { ...livia, date: '2027-08-21', time: '15:00' }],
  ['agenda a Lívia depois de amanhã', { ...livia, date: '2027-08-22' }],
  ['Agenda a Vera hoje', { kind: 'agendar', clientId: '3', clientName: 'Vera Lúcia', date: FRIDAY }],
  ['marcar corte amanhã', { ...unknown('corte'), date: '2027-08-21' }],
  [
    'encaixar o cliente João Pedro sexta às 9',
    { ...unknown('joao pedro'), date: '2027-08-27', time: '09:00' },
  ],
  ['agendar a 15h', { ...unknown(), time: '15:00' }],
  ['abrir agenda', opens('/agenda')],
  ['ver a agenda', opens('/agenda')],
  ['abrir clientes', opens('/clientes')],
  ['abrir cliente rita', { kind: 'qual', among: [clients[1]!, clients[2]!] }],
  ['agendar rita', { kind: 'agendar', clientName: 'rita', among: [clients[1]!, clients[2]!] }],
  ['marca um corte pra Bruna amanhã', { ...unknown('bruna'), date: '2027-08-21' }],
  ['agendar Lívea', { kind: 'agendar', clientName: 'livea', among: [clients[0]!] }],
  ['gendar Lívia', livia],
  ['abrir cliente rita farias', { kind: 'cliente', clientId: '2', clientName: 'Rita Farias' }],
  ['ficha da Lívia', { kind: 'cliente', clientId: '0', clientName: 'Lívia Torres' }],
  ['abrir cliente Otávio', { kind: 'desconhecido', text: 'abrir cliente Otávio' }],
  ['Lívia', { kind: 'desconhecido', text: 'Lívia' }],
  ['recebi 80 da cliente Lívia', { kind: 'desconhecido', text: 'recebi 80 da cliente Lívia' }],
  ['marca a Lívia que pagou 30', livia],
  ['bota a Lívia amanhã', { ...livia, date: '2027-08-21' }],
  ['põe a Lívia amanhã', { ...livia, date: '2027-08-21' }],
  ['bota 50 reais de gasolina', { kind: 'desconhecido', text: 'bota 50 reais de gasolina' }],
  ['Caixa de hoje', { kind: 'desconhecido', text: 'Caixa de hoje' }],
])('%s', (sentence, command) => {
  expect(parseVoice(sentence, clients, FRIDAY)).toEqual(command);
});

const services = [
  { id: 'c', name: 'Corte', price: 50, frequencyDays: 30 },
  { id: 'p', name: 'Bolo de pote', price: 12, frequencyDays: 30 },
  { id: 'e', name: 'Escova', price: 60, frequencyDays: 30 },
  { id: 'b', name: 'Corte + barba', price: 70, frequencyDays: 30 },
] as Service[];

// Services are taken out of the words before a stranger's name is looked for, so "marcar corte
// amanhã" now has no client name. "Torta" is on no price list and is kept as it was said, with a
// capital. "Escova, corte e barba" finds two entries, "Escova" and "Corte + barba", joined in the
// order spoken.
test.each<[string, Partial<Extract<VoiceCommand, { kind: 'agendar' }>>]>([
  [
    'encomenda de torta pra Vera sábado às 3',
    { clientId: '3', service: 'Torta', date: '2027-08-21', time: '15:00' },
  ],
  ['encomenda de bolo pra Lívia amanhã', { clientId: '0', service: 'Bolo de pote' }],
  ['marca um corte pra Bruna amanhã', { clientName: 'bruna', service: 'Corte' }],
  ['marcar corte amanhã', { clientName: undefined, service: 'Corte' }],
  ['marca a Lívia às 3 pra corte e escova', { clientId: '0', service: 'Corte + Escova' }],
  ['marca escova, corte e barba', { service: 'Escova + Corte + barba' }],
])('what is to be done comes along: %s', (sentence, command) => {
  expect(parseVoice(sentence, clients, FRIDAY, {}, undefined, services)).toMatchObject(command);
});

// Today counts as a coming day, so "dia 20" is the 20th itself, while "dia 3" has passed and moves
// to September. A day that no year has, such as 31 November, leaves the booking without a date but
// keeps the client.
test.each([
  ['dia 20', FRIDAY],
  ['dia 3', '2027-09-03'],
  ['dia 31', '2027-08-31'],
  ['dia 3/2', '2028-02-03'],
  ['dia 3 de 9', '2027-09-03'],
  ['dia 3 de março', '2028-03-03'],
  ['3 de abril', '2028-04-03'],
  ['dia primeiro', '2027-09-01'],
  ['dia 29 de fevereiro', '2028-02-29'],
  ['dia 31 de novembro', undefined],
  ['segunda-feira', '2027-08-23'],
])('the day of "%s"', (said, date) => {
  expect(parseVoice(`agendar Lívia ${said}`, clients, FRIDAY)).toEqual({ ...livia, date });
});

test.each([
  ['9:30', '09:30'],
  ['às 9:30', '09:30'],
  ['às 15 h 30', '15:30'],
  ['às 9 hoje', '09:00'],
  ['9 horas', '09:00'],
  ['às 3 da tarde', '15:00'],
  ['às três', '15:00'],
  ['às nove e meia', '09:30'],
  ['às 8 e 15', '08:15'],
  ['ao meio-dia', '12:00'],
  ['às 12 da noite', '12:00'],
  ['às 25', undefined],
  ['às 10:75', undefined],
])('the time of "%s"', (said, time) => {
  // "hoje" also yields a date, which this partial match lets pass. `time: undefined` is still
  // compared, so the rows with 25 hours or 75 minutes fail if a time is made up.
  expect(parseVoice(`agendar Lívia hoje ${said}`, clients, FRIDAY)).toMatchObject({ ...livia, time });
});

test.each([
  ['às três', '15:00'],
  ['às 6', '18:00'],
  ['às 7', '19:00'],
  ['às 8', '08:00'],
  ['às 7 da manhã', '07:00'],
  ['às 07:00', '07:00'],
  ['segunda às 7', '19:00'],
  ['sábado às 7', '07:00'],
  ['sábado às 3', '15:00'],
])('the time of "%s" for who works from 9 to 20, and on Saturdays until 13', (said, time) => {
  // Keyed by weekday, '1' for Monday and '6' for Saturday. On Monday 19:00 is within hours, so "às
  // 7" is the evening; on Saturday 07:00 is two hours before opening and 19:00 six hours after
  // closing, so it is the morning. Without a named day the periods of all days count together. "Às
  // 8" stays 08:00, as 20:00 is when work ends.
  const hours = { '1': [['09:00', '20:00']], '6': [['09:00', '13:00']] } satisfies WorkingHours;
  expect(parseVoice(`agendar Lívia ${said}`, clients, FRIDAY, hours)).toMatchObject({ time });
});
