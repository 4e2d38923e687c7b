/*
 * Checks the way of a service into its form and back, and how typed text is read. Most cases lay a
 * few typed fields over the form of one valid service, `CUT`, so that an outcome can only come
 * from those fields.
 */
import { durationLabel } from '@/lib/format/duration';

import type { Service } from './records';
import { durationsFor, formOf, readServiceForm, type ServiceForm } from './serviceForm';

/**
 * Neither 20 days nor 75 minutes is among the usual choices, which brings the special cases into
 * play.
 */
const CUT: Service = { id: 's', name: 'Corte', price: 120.5, frequencyDays: 20, durationMin: 75 };
const read = (typed: Partial<ServiceForm>) => readServiceForm({ ...formOf(CUT), ...typed });
/**
 * A refused form has no `value`, so the null put first shows through.
 */
const saved = (form: ServiceForm) => ({ value: null, ...readServiceForm(form) }).value;

test('a service opens as it was, and is saved unchanged', () => {
  // Reading gives back a `consumption` list even when it is empty, so the service needs one to
  // compare equal.
  const service = { ...CUT, consumption: [{ productId: 'p', qty: 0.5 }] };
  const form = formOf(service);
  expect(form).toMatchObject({ price: '120,50', days: null, otherDays: '20', products: [{ qty: '0,5' }] });
  expect({ id: 's', ...saved(form) }).toEqual(service);
  expect(formOf()).toMatchObject({ name: '', price: '', days: 30, durationMin: 60 });
});

// A dot groups thousands and a comma marks decimals. Words without a number count as price 0. Of
// the quantities, 0,1234 is cut to 0.123, while '0' and the empty one drop out.
test.each<[Partial<ServiceForm>, object]>([
  [{ price: '1.200,50' }, { price: 1200.5 }],
  [{ price: '1.200' }, { price: 1200 }],
  [{ price: '' }, { price: 0 }],
  [{ price: 'a combinar' }, { price: 0 }],
  [{ otherDays: '' }, { frequencyDays: 30 }],
  [{ otherDays: '0' }, { frequencyDays: 30 }],
  [{ days: 15 }, { frequencyDays: 15 }],
  [
    { products: ['0,1234', '0', '', '2'].map((qty) => ({ productId: qty, qty })) },
    { consumption: [0.123, 2].map((qty) => expect.objectContaining({ qty })) },
  ],
])('%j becomes %j', (typed, value) => expect(read(typed)).toMatchObject({ value }));

test.each<[Partial<ServiceForm>, string]>([
  [{ name: '  ' }, 'name'],
  [{ price: '12,5,0' }, 'price'],
  [{ price: '-5' }, 'price'],
  [{ products: [{ productId: 'p', qty: 'meio' }] }, 'products'],
])('%j is not saved', (typed, field) => {
  expect(read(typed)).toMatchObject({ errors: { [field]: expect.any(String) } });
});

test('a duration that a kit brought along can be chosen too', () => {
  // The 75 minutes of `CUT` appear as 1h15, in their place between 1h and 1h30.
  expect(durationsFor(CUT).map(durationLabel)).toEqual([
    ...['15 min', '30 min', '45 min', '50 min', '1h', '1h15', '1h30', '2h', '2h30', '3h', '4h'],
  ]);
});
