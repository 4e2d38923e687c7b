/*
 * Follows a visit through its form without rendering anything: newForm or formOf makes the form,
 * the with… helpers return the fields that a tap changes, and readVisitForm turns the result into
 * visit fields or errors. Edits are then compared with the visit as it was through changesOf, so
 * that the tests see what would be written. The fixtures below are shared and never changed; a
 * test spreads them into copies of its own.
 */
import { changesOf } from '@/lib/data/changesOf';
import type { Appointment, Client } from '@/lib/data/records';
import type { Coupon } from '@/lib/perfil/areaSettings';
import type { Service } from '@/lib/perfil/records';

import { parseCombo, toggleCombo } from './combo';
import {
  formOf,
  newForm,
  readVisitForm,
  withClient,
  withMoment,
  withServices,
  withStatus,
  type VisitForm,
} from './visitForm';

const service = (name: string, price: number, durationMin?: number): Service => ({
  id: name,
  name,
  price,
  durationMin,
  frequencyDays: 30,
});
/**
 * Avaliação has neither price nor duration, and Luzes takes longer than the hour that is the least
 * for a partly known service.
 */
const SERVICES = [
  service('Mão', 35.5, 30),
  service('Pé', 40, 45),
  service('Avaliação', 0),
  service('Luzes', 300, 240),
];
const ANA = { id: 'ana', name: 'Ana Lima', service: 'Mão', avgValue: 45.5 } as Client;
/**
 * Without a client nothing is brought, so service and value are empty strings, which withClient
 * may fill.
 */
const BLANK = newForm({ date: '2027-03-02', memberId: null });
/**
 * Neither the service name nor the 50 minutes are in the price list, so an edit that leaves the
 * service alone has to keep the visit's own duration.
 */
const BOOKED: Appointment = {
  id: 'v1',
  clientId: 'ana',
  date: '2027-03-02',
  time: '10:00',
  service: 'Mão e unha',
  value: 80,
  status: 'Agendado',
  payment: 'Pendente',
  durationMin: 50,
  source: 'online',
  pendingApproval: true,
  createdAt: 1,
  updatedAt: 1,
};

// Known services add up: 30 + 45 = 75. With an unknown part, the known minutes count only above an
// hour: Mão gives 30, so 60 is kept, while Luzes gives 240. The client's usual service is blanked,
// or it would fill the empty one.
test.each([
  ['', { service: 'Atendimento', durationMin: 60, value: 0 }],
  ['Mão', { service: 'Mão', durationMin: 30 }],
  ['Mão + Pé', { service: 'Mão + Pé', durationMin: 75 }],
  ['Mão + Massagem', { service: 'Mão + Massagem', durationMin: 60 }],
  ['Luzes + Casamento', { service: 'Luzes + Casamento', durationMin: 240 }],
])('a visit for "%s" is kept as %j', (service, visit) => {
  expect(readVisitForm({ ...BLANK, service }, { ...ANA, service: '' }, SERVICES)).toMatchObject({
    value: visit,
  });
});

// The client argument decides, not the clientId in the form: undefined is what remains of a
// deleted client. Reading stops at the first fault, hence one error at a time.
test.each([
  [{ clientId: 'deleted' }, undefined, { clientId: 'Escolha o cliente.' }],
  [{ date: '2026-02-31' }, ANA, { date: 'Data inválida.' }],
  [{ time: '24:00' }, ANA, { time: 'Horário inválido (HH:MM).' }],
  [{ value: '80 reais' }, ANA, { value: 'Confira o valor. Exemplo: 120,50' }],
])('%j is refused', (typed, client, errors) => {
  expect(readVisitForm({ ...BLANK, ...typed }, client, SERVICES)).toEqual({ errors });
});

