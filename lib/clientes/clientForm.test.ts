/*
 * Follows a client through the form and back: `formOf` turns the record into typed text,
 * `fromService` lays the values of a service over it, and `readClientForm` gives either a value to
 * save or the errors by field. ANA is the starting point, and the tests change single fields of
 * her form.
 */
import type { Client } from '@/lib/data/records';

import { formOf, fromService, readClientForm, type ClientForm } from './clientForm';

const TODAY = '2027-03-10';
const ANA = {
  id: 'ana',
  name: 'Ana Lima',
  phone: '(71) 99999-1234',
  service: 'Corte',
  avgValue: 45.5,
  frequencyDays: 21,
  birthday: '1990-03-05',
  notes: 'Prefere sábado',
} as Client;
/**
 * No edited client is passed here, so the phone has to have an area code of its own.
 */
const read = (typed: Partial<ClientForm>) => readClientForm({ ...formOf(ANA), ...typed }, TODAY);

test('a client opens as it was, and is saved unchanged', () => {
  const form = formOf(ANA);
  // 21 is none of the offered 15, 30 and 45 days, so `days` is null and the number stands in
  // `otherDays`.
  expect(form).toMatchObject({ avgValue: '45,50', days: null, otherDays: '21', birthday: '05/03/1990' });
  // `toEqual` takes an undefined property as absent: this says that the value has all of ANA but
  // her id.
  expect(readClientForm(form, TODAY)).toEqual({ value: { ...ANA, id: undefined } });
});

// Days that can't be read, and 0, become the usual 30, while -4 is raised to 1. A birthday without
// a year is kept as month and day.
test.each<[Partial<ClientForm>, object]>([
  [{ avgValue: '1.200,50' }, { avgValue: 1200.5 }],
  [{ avgValue: '' }, { avgValue: 0 }],
  [{ otherDays: 'abc' }, { frequencyDays: 30 }],
  [{ otherDays: '0' }, { frequencyDays: 30 }],
  [{ otherDays: '-4' }, { frequencyDays: 1 }],
  [{ otherDays: '60' }, { frequencyDays: 60 }],
  [{ birthday: '29/02' }, { birthday: '02-29' }],
  [{ birthday: '' }, { birthday: null }],
  [{ phone: '+351 912 345 678' }, { phone: '+351 912 345 678' }],
])('%j becomes %j', (typed, saved) => expect(read(typed)).toMatchObject({ value: saved }));

test('all that is missing or wrong is said at once', () => {
  expect(read({ name: '  ', phone: '9999-1234', avgValue: '80 reais', birthday: '31/04' })).toEqual({
    errors: {
      name: 'Informe o nome.',
      phone: 'Informe DDD + número.',
      avgValue: 'Confira o valor. Exemplo: 120,50',
      birthday: 'Use DD/MM ou DD/MM/AAAA.',
    },
  });
});

test('a client without a number can be changed, but a number is not taken away', () => {
  const unreachable = { ...ANA, phone: '' };
  // An empty phone passes only because it equals the one the client already had; for ANA below it
  // differs, and is an error.
  const read = readClientForm({ ...formOf(unreachable), notes: 'Café' }, TODAY, unreachable);
  expect(read).toMatchObject({ value: { phone: '', notes: 'Café' } });
  expect(readClientForm({ ...formOf(ANA), phone: '' }, TODAY, ANA)).toEqual({
    errors: { phone: 'Informe DDD + número.' },
  });
});

test('a service of the price list fills in what it knows', () => {
  const service = { id: 's', name: 'Coloração', price: 180, frequencyDays: 60 };
  expect({ ...formOf(), ...fromService(service) }).toMatchObject({
    service: 'Coloração',
    avgValue: '180',
    days: null,
    otherDays: '60',
  });
  // A price or frequency of 0 counts as unknown: `fromService` leaves these keys out, so that the
  // spread keeps what the form had.
  const unpriced = { ...service, price: 0, frequencyDays: 0 };
  expect({ ...formOf(ANA), ...fromService(unpriced) }).toMatchObject({ avgValue: '45,50', otherDays: '21' });
});
