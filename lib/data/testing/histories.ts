import type { TestBackend, TestUser } from '@/backend/test/backend';

import { ROOM_FOR_ANSWERS } from '../clock';

import { letPass, newDevice, type TestDevice } from './devices';
import type { Random } from './random';

/** Something that the phones of one person share. */
export interface Story {
  open(device: TestDevice): Promise<{
    /** What a person sees of it, on each phone the same. */
    shows(): unknown;
    /** Changes something. Gives what is to be called when the phone has kept it. */
    edit(step: number, random: Random): (() => Promise<void>) | undefined;
  }>;
  /** Fails if something is missing in the end. */
  check(shown: unknown): void;
}

export interface Edit {
  value: unknown;
  at: number;
  /** False when the phone died just then: it may have kept it or not. */
  kept: boolean;
}

/**
 * What may stand in the end: the last change that a phone has kept, or one after it that is not sure. One of the same
 * moment may have been joined, and is a bit later for it.
 */
export function mayStand(edits: Edit[]): unknown[] {
  const last = Math.max(...edits.filter(({ kept }) => kept).map(({ at }) => at));
  return edits.filter(({ at }) => at >= last - ROOM_FOR_ANSWERS).map(({ value }) => value);
}

const STEPS = 30;
const PHONES = 3;
const DAY = 86_400_000;

/**
 * Several phones change the same things whenever they like, on a network that fails, with clocks a day apart and
 * processes that die at any step. In the end all show the same, and nothing is lost that a phone had kept.
 */
export async function liveThrough(
  backend: TestBackend,
  user: TestUser,
  story: Story,
  random: Random,
): Promise<void> {
  let now = Date.now();
  const phones: { device: TestDevice; shared: Awaited<ReturnType<Story['open']>> }[] = [];
  for (let i = 0; i < PHONES; i += 1) {
    const device = await newDevice(backend, user, () => now);
    phones.push({ device, shared: await story.open(device) });
  }
  const devices = phones.map(({ device }) => device);
  const meet = async () => {
    for (let round = 0; round < 3; round += 1) for (const device of devices) await device.sync();
  };
  await meet();

  for (let step = 1; step <= STEPS; step += 1) {
    now += random(3) * random(5000);
    const phone = phones[random(PHONES)]!;
    const { device } = phone;
    const edit = async () => {
      const kept = phone.shared.edit(step, random);
      // Both come after what is being written.
      await device.account.sql.all('select 1');
      await device.account.keys.set('settled', `${step}`);
      await kept?.();
    };
    await [
      edit,
      edit,
      edit,
      device.sync,
      device.sync,
      () => Promise.all([device.sync(), edit()]),
      async () => {
        Object.assign(device.network, { left: random(8), then: random(2) ? 'reply lost' : 'cut off' });
        await device.sync();
        device.network.left = Infinity;
      },
      async () => {
        const other = phones[random(PHONES)]!.device;
        if (other !== device) device.network.meanwhile = other.sync;
        await device.sync();
        device.network.meanwhile = undefined;
      },
      async () => {
        device.file.killAfter(random(12));
        await (random(2) ? device.sync() : edit().catch(() => undefined));
        device.clockError = (random(3) - 1) * DAY;
        await device.restart();
        phone.shared = await story.open(device);
      },
      () => letPass(backend, devices, 20 * 60_000),
    ][random(10)]!();
  }

  await meet();
  const [first, ...others] = phones.map(({ shared }) => shared.shows());
  for (const other of others) expect(other).toEqual(first);
  story.check(first);
  for (const device of devices) expect(await device.sync()).toMatchObject({ ok: true, pushed: 0, extra: 0 });
}