test('a client brings the usual service and value, but not over what was typed', () => {
  expect(withClient(BLANK, ANA)).toMatchObject({ clientId: 'ana', service: 'Mão', value: '45,50' });
  expect(withClient({ ...BLANK, service: 'Pé', value: '0' }, ANA)).toMatchObject({
    service: 'Pé',
    value: '0',
  });
});

// The form first gets Mão and 45,50 from Ana, and then what was typed. Bia replaces only what
// still equals what Ana brought: with Luzes typed, the service stays but the value becomes 40.
// Choosing from the price list empties what was brought, so 35,50 stays too.
test.each<[string, Partial<VisitForm>, Partial<Client>, string]>([
  ['has another usual service', {}, {}, 'Pé 40'],
  ['has none', {}, { service: '', avgValue: 0 }, 'Mão 45,50'],
  ['comes for a typed price', { value: '30' }, {}, 'Pé 30'],
  ['comes for a typed service', { service: 'Luzes' }, {}, 'Luzes 40'],
  ['comes for a chosen service', withServices(BLANK, SERVICES, ['Mão']), {}, 'Mão 35,50'],
])('a client in the place of another %s', (_, typed, fields, expected) => {
  const bia = { id: 'bia', name: 'Bia', service: 'Pé', avgValue: 40, ...fields } as Client;
  const { service: what, value } = withClient({ ...BLANK, ...withClient(BLANK, ANA), ...typed }, bia);
  expect(`${what} ${value}`).toBe(expected);
});

test('what was agreed in a quote comes before what the client usually has', () => {
  const agreed = { service: 'Noiva + madrinhas', value: '540' };
  expect(newForm({ client: ANA, date: '2027-03-02', memberId: null, ...agreed })).toMatchObject(agreed);
});

test('services add up, five at most; one without a price leaves the value', () => {
  const sum = withServices(BLANK, SERVICES, toggleCombo(['Mão'], 'Pé'));
  expect(sum).toMatchObject({ service: 'Mão + Pé', value: '75,50' });
  // A price of 0 counts as none, so the 75,50 of the former choice stays.
  expect(withServices(sum, SERVICES, ['Avaliação'])).toMatchObject({ service: 'Avaliação', value: '75,50' });
  expect(toggleCombo(['a', 'b', 'c', 'd', 'e'], 'f')).toEqual(['a', 'b', 'c', 'd', 'e']);
  expect(toggleCombo(['a', 'b'], 'a')).toEqual(['b']);
});

test('a service with a plus in its name is found whole, also beside others', () => {
  const services = [...SERVICES, service('Mão + Pé', 60, 70), service('Buço', 30, 15)];
  expect(parseCombo('Buço + Mão + Pé', services)).toEqual(['Buço', 'Mão + Pé']);
  // Mão and Pé together are the service that costs 60, and Buço adds 30. Priced one by one, the
  // three would come to 105,50.
  expect(withServices(BLANK, services, ['Mão', 'Pé', 'Buço']).value).toBe('90');
});

test('an edit writes only what it changed', () => {
  const changes = (typed: object) => {
    const read = readVisitForm({ ...formOf(BOOKED), ...typed }, ANA, SERVICES, BOOKED);
    return 'value' in read && changesOf(read.value, BOOKED);
  };
  // The booked visit has no memberId and the form holds null, which must not count as a change.
  expect(changes({})).toEqual({});
  expect(changes({ value: '1.200,50' })).toEqual({ value: 1200.5 });
  expect(changes({ status: 'Confirmado' })).toEqual({ status: 'Confirmado' });
  expect(changes({ service: 'Pé' })).toEqual({ service: 'Pé', durationMin: 45 });
});

