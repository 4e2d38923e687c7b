/*
 * Makes the clients and appointments that benchmarks fill their stores with, and writes
 * appointments straight into SQL for comparison. The two lists fit together when there are a fifth
 * as many clients as visits, because clientId counts through count / 5 ids.
 */
import { uid } from '@/lib/data/ids';
import type { Appointment, Client } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';
import type { Sql } from '@/native/sqlQueue';

const NAMES = ['Álvaro', 'bia', 'Carla', 'Érica', 'joão'];

/**
 * The numbers in the names don't repeat within the first 10,007 clients, and they come out of
 * order: 0, 7919, 5831.
 */
export const clients = (count: number): Client[] =>
  Array.from({ length: count }, (_, i) => ({
    id: `${i}`,
    name: `${NAMES[i % 5]} ${(i * 7919) % 10_007}`,
    phone: '11 98765-4321',
    service: 'Corte',
    avgValue: 50,
    frequencyDays: 30,
    notes: '',
    createdAt: i + 1,
    updatedAt: i + 1,
  }));

/** Twelve a day, from a week ahead backwards. */
export const appointments = (count: number, today: Day): Appointment[] =>
  Array.from({ length: count }, (_, i) => ({
    id: uid(),
    clientId: `${i % (count / 5)}`,
    date: addDays(today, 7 - Math.floor(i / 12)),
    time: `${String(8 + (i % 12)).padStart(2, '0')}:00`,
    service: 'Corte',
    value: 50,
    status: 'Realizado',
    payment: 'Pago',
    createdAt: i + 1,
    updatedAt: i + 1,
    clientNote: 'Prefere a cadeira da janela',
  }));

/** One plain statement for each. */
export async function insertRaw(sql: Sql, visits: Appointment[]): Promise<void> {
  await sql.transaction(async (tx) => {
    for (const visit of visits) {
      // What has no column of its own, here clientNote, stays in extra and goes as JSON into the
      // last place.
      const { id, clientId, date, time, service, value, status, payment, createdAt, updatedAt, ...extra } =
        visit;
      // The insert names no columns, so this order has to be that of the table. Eleven values and
      // the JSON fill the twelve places.
      const columns = [id, clientId, date, time, service, value, status, payment, 0, createdAt, updatedAt];
      await tx.run('insert into appointments values (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)', [
        ...columns,
        JSON.stringify(extra),
      ]);
    }
  });
}
