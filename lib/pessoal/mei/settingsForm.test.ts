import { DEFAULT_SETTINGS } from '../settings';

import { formOf, readSettingsForm } from './settingsForm';

const TOO_MUCH = 'Retirada + reserva não podem passar de 100%.';

test.each([
  [{}, { value: { dasValue: 86.05, dasDay: 20, meiLimit: 81_000 } }],
  [{ das: '', limit: '' }, { value: { dasValue: 0, meiLimit: 81_000 } }],
  [{ limit: '110.000', prolabore: '50', reserve: '50' }, { value: { meiLimit: 110_000, reservePct: 50 } }],
  [{ prolabore: '60', reserve: '50' }, { errors: { reserve: TOO_MUCH } }],
  [{ prolabore: '' }, { errors: { prolabore: TOO_MUCH } }],
  [{ day: '29' }, { errors: { day: 'Dia do DAS entre 1 e 28.' } }],
])('settings with %j', (typed, read) => {
  expect(readSettingsForm({ ...formOf(DEFAULT_SETTINGS), ...typed })).toMatchObject(read);
});
