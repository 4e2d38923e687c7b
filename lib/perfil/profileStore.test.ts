/*
 * Runs whole phones, each with its own store and syncers, against a real test backend and checks
 * what the profile looks like once they have synced. Changes go in through the profile operations,
 * wait on the device, and travel only when a test calls sync, so the order of those calls decides
 * who meets whose change. All phones read one clock that the tests move by hand, which settles
 * which change is newer. Other tests cut the connection, swap the login or write to the database
 * directly, to see that nothing typed gets lost.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { askForNews } from '@/lib/data/sync/news';
import { createSyncers } from '@/lib/data/sync/syncers';
import { newDevice, type TestDevice } from '@/lib/data/testing/devices';

import { BUSINESS } from './business';
import { bookingOf, DEFAULT_HOURS, DEFAULT_INTAKE } from './defaults';
import { normalizeStyle } from './pageStyle';
import { profileOperations, type ProfileOperations } from './profileOperations';
import { createProfileStore, type ProfileStore } from './profileStore';
import type { Profile } from './records';
import { underAllNames } from './serviceKey';
import { DEFAULT_TEMPLATES, EARLIER_TEMPLATES } from './templates';
import { saysOf } from './testing/sharedProfile';

let backend: TestBackend;
let user: TestUser;
/**
 * Shared by all phones and never set back between tests. Without a step forward, changes on two
 * phones carry the same time.
 */
let now = Date.now();
beforeAll(async () => void (backend = await startBackend()), 60_000);
// The backend is started once, so a user of its own is what keeps the data of one test out of the
// next.
beforeEach(async () => void (user = await backend.newUser()));
afterAll(() => backend.stop());

interface Phone extends ProfileOperations {
  device: TestDevice;
  store: ProfileStore;
  /**
   * Reads the store at each call; a result kept from before a sync would show the old profile.
   */
  profile(): Profile;
  sync(): Promise<number>;
}

async function newPhone(): Promise<Phone> {
  return open(await newDevice(backend, user, () => now));
}

/** The app starts with what the phone has. */
async function open(device: TestDevice): Promise<Phone> {
  // Happens for a new phone too, so that first start and reopening take the same path.
  await device.restart();
  const store = createProfileStore(device.account, () => undefined);
  // What the device has stored must be in place before the store takes part in syncing.
  await store.load();
  const syncers = createSyncers();
  store.follow(syncers);
  return {
    ...profileOperations(store),
    device,
    store,
    profile: () => store.state().profile,
    async sync() {
      const { account, client } = device;
      // Asks first what is new for the followed lists, then lets the syncers work with that
      // answer. Both use the user of the moment, so a test that replaces the user must open a new
      // phone.
      const newsOf = await askForNews(account, { client, userId: user.id }, new Map(syncers.followed()));
      return syncers.runSyncers(client, user.id, newsOf);
    },
  };
}

const corte = { id: 'corte', name: 'Corte', price: 50, frequencyDays: 30, durationMin: 45, consumption: [] };
const barba = {
  id: 'barba',
  name: 'Barba',
  price: 35.5,
  frequencyDays: 15,
  durationMin: 30,
  consumption: [],
};
const pix = { keyType: 'email', key: 'ana@exemplo.com', name: 'Ana', city: 'Salvador' } as const;

/** Two phones on which the business is set up. */
async function twoPhones(): Promise<[Phone, Phone]> {
  const [a, b] = [await newPhone(), await newPhone()];
  a.update({ onboarded: true, name: 'Studio Ana', services: [corte] });
  // The phone with the set-up has to go first; otherwise the other would find an empty account and
  // need a second sync.
  await a.sync();
  await b.sync();
  // Makes sure of the common starting point, so that a later difference comes from the test
  // itself.
  expect(b.profile()).toMatchObject({ onboarded: true, name: 'Studio Ana', services: [corte] });
  return [a, b];
}

