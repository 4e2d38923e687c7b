/*
 * Checks trips from the typed form to the month's sums and the spreadsheet. `read` fills a new
 * form with a few fields and runs `readTripForm`, while `trip` makes stored records for `formOf`,
 * `tripsMonth` and `tripsCSV`. The numbers are picked so that rounding at the wrong step would
 * change the result.
 */
import type { Trip } from './records';
import { costOf, formOf, newTrip, readTripForm, type TripForm } from './tripForm';
import { tripKm, tripsMonth } from './trips';
import { tripsCSV } from './tripsCSV';

const trip = (fields: Partial<Trip> = {}): Trip => ({
  id: 't',
  createdAt: 0,
  updatedAt: 0,
  date: '2027-03-08',
  km: 0.5,
  scope: 'negocio',
  costPerKm: 0.25,
  ...fields,
});
const read = (fields: Partial<TripForm>) => readTripForm({ ...newTrip('2027-03-08', ''), ...fields });

// A dot is read both ways: '45.120' is 45120, but '12.5' is 12.5. A lone reading is dropped, and a
// price of 150 comes down to 100.
test.each<[Partial<TripForm>, object]>([
  [
    { odoStart: '120', odoEnd: '132,5' },
    { km: 12.5, odoStart: 120, odoEnd: 132.5 },
  ],
  [
    { odoStart: '45.120', odoEnd: '45.132' },
    { km: 12, odoStart: 45120 },
  ],
  [
    { odoStart: '120', km: '8' },
    { km: 8, odoStart: null, odoEnd: null },
  ],
  [
    { km: '12.5', costPerKm: '150' },
    { km: 12.5, costPerKm: 100 },
  ],
  [
    { km: '20.000', costPerKm: '0.625', origin: ' Casa ' },
    { km: 20000, costPerKm: 0.625, origin: 'Casa' },
  ],
])('%j is a trip', (fields, value) => {
  expect(read(fields)).toMatchObject({ value });
});

test.each<[Partial<TripForm>, string]>([
  [{ km: '8', date: '2027-02-30' }, 'Data inválida.'],
  [{ km: '8', odoStart: '100', odoEnd: '90' }, 'O odômetro final precisa ser maior que o inicial.'],
  [{ odoStart: '120' }, 'Informe os km rodados ou o odômetro de início e fim.'],
  [{ km: '20000,1' }, 'Distância grande demais.'],
])('%j is refused', (fields, error) => {
  const result = read(fields);
  // The full list of errors is compared, so a second message would fail the test.
  expect('errors' in result && Object.values(result.errors)).toEqual([error]);
});

test('a stored trip opens as it was typed, and its cost is shown before it is rounded', () => {
  const byOdometer = trip({ km: 12.5, odoStart: 120, odoEnd: 132.5 });
  expect(formOf(byOdometer)).toMatchObject({ km: '', odoStart: '120', odoEnd: '132,5', costPerKm: '0,25' });
  expect(formOf(trip())).toMatchObject({ km: '0,5', odoStart: '', odoEnd: '' });
  // 100 × 0.625 is 62.5; with the price first rounded to 0.63 it would be 63.
  expect(costOf({ ...formOf(trip({ km: 100 })), costPerKm: '0,625' })).toBe(62.5);
});

test('halves of a distance go up', () => {
  // In floating point the difference falls just short of 12.55, and plain rounding would give
  // 12.5.
  expect(tripKm({ odoStart: 120, odoEnd: 132.55 })).toBe(12.6);
});

test('a month adds up the cost of each trip', () => {
  const trips = [
    trip({ createdAt: 1 }),
    trip({ createdAt: 2 }),
    trip({ date: '2027-03-09', scope: 'pessoal', km: 10 }),
    trip({ date: '2027-04-01' }),
  ];
  const month = tripsMonth(trips, '2027-03');
  // Each half kilometre costs 0.125, rounded to 0.13, so two make 0.26; rounding their sum would
  // give 0.13 less one cent twice over, 0.25.
  expect(month).toMatchObject({ count: 3, km: 11, bizKm: 1, bizCost: 0.26, personalCost: 2.5 });
  // The 9th comes first; on the same day, the trip created later leads.
  expect(month.list.map(({ createdAt }) => createdAt)).toEqual([0, 2, 1]);
});

test('the spreadsheet has no formulas', () => {
  // The apostrophe turns '=1+1' into plain text, and quotes inside a text are doubled.
  expect(tripsCSV([trip({ km: 12.5, costPerKm: 0.6, origin: '=1+1', purpose: 'Corte "em casa"; 2' })])).toBe(
    'Data;Origem;Destino;Finalidade;Tipo;Km;Custo por km;Custo\n' +
      `08/03/2027;"'=1+1";"";"Corte ""em casa""; 2";Negócio;12,5;0,60;7,50`,
  );
});
