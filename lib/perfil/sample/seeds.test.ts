/*
 * Checks what the example builders make for one fixed day: how many records, which dates and
 * totals, and by which ids they are known again. The builders are called directly, without storage
 * or React. The counts follow from the tables in the builders, so a row added there changes the
 * numbers here.
 */
import { uid } from '@/lib/data/ids';
import type { Product, StockMove } from '@/lib/loja/records';
import { lowStock } from '@/lib/loja/stock';

import type { Service } from '../records';

import { buildSeed } from './agenda';
import { buildLojaSeed } from './loja';
import { demoServiceId, isDemo } from './mark';
import { buildPessoalSeed } from './pessoal';
import { buildSampleServices } from './services';

/**
 * Early in March, so that distances cross the end of a month: 6 days back is 27 February.
 */
const TODAY = '2027-03-05';

test('the example agenda has a full day today and something to follow up', () => {
  const { clients, appointments } = buildSeed(TODAY, 1);
  expect([clients.length, appointments.length]).toEqual([9, 19]);
  expect([...clients, ...appointments].every(({ sample }) => sample)).toBe(true);
  const on = (day: string) =>
    appointments.filter(({ date }) => date === day).map(({ time, status }) => `${time} ${status}`);
  expect(on(TODAY)).toEqual(['06:30 Confirmado', '13:00 Agendado', '18:00 Agendado']);
  expect(on('2027-02-27')).toEqual(['16:00 No-show']);
  expect(on('2027-03-02')).toEqual(['15:00 Cancelado']);
});

test('the example shop adds up, and two products are running out', () => {
  const { products, moves, sales } = buildLojaSeed(TODAY);
  // 14 moves are the 6 of the initial stock and one for each of the 8 items sold.
  expect([products.length, moves.length, sales.length]).toEqual([6, 14, 5]);
  // The fourth sale is 2 × 39.9 + 34.9 = 114.7.
  expect(sales.map(({ total }) => total)).toEqual([82.8, 29.7, 59.9, 114.7, 31.8]);
  expect(lowStock(products as Product[], moves as StockMove[]).map(({ name }) => name)).toEqual([
    'Cabo USB-C 1 m',
    'Caderno A5 (kit 2)',
  ]);
});

test('every example record is known by its id, and no other is', () => {
  const seeds = { ...buildLojaSeed(TODAY), ...buildPessoalSeed(TODAY) };
  const records = Object.values(seeds).flat() as { id: string }[];
  const services = buildSampleServices({ profession: 'Barbeiro', existingNames: [] });
  expect([...records, ...services].every(isDemo)).toBe(true);
  // 25 records of the shop and 16 of the household. The set would be smaller if two shared an id;
  // the deposit inside the goal is not counted.
  expect(new Set(records.map(({ id }) => id)).size).toBe(41);
  expect(isDemo({ id: uid() })).toBe(false);
});

test('example services leave out those that the price list has', () => {
  const names = (services: Service[]) => services.map(({ name }) => name);
  const all = names(buildSampleServices({ profession: 'Barbeiro', existingNames: [] }));
  expect(all.slice(0, 2)).toEqual(['Corte', 'Barba']);
  // Six of the trade and seven of the clients: the nine people share seven different services.
  expect(all).toHaveLength(6 + 7);
  // A space at the end and capitals make no difference, because names are compared by
  // `serviceKey`.
  const existingNames = ['corte ', 'AULA DE INGLÊS'];
  expect(names(buildSampleServices({ profession: 'Barbeiro', existingNames }))).toEqual(
    all.filter((name) => name !== 'Corte' && name !== 'Aula de inglês'),
  );
});

// Accents, case and brackets vanish from the id. An emoji leaves no letter or digit, so the
// fallback word stands in.
test.each([
  ['Manutenção ar-condicionado', 'demo-svc-manutencao-ar-condicionado'],
  ['Personal (treino)', 'demo-svc-personal-treino'],
  ['💅', 'demo-svc-servico'],
])('the id of the service "%s"', (name, id) => expect(demoServiceId(name)).toBe(id));
