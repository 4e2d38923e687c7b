import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { countUnsent } from '@/lib/data/sync/unsentSql';
import { letPass, newDevice, type TestDevice } from '@/lib/data/testing/devices';
import { runHistories, type Random } from '@/lib/data/testing/random';
import { readRecord } from '@/lib/data/testing/records';

/**
 * Three devices and a client do whatever comes to them, on a network that fails, with clocks a day apart and processes
 * that die at any moment. Each device changes a field of its own, on the same appointments. However it went, all must
 * show the same in the end: what each device had kept of its field, and the client's last answer.
 */
const FIELDS = ['value', 'discount', 'durationMin'] as const;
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
  for (let i = 0; i < 3; i += 1) devices.push(await newDevice(backend, user, () => now));
  const ids: string[] = [];
  for (let i = 0; i < 3; i += 1) {
    const visit = { clientId: 'ana', date: '2027-03-01', time: '10:00', service: 'Corte', value: 0 };
    ids.push((await devices[0]!.saveAppointment({ ...visit, status: 'Agendado', payment: 'Pendente' })).id);
  }
  for (const device of devices) await device.sync();
  const deleted = ids[2];

  /** What each device has kept of its field, by device and appointment. */
  const kept = new Map<string, unknown>();
  const answers = new Map<string, string>();
  const undos: (() => Promise<void>)[] = [];
  for (let step = 1; step <= STEPS; step += 1) {
    now += upTo(3) * upTo(5000);
    const number = upTo(3);
    const device = devices[number]!;
    const field = FIELDS[number]!;
    const id = ids[upTo(3)]!;
    const note = async () => void kept.set(`${number} ${id}`, (await read(device, id))?.[field]);
    const edit = async () => {
      if (id === deleted && upTo(4) === 0) {
        const undo = await device.deleteAppointment(id);
        if (undo) undos.push(undo);
      } else if (upTo(4) === 0) {
        await device.updateAppointment(id, { status: upTo(2) ? 'Realizado' : 'Agendado' });
      } else {
        const change = await device.updateAppointment(id, { [field]: step });
        if (change) kept.set(`${number} ${id}`, step);
        if (change) undos.push(() => change.undo().then(note));
      }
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
        const isEdit = upTo(2) === 0;
        await (isEdit ? edit().catch(() => undefined) : device.sync());
        device.clockError = [-1, 0, 1][upTo(3)]! * 86_400_000;
        // What the dead process had on its screen is gone.
        undos.length = 0;
        await device.restart();
        // It may have kept the edit or not.
        if (isEdit) await note();
      },
      async () => {
        // The page of a visit that is gone is closed.
        const answer =
          'update public.appointments set client_message = $2 where id = $1 and not deleted returning id';
        const answered = await backend.db.query(answer, [id, `answer ${step}`]);
        if (answered.length > 0) answers.set(id, `answer ${step}`);
      },
      () => letPass(backend, devices, 20 * 60_000),
    ][upTo(11)]!();
  }

  for (let round = 0; round < 3; round += 1) for (const device of devices) await device.sync();
  for (const id of ids) {
    const [shown, ...others] = await Promise.all(devices.map((device) => read(device, id)));
    for (const other of others) expect(other).toEqual(shown);
    if (shown) expect(shown.clientMessage).toBe(answers.get(id));
    // Of one that somebody deleted, whoever was later decides.
    if (id === deleted) continue;
    const fields = FIELDS.filter((_, number) => kept.has(`${number} ${id}`));
    const expected = fields.map((field) => kept.get(`${FIELDS.indexOf(field)} ${id}`));
    expect(fields.map((field) => shown?.[field])).toEqual(expected);
  }
  for (const { account } of devices) expect(await countUnsent(account.sql)).toBe(0);
  await backend.db.exec('truncate public.appointments');
}

const read = ({ store }: TestDevice, id: string) => readRecord(store, 'appointments', id);