test('two phones share the business, the newer change winning', async () => {
  const [a, b] = await twoPhones();
  a.saveService(barba);
  // An update replaces each field whole, so the other texts have to be spread in or they would be
  // gone.
  a.update(({ templates }) => ({ pix, templates: { ...templates, vaga: 'Abriu um horário!' } }));
  a.update({ booking: { hours: { '2': [['08:00', '12:00']] } } });
  await a.sync();
  // One service, one text and the business itself: three records changed, however many fields each
  // of them has.
  expect(await b.sync()).toBe(3);
  expect(b.profile()).toMatchObject({
    pix,
    services: [corte, barba],
    templates: { vaga: 'Abriu um horário!' },
  });
  expect(bookingOf(b.profile()).hours).toEqual({ '2': [['08:00', '12:00']] });

  // The first name is written one second after the last sync and the second name one second later,
  // so "Depois" is the newer although both travel together.
  now += 1000;
  a.update({ name: 'Antes' });
  now += 1000;
  b.update({ name: 'Depois' });
  b.removeService('corte');
  await meet(a, b);
  expect(a.profile()).toMatchObject({ name: 'Depois', services: [barba] });
  // Zero on both sides shows that the phones have settled and do not keep sending each other the
  // same change.
  expect([await a.sync(), await b.sync()]).toEqual([0, 0]);
});

