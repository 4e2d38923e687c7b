import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { letPass, newDevice, type TestDevice } from '@/lib/data/testing/devices';
import { runHistories, type Random } from '@/lib/data/testing/random';

import type { Appointment } from './';

/**
 * Three devices and a client do whatever comes to them, on a network that fails, with clocks a day apart and
 * processes that die at any moment. However it went, all must show the same in the end: of each appointment the last
 * edit that a device had confirmed, and the client's last answer.
 */
const STEPS = 40;

let backend: TestBackend;
let user: TestUser;
beforeAll(async () => {
  backend = await startBackend();
  user = await backend.newUser();
}, 60_000);
afterAll(() => backend.stop());

test(
  'whatever happens, the devices end equal and no confirmed edit is lost',
  () => runHistories(8, history),
  3_600_000,
);

async function history(upTo: Random): Promise<void> {
  let now = Date.now();
  const devices: TestDevice[] = [];
  for (let i = 0; i < 3; i += 1) devices.push(await newPhone(() => now));
  const ids = [];
  for (let i = 0; i < 3; i += 1) {
    const visit = { clientId: 'ana', date: '2027-03-01', time: '10:00', service: 'Corte', value: 0 };
    ids.push((await devices[0]!.saveAppointment({ ...visit, status: 'Agendado', payment: 'Pendente' })).id);
  }
  for (const device of devices) await device.sync();

  const undos: (() => Promise<void>)[] = [];
  const answers = new Map<string, string>();
  for (let step = 1; step <= STEPS; step += 1) {
    now += upTo(3) * upTo(5000);
    const device = devices[upTo(3)]!;
    const id = ids[upTo(3)]!;
    const update = async (fields: Partial<Appointment>) => (await device.updateAppointment(id, fields))?.undo;
    const edit = async () => {
      const undo = await [
        () => update({ value: step }),
        () => update({ clientNote: `note ${step}` }),
        () => update({ status: upTo(2) ? 'Realizado' : 'Agendado' }),
        () => device.deleteAppointment(id),
      ][upTo(4)]!();
      if (undo) undos.push(undo);
    };
    await [
      edit,
      edit,
      edit,
      async () => undos.pop()?.(),
      device.sync,
      device.sync,
      // Edits while it runs.
      async () => void (await Promise.all([device.sync(), edit()])),
      async () => {
        Object.assign(device.network, { left: upTo(8), then: upTo(2) ? 'reply lost' : 'cut off' });
        await device.sync();
        device.network.left = Infinity;
      },
      async () => {
        device.file.killAfter(upTo(12));
        await (upTo(2) ? device.sync() : edit().catch(() => undefined));
        device.clockError = [-1, 0, 1][upTo(3)]! * 86_400_000;
        // What the dead process had on its screen is gone.
        undos.length = 0;
        await device.restart();
      },
      async () => {
        answers.set(id, `answer ${step}`);
        await backend.db.query('update public.appointments set client_message = $2 where id = $1', [
          id,
          `answer ${step}`,
        ]);
      },
      () => letPass(backend, devices, 20 * 60_000),
    ][upTo(11)]!();
  }

  for (let round = 0; round < 2; round += 1) for (const device of devices) await device.sync();
  const edits = (await Promise.all(devices.map(confirmed))).flat();
  for (const id of ids) {
    const [a, b, c] = await Promise.all(devices.map((device) => read(device, id)));
    expect(a).toEqual(b);
    expect(b).toEqual(c);
    expect(last(edits.filter((edit) => edit.key === id))).toContainEqual(a ? [a.value, a.clientNote] : null);
    if (a) expect(a.clientMessage).toBe(answers.get(id));
  }
  for (const device of devices) expect(await device.store.countPending()).toBe(0);
  await backend.db.exec('truncate public.appointments');
}

interface Edit {
  key: string;
  at: number;
  data: string | null;
}

/** A device that remembers whatever was once in its outbox. */
async function newPhone(now: () => number): Promise<TestDevice> {
  const device = await newDevice(backend, user, now);
  await device.account.sql.exec(`create table edits (key text, at integer, data text);
    create trigger edited after insert on pending begin insert into edits values (new.key, new.at, new.data); end`);
  return device;
}

const confirmed = ({ account }: TestDevice): Promise<Edit[]> => account.sql.all<Edit>('select * from edits');

const read = async (device: TestDevice, id: string): Promise<Appointment | undefined> =>
  (await device.store.change((records) => records.find('appointments', [id]))).get(id);

/** What the last edit left; several when they came within the few milliseconds that answers add to a row. */
function last(edits: Edit[]): ([number, string | undefined] | null)[] {
  const end = Math.max(...edits.map(({ at }) => at));
  return edits
    .filter(({ at }) => at > end - 40)
    .map(({ data }) => {
      if (data === null) return null;
      const { value, clientNote } = JSON.parse(data) as Appointment;
      return [value, clientNote ?? undefined];
    });
}
