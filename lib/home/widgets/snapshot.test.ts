/*
 * Checks the widget texts against one fixed Monday morning, from the whole snapshot down to the
 * single lines. The tests share `sources` and spread it with their own changes, so none of them
 * alters it for the next. Days ahead are tested by reading a kept snapshot on a later date, as
 * happens when the app has not run since.
 */
import type { Appointment, Payment, Status } from '@/lib/data/records';

import { billsLine, reminderLine } from './lines';
import { buildDays, buildSnap, nextAppt, onItsDay } from './snapshot';

const TODAY = '2025-02-03';
/**
 * Months count from 0 here, so this is 3 February at 09:05, the same day as `TODAY`.
 */
const NOW = new Date(2025, 1, 3, 9, 5);

/**
 * Visits before noon belong to client `a`, later ones to `gone`, whom `clientById` does not find.
 */
const visit = (time: string, status: Status, payment: Payment = 'Pendente', date = TODAY) =>
  ({
    clientId: time < '12' ? 'a' : 'gone',
    date,
    time,
    service: 'Corte',
    value: 50,
    status,
    payment,
  }) as Appointment;

const sources = {
  date: TODAY,
  appointments: [
    visit('09:00', 'Agendado', 'Pendente', '2025-02-02'),
    visit('08:00', 'Realizado', 'Pago'),
    visit('09:05', 'Confirmado', 'Pago'),
    visit('10:00', 'Cancelado'),
    visit('11:00', 'No-show'),
    visit('15:00', 'Agendado'),
  ],
  // The undefined answer leads to the name "Cliente" for the visit at 15:00.
  clientById: (id: string) => (id === 'a' ? { name: 'Ana Prado' } : undefined),
  received: 50,
  balance: 1234.5,
  bills: [{ active: true, nextDue: TODAY, amount: 80 }],
  reminders: [],
  hideValues: false,
  dark: true,
  locked: [],
  now: NOW,
};

test('shows the visits of the day that stand, what was paid for, and the household', () => {
  // `toEqual` passes over undefined members, so the absent reminder needs no line below. Of six
  // visits three remain: yesterday's, the cancelled one and the no-show fall away.
  const snapshot = buildSnap(sources);
  expect(snapshot).toEqual({
    date: TODAY,
    dateLabel: 'seg 3/2',
    dark: true,
    appts: [
      { time: '08:00', name: 'Ana', service: 'Corte' },
      { time: '09:05', name: 'Ana', service: 'Corte' },
      { time: '15:00', name: 'Cliente', service: 'Corte' },
    ],
    received: 'R$\xa050,00',
    balance: 'R$\xa01.234,50',
    updatedLabel: '09:05',
    bills: '1 conta vence hoje · R$\xa080,00',
  });
  // A visit that begins this very minute is still the next one; a minute later it gives way to
  // 15:00, and after that there is none.
  expect(['09:05', '09:06', '15:01'].map((now) => nextAppt(snapshot, now)?.time)).toEqual([
    '09:05',
    '15:00',
    undefined,
  ]);
});

test('on the next morning it shows the visits of that day, though nobody has opened the app', () => {
  const tomorrow = visit('09:00', 'Agendado', 'Pendente', '2025-02-04');
  // Seven more days are built along with today, each from the same sources.
  const kept = buildDays({ ...sources, appointments: [...sources.appointments, tomorrow] });
  expect(onItsDay(kept, TODAY)?.appts).toHaveLength(3);
  // The bill due on the 3rd is late by the 4th. The label keeps the weekday and time of the real
  // update, not those of the day shown.
  expect(onItsDay(kept, '2025-02-04')).toMatchObject({
    dateLabel: 'ter 4/2',
    appts: [{ time: '09:00', name: 'Ana', service: 'Corte' }],
    bills: '1 atrasada',
    updatedLabel: 'seg 09:05',
  });
  // 4 March lies beyond the seven days, so the lookup falls back to the snapshot of today.
  expect(onItsDay(kept, '2025-03-04')?.date).toBe(TODAY);
});

test('keeps to itself what is hidden or has a lock', () => {
  const hidden = buildSnap({ ...sources, hideValues: true });
  // The amounts turn into dots, while the bills line loses its sum and keeps its count.
  expect([hidden.received, hidden.balance, hidden.bills]).toEqual(['•••', '•••', '1 conta vence hoje']);

  // As JSON, a member that is undefined disappears with its name, so the patterns can look for
  // names and values alike.
  const text = (locked: ('pessoal' | 'servicos')[]) => JSON.stringify(buildSnap({ ...sources, locked }));
  expect(text(['servicos'])).not.toMatch(/appts|Ana|received/);
  // Only the 80 of the bill is looked for, because the 50 received for services may stay. The dot
  // stands for the unbroken space.
  expect(text(['pessoal'])).not.toMatch(/balance|bills|R\$.80/);
});

test.each([
  [[TODAY, TODAY, '2025-02-01'], '2 contas vencem hoje · R$\xa020,00 · 1 atrasada'],
  [['2025-01-31', '2025-02-01', '2025-02-04'], '2 atrasadas'],
  [['2025-02-04'], ''],
])('bills due on %j: "%s"', (days, line) => {
  const bills = days.map((nextDue) => ({ active: true, nextDue, amount: 10 }));
  // Each row gets an inactive bill due today; were it counted, the last line would not be empty.
  // In the first row two bills of 10 make 20, and the late one is not added.
  expect(billsLine(TODAY, [...bills, { active: false, nextDue: TODAY, amount: 10 }], false)).toBe(line);
});

test('the next reminder is one of today, open, and not over', () => {
  const reminder = (time: string, change = {}) => ({ done: false, date: TODAY, time, text: time, ...change });
  // Out of order on purpose: 09:04 has passed and 09:05 is done, which leaves 18:00.
  const later = [reminder('18:00'), reminder('09:04'), reminder('09:05', { done: true })];
  expect(reminderLine(TODAY, later, NOW)).toBe('18:00 18:00');
  expect(reminderLine(TODAY, [...later, reminder('09:05')], NOW)).toBe('09:05 09:05');
  expect(reminderLine(TODAY, [reminder('10:00', { date: '2025-02-04' })], NOW)).toBe('');
});