// In each of these tests both phones change something before either syncs, so neither knows of the
// other's change when it writes its own.
describe('two phones without a connection', () => {
  test('A adds a service, B adds one: both are there', async () => {
    const [a, b] = await twoPhones();
    a.saveService(barba);
    b.saveService({ ...barba, id: 'escova', name: 'Escova' });
    await meet(a, b);
    // Both phones put their new service right after the first one, so the two claim the same
    // position. Sorting the ids leaves that order out of the check.
    expect(
      a
        .profile()
        .services.map(({ id }) => id)
        .sort(),
    ).toEqual(['barba', 'corte', 'escova']);
  });

  // A rename adds the old and the new name to the list of names. One phone holds "Corte" and
  // "Corte curto", the other "Corte" and "Corte longo"; the merged list must have all three, or
  // visits booked under the losing name would no longer find their service.
  test('each gives a service another name: visits of all three find it', async () => {
    const [a, b] = await twoPhones();
    a.saveService({ ...corte, name: 'Corte curto' });
    b.saveService({ ...corte, name: 'Corte longo' });
    await meet(a, b);
    const names = underAllNames(a.profile().services).map(({ name }) => name);
    expect(names.sort()).toEqual(['Corte', 'Corte curto', 'Corte longo']);
  });

  test('price list and Pix key stay when B changes the city', async () => {
    const [a, b] = await twoPhones();
    a.saveService(barba);
    a.update({ pix });
    now += 1000;
    b.update({ city: 'Recife' });
    // The newer change is sent first, so the older one arrives at a record with a later time. It
    // must still get in, because it touches other fields.
    await meet(b, a);
    expect(a.profile()).toMatchObject({ services: [corte, barba], pix, city: 'Recife' });
  });

  test('a day off stays, whatever else changes in the agenda', async () => {
    const [a, b] = await twoPhones();
    const off = { id: 'off', start: '2027-01-08', end: '2027-01-08', label: 'Folga' } as const;
    a.update({ timeOff: [off] });
    now += 1000;
    // Same dates and label, but another id: entries are told apart by id, so this is a second day
    // off and not the same one again.
    b.update({ timeOff: [{ ...off, id: 'other' }], booking: { step: 15 } });
    await meet(b, a);
    expect(
      a
        .profile()
        .timeOff?.map(({ id }) => id)
        .sort(),
    ).toEqual(['off', 'other']);
    expect(bookingOf(a.profile()).step).toBe(15);
  });

  test('of the usual hours and questions each side changes only its own', async () => {
    const [a, b] = await twoPhones();
    const [first, ...questions] = DEFAULT_INTAKE;
    const early = [['08:00', '12:00']] as [string, string][];
    // Taking Saturday out is how a day is closed: the key is missing, not empty.
    const { '6': _saturday, ...weekdays } = DEFAULT_HOURS;
    // The hours were never set before, so this differs from the usual ones in one day only, just
    // as the questions lack only the first.
    a.update({ booking: { hours: { ...DEFAULT_HOURS, '1': early } }, intakeQuestions: questions });
    now += 1000;
    const added = { ...first!, id: 'new', label: 'Usa lentes?' };
    b.update({ booking: { hours: weekdays }, intakeQuestions: [...DEFAULT_INTAKE, added] });
    await meet(a, b);
    for (const phone of [a, b]) {
      // The second phone's hours are newer and still have the usual times for day 1. The early
      // times win there all the same, because that phone changed nothing but Saturday.
      expect(bookingOf(phone.profile()).hours).toEqual({ ...weekdays, '1': early });
      expect(phone.profile().intakeQuestions).toEqual([...questions, added]);
    }
  });

  test('the loyalty card that A turns on stays when B adds a reward, and so do the rewards of both', async () => {
    const [a, b] = await twoPhones();
    const [card, rewards] = [{ enabled: true, everyN: 5 }, [{ name: 'Esmalte', cost: 50 }]];
    a.update(({ loyalty }) => ({ loyalty: { ...loyalty, ...card } }));
    now += 1000;
    b.update(({ loyalty }) => ({ loyalty: { ...loyalty, rewards } }));
    await meet(a, b);
    for (const phone of [a, b]) expect(phone.profile().loyalty).toEqual({ ...card, rewards });

    // Rewards have no id. Each phone adds one to the same list, and neither may push out the
    // other's.
    const add = (phone: Phone, name: string) =>
      phone.update(({ loyalty }) => ({
        loyalty: { ...loyalty, rewards: [...(loyalty?.rewards ?? []), { name, cost: 80 }] },
      }));
    add(a, 'Escova');
    now += 1000;
    add(b, 'Corte');
    await meet(a, b);
    for (const phone of [a, b]) {
      const names = phone.profile().loyalty?.rewards?.map(({ name }) => name);
      expect(names?.sort()).toEqual(['Corte', 'Escova', 'Esmalte']);
    }
  });

  test('a fee keeps its kind, and texts are one by one', async () => {
    const [a, b] = await twoPhones();
    const write = (phone: Phone, texts: object) =>
      phone.update(({ templates }) => ({ templates: { ...templates, ...texts } }));
    // Kind and value belong together: mixing the two sides could give 50 as a fixed fee or 20
    // percent, which nobody chose.
    a.update({ booking: { feeType: 'percent', feeValue: 50 } });
    // As it was in the app before: nobody has written that.
    write(a, { vaga: 'Abriu!', lembrete: 'Até já', cobranca: EARLIER_TEMPLATES.cobranca });
    now += 1000;
    b.update({ booking: { feeType: 'fixed', feeValue: 20 } });
    // Writing the app's own text counts as having none, so this is no change and the other phone's
    // "Abriu!" stays, although it is older.
    write(b, { vaga: DEFAULT_TEMPLATES.vaga, marco: 'Viva!' });
    await meet(a, b);
    expect(a.profile()).toMatchObject({
      booking: { feeType: 'fixed', feeValue: 20 },
      templates: {
        vaga: 'Abriu!',
        lembrete: 'Até já',
        marco: 'Viva!',
        cobranca: DEFAULT_TEMPLATES.cobranca,
      },
    });
  });
});

/** Both sync until neither has anything new, and show the same. */
async function meet(...phones: Phone[]): Promise<void> {
  // Two rounds, since the first phone has synced before the second sends anything and gets that
  // only on its next turn. Just the first two phones are compared.
  for (const phone of [...phones, ...phones]) await phone.sync();
  const [first, second] = phones.map((phone) => saysOf(phone.profile()));
  expect(first).toEqual(second);
}

