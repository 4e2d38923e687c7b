import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';

import { dayAtGlance, restOfDay } from './dayAtGlance';
import { firstSteps, setupProgress } from './firstSteps';
import { greeting } from './greeting';

const at = (time: string) => new Date(`2027-03-08T${time}:00`).getTime();
const day = (...visits: Partial<Appointment>[]) => visits.map(visit);

test('a visit is the next one until an hour after its time, then one of the others', () => {
  const visits = day({ id: 'early', time: '09:00' }, { id: 'late', time: '15:00' });
  const shown = (time: string) => {
    const { next, later } = dayAtGlance(visits, at(time));
    return [next?.id, ...later.map(({ id }) => id)];
  };
  expect(shown('09:59')).toEqual(['early', 'late']);
  expect(shown('10:00')).toEqual(['late', 'early']);
  expect(shown('16:00')).toEqual([undefined, 'early', 'late']);
});

test.each([
  ['cancelled', day({ status: 'Cancelado' }), null],
  [
    'closed',
    day({ status: 'Realizado' }, { status: 'No-show' }),
    '2 já encerrados (concluído/falta) · ver agenda',
  ],
  ['eight open', day(...Array.from({ length: 8 }, () => ({}))), '+3 mais tarde · ver agenda'],
])('the rest of a day with visits %s', (_, visits, text) => {
  expect(restOfDay(dayAtGlance(visits, at('08:00')), 4)).toBe(text);
});

test('the first steps lead to the next open one', () => {
  const steps = firstSteps({ services: [{} as never] }, [{}], [{}]);
  const done = steps.map((step) => step.done);
  expect(setupProgress(done)).toEqual({ doneCount: 3, total: 4, pct: 75, nextIndex: 3, show: true });
  expect(setupProgress(done, true).show).toBe(false);
  expect(setupProgress([])).toMatchObject({ pct: 100, nextIndex: -1, show: false });
});

test.each([
  [9, ' Studio  Ana', 'x@y.com', 'Bom dia, Studio'],
  [9, 'Seu Zé Barbearia', '', 'Bom dia, Seu Zé'],
  [12, '', 'joana.dias@x.com', 'Boa tarde, joana.dias'],
  [18, '', '', 'Boa noite!'],
  [8, '', '+5511987654321', 'Bom dia!'],
])('at %i the greeting of "%s" (%s) is %s', (hour, business, login, text) => {
  expect(greeting(hour, business, login)).toBe(text);
});
