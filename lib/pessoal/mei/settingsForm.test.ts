/*
 * Lays typed changes over the form of the default settings and reads it back, to see which values
 * are stored or which field gets the error. The year is 2027, so the form shows 110,000 although
 * 81,000 is stored.
 */
import { DEFAULT_SETTINGS } from '../settings';

import { formOf, settingsReader } from './settingsForm';

const TOO_MUCH = 'Retirada + reserva não podem passar de 100%.';

// An emptied tax reads as 0, which differs from the stored 86.05 and so makes the person a MEI; an
// emptied limit falls back to 81,000.
test.each([
  // Nobody has chosen the limit of the law, and who sets no tax is no MEI yet.
  [{}, { value: { dasValue: 86.05, dasDay: 20, meiLimit: 81_000, meiEnabled: null } }],
  [{ prolabore: '70' }, { value: { prolaborePct: 70, meiEnabled: null } }],
  [{ das: '', limit: '' }, { value: { dasValue: 0, meiLimit: 81_000, meiEnabled: true } }],
  [{ limit: '90.000', prolabore: '50', reserve: '50' }, { value: { meiLimit: 90_000, reservePct: 50 } }],
  [{ prolabore: '60', reserve: '50' }, { errors: { reserve: TOO_MUCH } }],
  [{ prolabore: '' }, { errors: { prolabore: TOO_MUCH } }],
  [{ das: '86,05 reais' }, { errors: { das: 'Confira o valor. Exemplo: 120,50' } }],
  [{ day: '29' }, { errors: { day: 'Dia do DAS entre 1 e 28.' } }],
])('settings with %j', (typed, read) => {
  const stored = formOf(DEFAULT_SETTINGS, 2027);
  expect(stored.limit).toBe('110000');
  expect(settingsReader(DEFAULT_SETTINGS, 2027)({ ...stored, ...typed })).toMatchObject(read);
});

test('who goes back to the limit of the law has chosen none', () => {
  const settings = { ...DEFAULT_SETTINGS, meiLimit: 90_000 };
  const read = (limit: string) => settingsReader(settings, 2027)({ ...formOf(settings, 2027), limit });
  // 110,000 is the law's limit for 2027, so the unchosen 81,000 is stored instead.
  expect(read('110.000')).toMatchObject({ value: { meiLimit: 81_000 } });
  expect(read('90000')).toMatchObject({ value: { meiLimit: 90_000 } });
});