test.each(['before', 'after'])(
  'a coupon that the app gave %s another phone, cut off, changed the business is on both',
  async (order) => {
    // The coupon is added by the app and not by a person. The test runs with either phone syncing
    // first, as the result must not depend on who reaches the backend earlier.
    const [a, b] = await twoPhones();
    const coupon = { code: 'INDICA0001', kind: 'percent', amount: 10, until: null } as const;
    const old = { ...coupon, code: 'VOLTE10' };
    a.update({ coupons: [old] });
    // Both have to know the old coupon, so that its absence on the second phone later counts as a
    // removal.
    for (const phone of [a, b]) await phone.sync();
    now += 1000;
    b.update({ name: 'Studio Ana e Bia', coupons: [] });
    // Derived changes are awaited, unlike updates. The list still has the old coupon here, yet
    // adding to it must not bring back what the other phone took out.
    await a.derive(({ coupons = [] }) => ({ coupons: [...coupons, coupon] }));
    for (const phone of order === 'before' ? [a, b, a] : [b, a, b]) await phone.sync();
    expect(a.profile()).toMatchObject({ name: 'Studio Ana e Bia', coupons: [coupon] });
    expect(b.profile()).toEqual(a.profile());
    expect([await a.sync(), await b.sync()]).toEqual([0, 0]);
  },
);

// The clock stands still on purpose. Which change wins is left open; the check is only that both
// phones come to the same answer.
test('two changes in the same millisecond leave no two phones different', async () => {
  const [a, b] = await twoPhones();
  a.saveService(barba);
  b.removeService('corte');
  for (const phone of [a, b, a, b]) await phone.sync();
  expect(a.profile().services).toEqual(b.profile().services);
});

test('a profile that the backend itself made newer takes no service away', async () => {
  const [a, b] = await twoPhones();
  // Puts the row five seconds ahead of the phones' clock, so it is newer than anything they have
  // written.
  await backend.db.query(
    'update public.profiles set updated_at = updated_at + 5000 where user_id = $1::uuid',
    [user.id],
  );
  await a.sync();
  await b.sync();
  // Arrays must match in length here too, so this also rules out a service too many.
  expect([a.profile().services, b.profile().services]).toMatchObject([[corte], [corte]]);
});

test("another's price list stays away when the login changes during a sync", async () => {
  const [a, b] = await twoPhones();
  b.saveService(barba);
  await b.sync();
  const mine = await a.device.client.auth.getSession();
  const other = await (await backend.newUser()).client.auth.getSession();
  // Each request asks for the login once to be signed, and once more before its answer is taken.
  for (let asked = 1; asked < 12; asked += 1) {
    const { auth } = a.device.client;
    // Bound before the spy is put in place; taken afterwards, it would be the spy itself and call
    // itself without end.
    const ask = auth.getSession.bind(auth);
    let left = asked;
    const asking = jest.spyOn(auth, 'getSession');
    asking.mockImplementation(async () => {
      left -= 1;
      // Swaps the login at exactly one request for it. With the loop going from 1 to 11, the swap
      // falls at a different point of the sync in each round.
      if (left === 0) await auth.setSession(other.data.session!);
      return ask();
    });
    // A sync may fail when the login changes under it; what counts is the price list afterwards.
    await a.sync().catch(() => undefined);
    asking.mockRestore();
    expect(a.profile().services.length).toBeGreaterThan(0);
    // Back to the phone's own login, or the next round would start as the other user.
    await auth.setSession(mine.data.session!);
  }
  // With the login left alone, the service waiting in the backend must arrive: the interrupted
  // rounds may not have marked it as received.
  await a.sync();
  expect(a.profile().services).toMatchObject([corte, barba]);
});

