/*
 * Turns two fixed tables, of people and of their visits, into client and appointment records for
 * the agenda. A visit names its person by place in `PEOPLE`, so the clients are made first and
 * each visit copies its client id, service and price from there. Days are kept as distances from a
 * chosen day and become dates only in `buildSeed`, so the same tables suit whatever day they are
 * loaded on. Example services are derived from `PEOPLE` too.
 */
import { uid } from '@/lib/data/ids';
import type { Appointment, Client, Payment, Status } from '@/lib/data/records';
import { addDays, today, type Day, type Time } from '@/lib/format/dates';

type Person = Pick<Client, 'name' | 'phone' | 'service' | 'avgValue' | 'frequencyDays' | 'notes'>;

/** No phone in Brazil has a number that begins with 90000: an invitation sent to an example reaches nobody. */
const person = (
  line: number,
  name: string,
  service: string,
  avgValue: number,
  frequencyDays: number,
  notes = '',
): Person => ({ name, phone: `(71) 90000-000${line}`, service, avgValue, frequencyDays, notes });

/**
 * `VISITS` counts these rows from 1, so a row that is moved or put in between hands visits to
 * somebody else. The first argument is also the last digit of the phone: 10 would make the number
 * one digit too long.
 */
export const PEOPLE: Person[] = [
  person(1, 'Marina Duarte', 'Aula de inglês', 120, 7, 'Prefere manhã.'),
  person(2, 'Rafael Nogueira', 'Personal (treino)', 90, 15, 'Joelho direito sensível.'),
  person(3, 'Helena Prado', 'Limpeza completa', 180, 15, 'Tem 2 gatos. Chave na portaria.'),
  person(4, 'Otávio Lima', 'Manutenção ar-condicionado', 250, 45, 'Split 12.000 BTU, sala e quarto.'),
  person(5, 'Camila Rocha', 'Encomenda de doces', 220, 30, 'Festa da filha todo mês.'),
  person(6, 'Sérgio Amaral', 'Consultoria financeira', 300, 30, 'Reunião online.'),
  person(7, 'Juliana Matos', 'Manicure e pedicure', 70, 15),
  person(8, 'Diego Farias', 'Personal (treino)', 90, 15, 'Foco em corrida.'),
  person(9, 'Bianca Torres', 'Aula de inglês', 120, 7, 'Indicação da Marina.'),
];

/** The client, counted from 1, and the day, counted from today. */
const VISITS: [client: number, day: number, Time, Status, Payment][] = [
  [1, -28, '09:00', 'Realizado', 'Pago'],
  [2, -30, '07:00', 'Realizado', 'Pago'],
  [2, -15, '07:00', 'Realizado', 'Pago'],
  [3, -14, '08:00', 'Realizado', 'Pendente'],
  [4, -60, '14:00', 'Realizado', 'Pago'],
  [5, -40, '10:00', 'Realizado', 'Pago'],
  [6, -35, '19:00', 'Realizado', 'Pendente'],
  [7, -20, '16:00', 'Realizado', 'Pago'],
  [7, -6, '16:00', 'No-show', 'Pendente'],
  [8, -10, '06:30', 'Realizado', 'Pago'],
  [9, -25, '11:00', 'Realizado', 'Pendente'],
  [1, -3, '15:00', 'Cancelado', 'Pendente'],
  [8, -1, '06:30', 'Realizado', 'Pago'],
  [8, 0, '06:30', 'Confirmado', 'Pendente'],
  [3, 0, '13:00', 'Agendado', 'Pendente'],
  [2, 0, '18:00', 'Agendado', 'Pendente'],
  [9, 1, '10:00', 'Agendado', 'Pendente'],
  [7, 2, '17:00', 'Confirmado', 'Pendente'],
  [5, 3, '09:30', 'Agendado', 'Pendente'],
];

/** Example clients with two months of appointments around a day. `now` is when they are made. */
export function buildSeed(
  around: Day = today(),
  now = Date.now(),
): { clients: Client[]; appointments: Appointment[] } {
  // A function and not one shared object: each record needs an id of its own, while all share the
  // one `now`.
  const made = () => ({ id: uid(), sample: true, createdAt: now, updatedAt: now });
  const clients = PEOPLE.map((fields): Client => ({ ...fields, ...made() }));
  const appointments = VISITS.map(([number, day, time, status, payment]): Appointment => {
    // Number 4 is index 3, so the visit of 60 days ago costs 250. A number without a row in
    // `PEOPLE` would throw here, as `!` checks nothing at run time.
    const { id: clientId, service, avgValue: value } = clients[number - 1]!;
    return { ...made(), clientId, date: addDays(around, day), time, service, value, status, payment };
  });
  return { clients, appointments };
}
