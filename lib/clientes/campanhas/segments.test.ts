/*
 * Checks who falls into a segment and how its filter reads, then the texts and addresses for a
 * mail app. Most segment cases share one small set of clients and visits, built around the edges
 * of the conditions, so changing one visit can shift several expected lists. Names are compared as
 * one joined string, which tests the order along with the selection.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment, Client } from '@/lib/data/records';

import { client } from '../testing/client';

import { sameFilter, toggle } from './conditions';
import { emailChunks, mailtoBcc, sharedBody, sharedSubject } from './mailApp';
import { SEGMENT_PRESETS } from './presets';
import { FIRST_DRAFT } from './savedSegments';
import { applySegment, describeSegment, type SegmentFilter } from './segments';

/**
 * Fixed, because the visits below lie exactly 30 and 60 days before it.
 */
const TODAY = '2027-03-10';
const person = (id: string, fields: Partial<Client> = {}) => client({ id, name: id, ...fields });
const done = (clientId: string, date: string, fields: Partial<Appointment> = {}) =>
  visit({ clientId, date, status: 'Realizado', payment: 'Pago', value: 100, ...fields });

/**
 * Birthdays come with and without a year, since the month is read from the end of the text. The
 * sample client appears in no expected result.
 */
const clients = [
  person('Zeca', { birthday: '03-31' }),
  person('Bia', { source: 'booking', birthday: '1990-03-01' }),
  person('Átila', { birthday: '04-03' }),
  person('Caio'),
  person('Exemplo', { sample: true }),
];
/** In order of time, as the app has them. */
const visits = [
  done('Bia', '2027-01-09', { service: 'Luzes', value: 500, clubMemberId: 'm' }),
  done('Bia', '2027-01-09', { giftAmount: 40 }),
  done('Zeca', '2027-02-08'),
  done('Zeca', '2027-02-08', { payment: 'Pendente' }),
  visit({ clientId: 'Átila', date: '2027-03-01', status: 'No-show' }),
  visit({ clientId: 'Átila', date: '2027-03-10', status: 'Confirmado' }),
  done('Caio', '2027-03-11', { service: 'Corte + barba' }),
];

// Caio and Zeca tie at 100 and go by name, so Zeca's pending visit adds no money, though it counts
// as his second visit. Bia fails minSpent 100 yet precedes Átila, so her gift lowers her total and
// her club visit of 500 does not count in full. Caio's visit is dated tomorrow: it counts as a
// visit but gives him no last visit, so both day conditions pass him over.
test.each<[SegmentFilter, string]>([
  [{}, 'Caio Zeca Bia Átila'],
  [{ service: null, minSpent: 0, noUpcoming: false }, 'Caio Zeca Bia Átila'],
  [{ service: 'Luzes' }, 'Bia'],
  [{ service: 'Barba' }, 'Caio'],
  [{ minSpent: 100 }, 'Caio Zeca'],
  [{ lastVisitOver: 60 }, ''], // Bia's was exactly 60 days ago
  [{ lastVisitOver: 59 }, 'Bia'],
  [{ lastVisitWithin: 30 }, 'Zeca'], // exactly 30
  [{ birthdayMonth: true }, 'Zeca Bia'],
  [{ member: 'sim' }, 'Bia'],
  [{ member: 'nao' }, 'Caio Zeca Átila'],
  [{ minNoShows: 1 }, 'Átila'],
  [{ maxVisits: 1 }, 'Caio'],
  [{ noUpcoming: true }, 'Caio Zeca Bia'],
  [{ source: 'booking' }, 'Bia'],
  [{ source: 'app', maxVisits: 2 }, 'Caio Zeca'],
])('the segment %j is "%s"', (filter, names) => {
  const rows = applySegment(filter, clients, visits, TODAY, new Set(['Bia']));
  expect(rows.map((row) => row.client.name).join(' ')).toBe(names);
});

test('equal amounts go by name, an accent making no difference', () => {
  // Without visits all have spent 0, which leaves the order to the names. By plain character codes
  // "Ática" would come last.
  const same = ['Bruna', 'Ática', 'Alba'].map((name) => person(name));
  expect(applySegment({}, same, [], TODAY).map((row) => row.client.name)).toEqual(['Alba', 'Ática', 'Bruna']);
});

// The phrases follow the order in describeSegment, not that of the keys: source is given first and
// read last.
test.each<[SegmentFilter, string]>([
  [{ service: null }, 'Todos os clientes'],
  [SEGMENT_PRESETS[1]!.filter, 'sem vir há +30 dias · vieram só 1 vez · sem horário marcado'],
  [
    { source: 'app', member: 'nao', minNoShows: 1, minSpent: 1000, service: 'Luzes', maxVisits: 2 },
    'fez Luzes · gastou ≥ R$ 1000 · não assinantes · 1+ falta(s) · até 2 visitas · origem: app',
  ],
])('%j reads "%s"', (filter, text) => expect(describeSegment(filter)).toBe(text));

test('a mail app gets clean addresses, 50 at a time', () => {
  const many = Array.from({ length: 120 }, (_, number) => `c${number}@x.com`);
  expect(emailChunks(many).map((chunk) => chunk.length)).toEqual([50, 50, 20]);
  // The first two become one address once trimmed and lowercased, and the next five are rejected.
  const typed = [' Ana@x.com', 'ana@X.com', 'a@x', 'a@.x', 'a@x.', 'a b@x.com', 'a@b@x.com', 'b@x.com.br'];
  expect(emailChunks(typed)).toEqual([['ana@x.com', 'b@x.com.br']]);
  expect(emailChunks([])).toEqual([]);
  // The comma between addresses is encoded too, as the whole list is one value.
  expect(mailtoBcc(['a@x.com', 'b@x.com'], 'É já', 'Oi!\nAna')).toBe(
    'mailto:?bcc=a%40x.com%2Cb%40x.com&subject=%C3%89%20j%C3%A1&body=Oi!%0AAna',
  );
});

test('a filter is a preset only with its keys in its order, and none switched off', () => {
  const isPreset = (filter: SegmentFilter) =>
    SEGMENT_PRESETS.find((preset) => sameFilter(preset.filter, filter))?.name;
  const first = FIRST_DRAFT.filter;
  const off = toggle(first, ['lastVisitOver', 60]);
  // The 90-day preset is found again only if lastVisitOver, while off, keeps its place before
  // noUpcoming.
  expect([first, off, toggle(off, ['lastVisitOver', 90])].map(isPreset)).toEqual([
    'Inativos há 60 dias',
    undefined,
    'Sumidos há 90 dias',
  ]);
  expect(describeSegment(off)).toBe('sem horário marcado');
  // The same two conditions as the first draft, but switched on in the other order.
  expect(isPreset(toggle(toggle({}, ['noUpcoming', true]), ['lastVisitOver', 60]))).toBeUndefined();
});

test.each([
  ['Oi {nome}! Que tal marcar seu {servico}? {profissional}', 'Oi! Que tal marcar seu atendimento? Ana $&'],
  ['Oi {nome}, {servico}?', 'Oi, seu atendimento?'],
])('for many readers "%s" is "%s"', (message, text) => {
  // In a replacement string "$&" would bring back the matched placeholder; here it has to stay as
  // typed.
  expect(sharedBody(message, 'Ana $&')).toBe(text);
  expect(sharedBody(message, 'Ana $&', 'ana')).toMatch(
    /\n\n—\nNão quer mais receber\? \S*\/descadastrar\/ana$/,
  );
  expect(sharedSubject('Para {nome} ')).toBe('Para');
});