test('every setting arrives as it left', async () => {
  const [a, b] = await twoPhones();
  // Includes values that are easily lost on the way: zero, false, null, an empty text, an empty
  // list and a week without any hours.
  const whole: Partial<Profile> = {
    profession: 'Barbeiro(a)',
    bio: 'Oi',
    city: 'Salvador',
    instagram: '@ana',
    address: 'Rua 1',
    brandColor: '#10B981',
    photo: 'data:image/jpeg;base64,AA==',
    photoPath: 'x/y.jpg',
    monthlyGoal: 5000,
    googleReviewUrl: 'https://g.page/ana',
    survey: { nps: false, question: 'Gostou?' },
    pix,
    booking: {
      enabled: true,
      autoConfirm: true,
      hours: {},
      step: 15,
      noticeHours: 0,
      daysAhead: 7,
      cancelHours: 24,
      policyText: 'Avise antes.',
      feeType: 'fixed',
      feeValue: 30,
      contactPhone: '(71) 99999-1234',
      depositType: 'percent',
      depositValue: 12.5,
      depositWaiveVisits: 3,
      busyHidePct: 30,
      queueEnabled: true,
      checkinEnabled: true,
      slug: null,
    },
    timeOff: [{ id: 'f', start: '2027-01-01', end: '2027-01-02', label: 'Folga' }],
    intakeQuestions: [{ id: 'q', label: 'Alergia?', type: 'texto' }],
    forms: [{ id: 'f', title: 'Ficha', fields: [], signature: true }],
    loyalty: { enabled: true, everyN: 10, rewards: [{ name: 'Corte', cost: 100 }] },
    coupons: [{ code: 'VOLTE10', kind: 'percent', amount: 10, until: null }],
    birthdayCoupon: { enabled: true, kind: 'value', amount: 15, days: 30 },
    referral: {
      enabled: true,
      friendKind: 'value',
      friendAmount: 20,
      rewardKind: 'percent',
      rewardAmount: 10,
      rewardDays: 60,
    },
    rotation: { enabled: true, order: [null, 'bia'] },
    serviceGoals: { corte: { count: 20, revenue: null } },
    vitrine: {
      whatsapp: true,
      showNps: true,
      listed: true,
      highlights: ['Wi-Fi'],
      packages: [{ name: 'Mensal', sessions: 4, price: 180, note: '' }],
      catalog: true,
      catalogHidden: ['p1'],
      catalogNote: 'Sob encomenda',
    },
    pageStyle: normalizeStyle({
      accent: '#2563EB',
      mode: 'dark',
      headline: '{negocio}',
      painel: { fila: false },
    }),
  };
  a.update(whole);
  await a.sync();
  await b.sync();
  expect(b.profile()).toEqual(a.profile());
});

test('a service of which the backend knows no more than the name has no return interval', async () => {
  const phone = await newPhone();
  // Written straight to the table with hardly any columns, as no phone would send it, so the rest
  // has to come from defaults.
  await user.client.from('services').insert({ id: 'corte', name: 'Corte', updated_at: 1 }).throwOnError();
  await phone.sync();
  expect(phone.profile().services).toMatchObject([{ price: 0, frequencyDays: 0, durationMin: 60 }]);
});

test('a new phone does not overwrite the business with what was typed before it knew', async () => {
  const [, b] = await twoPhones();
  const c = await newPhone();
  c.update({ onboarded: true, name: 'Novo' });
  // No request gets through from here on, so what was typed stays on the phone and has to survive
  // the restart.
  c.device.network.left = 0;
  await expect(c.sync()).rejects.toMatchObject({ message: expect.stringContaining('fetch failed') });
  const restarted = await open(c.device);
  restarted.update({ profession: 'Manicure' });
  c.device.network.left = Infinity;
  await restarted.sync();
  await b.sync();
  // The business in the backend wins over "Novo", even though that phone had marked its own set-up
  // as finished.
  expect(restarted.profile()).toMatchObject({ name: 'Studio Ana', services: [corte] });
  expect(saysOf(b.profile())).toEqual(saysOf(restarted.profile()));

  // From now on it is a phone like the others.
  restarted.update({ name: 'Studio Ana & Bia' });
  await restarted.sync();
  await b.sync();
  expect(b.profile().name).toBe('Studio Ana & Bia');
});

