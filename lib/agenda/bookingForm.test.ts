/*
 * Checks how the form of online booking is read: which entries are refused and with what words,
 * what is stored for the accepted ones, and that stored settings survive being opened and saved
 * again. The checks of working hours that the form relies on are tried here too.
 */
import { DEFAULT_BOOKING } from '@/lib/perfil/defaults';
import type { BookingSettings, WorkingHours } from '@/lib/perfil/records';

import { bookingForm, readBookingForm, type BookingForm } from './bookingForm';
import { validateHours, withBreak, wrongTime } from './horarios/workingHours';

/**
 * Lays the typed fields over a form opened from the defaults, so each case names only what
 * differs. A Pix key is there unless a case says otherwise.
 */
const read = (typed: Partial<BookingForm>, stored: Partial<BookingSettings> = {}, hasPix = true) =>
  readBookingForm({ ...bookingForm({ ...DEFAULT_BOOKING, ...stored }), ...typed }, hasPix);

// Periods may stand in any order and may touch: one that ends at 13:00 and one that begins then do
// not overlap, while an end at 13:30 does.
test.each<[WorkingHours[string], string | undefined]>([
  [[['09:00', '18:00']], undefined],
  [
    [
      ['13:00', '18:00'],
      ['08:00', '13:00'],
    ],
    undefined,
  ],
  [[['9:00', '24:00']], 'Use o formato 09:00.'],
  [[['18:00', '18:00']], 'O início deve ser antes do fim.'],
  [
    [
      ['13:00', '18:00'],
      ['08:00', '13:30'],
    ],
    'Os períodos se sobrepõem.',
  ],
  [withBreak(['12:30', '13:00']), 'O início deve ser antes do fim.'],
])('the hours %j: %s', (periods, error) => {
  // Tuesday is always valid, so this also shows that only the day at fault gets an entry.
  expect(validateHours({ '1': periods, '2': [['09:00', '12:00']] })).toEqual(error ? { '1': error } : {});
});

// The position counts through all times of the day, two for each period: the empty end of the
// second period is 3.
test.each<[WorkingHours[string], at: number]>([
  [[['09:00', '9']], 1],
  [withBreak(['12:30', '13:00']), 0],
  [
    [
      ['09:00', '12:00'],
      ['13:00', ''],
    ],
    3,
  ],
])('of the hours %j the time %i is marked', (periods, at) => expect(wrongTime(periods)?.at).toBe(at));

// The first case has two mistakes, bad hours and a missing fee. Only the hours are reported, since
// they are checked before the amounts.
test.each<[Partial<BookingForm>, refusal: object]>([
  [
    { hours: { '0': [['09:00', '']] }, feeType: 'fixed' },
    { errors: { hours: 'Use o formato 09:00.' }, message: 'Confira os horários marcados em vermelho.' },
  ],
  [
    { feeType: 'fixed' },
    { errors: { fee: 'Informe o valor da taxa.' }, message: 'Informe o valor da taxa de falta.' },
  ],
  [
    { feeType: 'percent', fee: '100,5' },
    { errors: { fee: 'Até 100%.' }, message: 'A taxa em % vai até 100%.' },
  ],
  [
    { depositType: 'fixed', deposit: '0' },
    { errors: { deposit: 'Informe o valor do sinal.' }, message: 'Informe o valor do sinal.' },
  ],
  [
    { depositType: 'percent', deposit: '150' },
    { errors: { deposit: 'Até 100%.' }, message: 'O sinal em % vai até 100%.' },
  ],
  [{ contact: '(71) 9999' }, { errors: { contact: 'DDD + número.' } }],
])('%j is refused', (typed, refusal) => {
  // `toEqual` passes over undefined properties, so the contact case, which has no message, needs
  // none in its expected object.
  expect(read(typed)).toEqual(refusal);
});

test('a deposit needs a way to be paid', () => {
  const errors = { deposit: 'Cadastre sua chave Pix antes.' };
  expect(read({ depositType: 'fixed', deposit: '20' }, {}, false)).toMatchObject({ errors });
});

// A dot is read by what follows it: "30.00" is 30, but "1.200" is 1200. A fee typed while no type
// is chosen is dropped, 250 visits are held to 100, and an empty count becomes 0.
test.each<[Partial<BookingForm>, Partial<BookingSettings>]>([
  [{ feeType: 'fixed', fee: '30.00' }, { feeValue: 30 }],
  [{ feeType: 'fixed', fee: '1.200' }, { feeValue: 1200 }],
  [{ depositType: 'percent', deposit: '12,5' }, { depositValue: 12.5 }],
  [{ fee: '30' }, { feeValue: null }],
  [{ contact: '(71) 99999-1234' }, { contactPhone: '(71) 99999-1234' }],
  [
    { waiveVisits: '250', policy: ' ' },
    { depositWaiveVisits: 100, policyText: null },
  ],
  [{ waiveVisits: '' }, { depositWaiveVisits: 0 }],
])('%j is kept, and opens the same way again', (typed, kept) => {
  const answer = read(typed);
  // A refusal becomes an empty object here, which then fails the match below instead of passing
  // unnoticed.
  const settings = 'value' in answer ? answer.value : {};
  expect(settings).toMatchObject(kept);
  // Opens a form from what was just kept and reads it untouched: any loss in turning values to
  // text and back would show.
  expect(read({}, settings)).toEqual({ value: settings });
});

test('what no chip offers stays, and so does a week without an open day', () => {
  const settings = { hours: {}, noticeHours: 4, daysAhead: 45 };
  const answer = read({}, settings);
  expect(answer).toMatchObject({ value: settings });
  // `toMatchObject` accepts any hours where `{}` is expected, so that the week is really empty
  // needs this exact comparison.
  expect('value' in answer && answer.value.hours).toEqual({});
});