test('the form shows what its coupon leaves of a price, and the price in place of a fee', () => {
  // The coupon ran out long before the visit, but a visit that already has it keeps its 10%: Pé at
  // 40 becomes 36, with a discount of 4.
  const coupon: Coupon = { code: 'VOLTA10', kind: 'percent', amount: 10, until: '2020-01-01' };
  const discounted = { ...BOOKED, value: 72, coupon: 'VOLTA10', discount: 8 };
  const after = (before: Appointment, typed: (form: VisitForm) => Partial<VisitForm>) => {
    const form = { ...formOf(before), ...typed(formOf(before)) };
    const read = readVisitForm(form, ANA, SERVICES, before);
    // A refused form spreads false, which adds no fields, so the expectations on the value would
    // fail.
    return { shown: form.value, ...('value' in read && changesOf(read.value, before)) };
  };
  expect(after(discounted, (form) => withServices(form, SERVICES, ['Pé'], [coupon]))).toMatchObject({
    shown: '36',
    value: 36,
    discount: 4,
  });
  // A typed value is the final price: 70 differs from the 72 of the form, so the coupon and its
  // discount go.
  expect(after(discounted, () => ({ value: '70' }))).toEqual({
    shown: '70',
    value: 70,
    coupon: null,
    discount: 0,
  });

  const missed = { ...BOOKED, status: 'No-show', value: 40, noShowFee: 40, priceBeforeFee: 80 } as const;
  expect(after(missed, (form) => withStatus(form, 'Realizado', missed))).toMatchObject({
    shown: '80',
    value: 80,
    noShowFee: null,
    priceBeforeFee: null,
  });
  // Another service was done in the end, at its own price.
  const done = (form: VisitForm) =>
    withStatus({ ...form, ...withServices(form, SERVICES, ['Mão']) }, 'Realizado', missed);
  // Taking off the fee must leave the price of the service just chosen, not bring back the 80 from
  // before the fee.
  expect(after(missed, done)).toMatchObject({ shown: '35,50', value: 35.5, noShowFee: null });
});

test('what a client has answered goes with the client', () => {
  const before: Appointment = { ...BOOKED, clientId: 'other', clientResponse: 'confirmado' };
  // Day and time are the same here, so the changed client alone clears the answer.
  expect(readVisitForm(formOf(before), ANA, SERVICES, before)).toMatchObject({
    value: { clientId: ANA.id, clientResponse: null },
  });
});

test('at another time nobody has confirmed a visit to come, nor arrived on another day; one that is over keeps all', () => {
  const arrived = {
    clientResponse: 'confirmado',
    checkedInAt: '2027-03-02T13:00:00Z',
    startedAt: 5,
  } as const;
  // Moments are applied one after another, each to the form the last one left, as when day and
  // time are chosen in turn. The fields read are laid over the old visit, so whatever isn't reset
  // shows its old value.
  const moved = (status: Appointment['status'], ...moments: Parameters<typeof withMoment>[1][]) => {
    const before: Appointment = { ...BOOKED, ...arrived, status };
    const typed = moments.reduce<VisitForm>(
      (form, moment) => ({ ...form, ...withMoment(form, moment, before) }),
      formOf(before),
    );
    const read = readVisitForm(typed, ANA, SERVICES, before);
    return 'value' in read && { ...before, ...read.value };
  };
  expect(moved('Confirmado', { date: '2027-03-09' })).toMatchObject({
    date: '2027-03-09',
    status: 'Agendado',
    clientResponse: null,
    checkedInAt: null,
    startedAt: undefined,
  });
  // Who sits there already stays arrived.
  expect(moved('Confirmado', { time: '18:15' })).toMatchObject({
    ...arrived,
    status: 'Agendado',
    clientResponse: null,
  });
  // Back at its old moment, the visit regains the status it had, and reading the form resets
  // nothing.
  expect(moved('Confirmado', { date: '2027-03-09' }, { date: '2027-03-02' })).toMatchObject({
    status: 'Confirmado',
    ...arrived,
  });
  // A visit that is over is only corrected by a new date, so its status and arrival stay.
  expect(moved('Realizado', { date: '2027-03-01' })).toMatchObject({ status: 'Realizado', ...arrived });
});