/** Ends, unless it fails for another reason than the connection. */
const cutOff = (sync: Promise<unknown>) =>
  sync.catch((error: Error) => expect(error.message).toContain('fetch failed'));

test('wherever the connection drops, the new service arrives', async () => {
  const [a, b] = await twoPhones();
  for (const then of ['cut off', 'reply lost'] as const) {
    // Lets 0 to 4 requests through before the connection fails, so the break falls at another step
    // of the sync each time.
    for (let left = 0; left < 5; left++) {
      const service = { ...barba, id: `${then} ${left}` };
      a.saveService(service);
      Object.assign(a.device.network, { left, then });
      await cutOff(a.sync());
      a.device.network.left = Infinity;
      // The other phone syncs before the repeat as well as after it, so it may meet the service
      // half sent, and then again.
      await b.sync();
      await a.sync();
      await b.sync();
      // A new service goes to the end of the list, also when it was sent twice.
      expect(b.profile().services.at(-1)).toMatchObject(service);
    }
  }
});

test("a set-up whose reply was lost is the phone's own: what was typed after it stays", async () => {
  for (let left = 0; left < 5; left++) {
    // Replaces the shared user, because a set-up can be tried only once for each account; the new
    // phone then belongs to this one.
    user = await backend.newUser();
    const phone = await newPhone();
    phone.update({ onboarded: true, services: [corte] });
    Object.assign(phone.device.network, { left, then: 'reply lost' });
    await cutOff(phone.sync());
    phone.device.network.left = Infinity;

    now += 1000;
    const restarted = await open(phone.device);
    restarted.saveService(barba);
    await restarted.sync();
    // If the phone took its own set-up for that of another, the service typed after the restart
    // would be dropped.
    expect(restarted.profile().services).toMatchObject([corte, barba]);
  }
});

test('what is typed while the backend answers is kept and sent', async () => {
  const [a, b] = await twoPhones();
  b.update({ city: 'Recife' });
  await b.sync();
  // Not awaited, so that the next update falls into the time when the sync is still under way.
  const answering = a.sync();
  now += 1000;
  a.update({ name: 'Studio A' });
  await answering;
  expect(a.profile().name).toBe('Studio A');
  // The change came too late to count on the running sync, so it takes another one to send it.
  await a.sync();
  await b.sync();
  expect(b.profile().name).toBe('Studio A');
});

test.each([
  ['never set', undefined, DEFAULT_HOURS],
  ['closed all week', {}, {}],
])('hours %s mean the same on every phone and to the backend', async (_name, hours, meant) => {
  const [a, b] = await twoPhones();
  // An empty week is truthy and gets passed on, while undefined leaves the field out. That keeps
  // "closed" apart from "never set".
  a.update({ booking: { enabled: true, ...(hours && { hours }) } });
  await a.sync();
  await b.sync();
  expect(bookingOf(b.profile()).hours).toEqual(meant);
  // The backend works out the hours by a function of its own, which must agree with what the
  // phones show.
  const [row] = await backend.db.query<{ hours: unknown }>(
    'select private.working_hours(p) as hours from public.profiles p where user_id = $1::uuid',
    [user.id],
  );
  expect(row?.hours).toEqual(meant);
});

test('who has clients in the backend is not asked to set up the business again', async () => {
  const phone = await newPhone();
  await phone.sync();
  expect(phone.profile().onboarded).toBe(false);
  // Goes past the phones, so the backend has a client while no phone has finished the set-up.
  await user.client.from('clients').insert({ id: 'bia', name: 'Bia', updated_at: 1 }).throwOnError();
  expect(await phone.sync()).toBe(1);
  await phone.sync();
  const other = await newPhone();
  await other.sync();
  expect(other.profile().onboarded).toBe(true);
});

test('a set-up finished offline stays finished, whatever another phone typed in its own meanwhile', async () => {
  const [a, b] = [await newPhone(), await newPhone()];
  a.update({ onboarded: true, name: 'Studio Ana' });
  now += 1000;
  b.update({ profession: 'Manicure' });
  // The unfinished profile reaches the backend first and with the later time; even so it must not
  // undo the finished set-up.
  await b.sync();
  await a.sync();
  expect(a.profile().onboarded).toBe(true);
  await a.sync();
  await b.sync();
  expect(b.profile()).toEqual(a.profile());
});

test('sent within its limits', () => {
  const form = { id: 'f', title: 'Ficha', fields: [], signature: false };
  // Needs no backend: converting to a row is what trims the values. Here 75 percent becomes 60,
  // 2.6 visits become 3, 25 forms become 20, and the short colour and the blank policy become
  // null.
  const row = BUSINESS.toRow({
    id: 'profile',
    createdAt: 1,
    updatedAt: 1,
    brandColor: '#ABC',
    forms: Array.from({ length: 25 }, () => form),
    busyHidePct: 75,
    depositWaiveVisits: 2.6,
    policyText: '  ',
  });
  expect(row).toMatchObject({
    brand_color: null,
    busy_hide_pct: 60,
    deposit_waive_visits: 3,
    cancel_policy: null,
  });
  expect((row as { forms: unknown[] }).forms).toHaveLength(20);
});

test('a new account is known ahead of its first sync, unless nothing answers or its business runs already', async () => {
  const a = await newPhone();
  a.device.network.left = 0;
  // Without an answer the account must not count as known, and the caller gets to see the failure.
  await expect(a.store.ask(a.device.client)).rejects.toThrow();
  expect(a.store.state().known).toBe(false);
  a.device.network.left = Infinity;
  await a.store.ask(a.device.client);
  expect(a.store.state().known).toBe(true);

  a.update({ onboarded: true });
  await a.sync();
  const b = await newPhone();
  await b.store.ask(b.device.client);
  // For a running business the question brings the finished set-up along, but the phone is not yet
  // known: it still needs its first sync.
  expect(b.store.state()).toMatchObject({ known: false, profile: { onboarded: true } });
});

test('the business keeps its time zone on a trip, until it moves; a wrong one is put right at home', async () => {
  const zone = jest.spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions');
  // Stands in for the time zone of the device. The spy sits on the prototype, so every formatter
  // asked meanwhile reports this zone.
  const at = (timeZone: string) => zone.mockReturnValue({ timeZone } as Intl.ResolvedDateTimeFormatOptions);
  try {
    const phone = await newPhone();
    at('America/Sao_Paulo');
    phone.update({ onboarded: true });
    at('America/Manaus');
    phone.update({ name: 'Ana' });
    expect(phone.profile().timezone).toBe('America/Sao_Paulo');
    // Changing the city is what moves the business: only now does it take over the zone the device
    // is in.
    phone.update({ city: 'Manaus' });
    at('Europe/Lisbon');
    phone.update({ city: 'Manaus, AM' });
    expect(phone.profile().timezone).toBe('America/Manaus');
    // Plants a wrong zone without touching the city; reopening the app in Manaus then has to
    // correct it.
    await phone.derive(() => ({ timezone: 'Europe/Lisbon' }));
    at('America/Manaus');
    expect((await open(phone.device)).profile().timezone).toBe('America/Manaus');
  } finally {
    // Restored even if a check fails, as later tests would otherwise run in the made-up zone.
    zone.mockRestore();
  }
});
