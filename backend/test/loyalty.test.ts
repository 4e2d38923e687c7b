/*
 * Runs the loyalty points against a real backend: what a client has earned, what a reward costs,
 * and who may see or spend the points through the link to a visit. openProgramme makes a fresh
 * business with one client for each use, so the tests share a backend but no points. The client's
 * side calls the two procedures without signing in, with the visit's token as its only proof,
 * while the professional's side writes to the tables as the signed-in business.
 */
import cases from '../../lib/clientes/points.cases.json';
import { addDays } from '../../lib/format/dates';

import { startBackend, type TestBackend } from './backend';
import { call, openBusiness, type Business } from './business';

/**
 * No perReal is given, and the tests below get 1 point for each real: 50 paid makes 50 points.
 */
const LOYALTY = { pointsEnabled: true, rewards: [{ name: 'Brinde', cost: 10 }] };

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

/** A business that gives points, and the link to a visit for which its client Marina has paid. */
async function openProgramme(
  paid = 50,
  loyalty: object = {},
): Promise<{ business: Business; token: string }> {
  const business = await openBusiness(backend, { loyalty: { ...LOYALTY, ...loyalty } });
  const marina = { id: 'marina', name: 'Marina', phone: '(71) 99999-1234', updated_at: 1 };
  await business.client.from('clients').insert(marina).throwOnError();
  // Both visits are done, paid and worth the same, but the one with a package_id earns nothing:
  // the balance starts at 50, not at 100.
  const visit = { client_id: 'marina', status: 'Realizado', payment: 'Pago', value: paid, updated_at: 1 };
  const { data } = await business.client
    .from('appointments')
    .insert([
      { ...visit, id: 'paid', package_id: null },
      { ...visit, id: 'by package', package_id: 'p1' },
    ])
    .select('confirm_token')
    .throwOnError();
  // The token is that of the first row, the visit without a package.
  return { business, token: data[0]!.confirm_token };
}

const points = (p_token: string) => call(backend.client(), 'get_loyalty_points', { p_token });
const redeem = (p_token: string, p_reward: string) =>
  call(backend.client(), 'redeem_loyalty_points', { p_token, p_reward });

// The cases come from a file beside the app's own code, so the procedure is held to the same
// numbers. Rewards go in as stored and have to come out as shown.
test('points and rewards are reckoned as in the app', async () => {
  for (const { paid, perReal, points: earned } of cases.earned) {
    const { token } = await openProgramme(paid, { perReal, rewards: cases.rewards.stored });
    expect(await points(token)).toMatchObject({ balance: earned, rewards: cases.rewards.shown });
  }
});

test('a reward costs its points until the professional gives them back', async () => {
  const { business, token } = await openProgramme();
  expect(await redeem(token, 'Brinde')).toMatchObject({ ok: true });
  // The same again: the answer got lost.
  expect(await redeem(token, 'Brinde')).toMatchObject({ ok: true });
  const asked = [{ reward: 'Brinde', status: 'pendente' }];
  // 50 earned less 10 for the reward. The repeated request took nothing more, and the list has to
  // hold exactly one redemption, since arrays are compared with their length.
  expect(await points(token)).toMatchObject({ balance: 40, perReal: 1, redemptions: asked });
  expect(await redeem(token, 'Viagem')).toEqual({ ok: false, error: 'recompensa' });

  const stranger = await backend.newUser();
  // The order matters: the stranger's update raises no error but reaches no row, which the 40 at
  // the start of the second round proves. Then the business cancels the redemption itself, and the
  // balance is back at 50.
  for (const { client } of [stranger, business]) {
    expect(await points(token)).toMatchObject({ balance: 40 });
    await client
      .from('loyalty_redemptions')
      .update({ status: 'cancelado', updated_at: new Date().toISOString() })
      .eq('client_id', 'marina')
      .throwOnError();
  }
  expect(await points(token)).toMatchObject({ balance: 50 });
  await business.set({ loyalty: { ...LOYALTY, pointsEnabled: false } });
  expect(await points(token)).toBeNull();
  expect(await redeem(token, 'Brinde')).toEqual({ ok: false, error: 'indisponivel' });
});

test('points are spent once, however many rewards are asked for at the same time', async () => {
  // With 50 points and a price of 30, the first redemption leaves 20, too few for a second. If two
  // requests read the balance before either wrote, more than one would succeed.
  const rewards = Array.from({ length: 10 }, (_, index) => ({ name: `Brinde ${index}`, cost: 30 }));
  const { token } = await openProgramme(50, { rewards });
  // Opens as many connections, so that the requests really meet.
  await Promise.all(rewards.map(() => points(token)));
  const answers = await Promise.all(rewards.map(({ name }) => redeem(token, name)));
  expect(answers.filter(({ ok }) => ok)).toHaveLength(1);
  expect(await points(token)).toMatchObject({ balance: 20, redemptions: [{}] });
});

test('five requests a day are enough', async () => {
  // Six rewards at 1 point are well within the 50 points, so what refuses the sixth request is the
  // limit and not the balance.
  const rewards = Array.from({ length: 6 }, (_, index) => ({ name: `Brinde ${index}`, cost: 1 }));
  const { token } = await openProgramme(50, { rewards });
  // Keeps 'Brinde 0' for the end: asking for one of these five again would count as a repeated
  // request and be answered with ok.
  for (const { name } of rewards.slice(1)) expect(await redeem(token, name)).toMatchObject({ ok: true });
  expect(await redeem(token, 'Brinde 0')).toEqual({ ok: false, error: 'limite' });
});

test('who books with the number of somebody else does not get at their points', async () => {
  const { business } = await openProgramme();
  const { today } = (await business.ask('get_public_agenda'))!;
  const book = async (p_time: string) => {
    // The same number as Marina's, written differently, so the booking is tied to her although the
    // name is another.
    const form = { p_service: 'corte', p_date: addDays(today, 1), p_name: 'Zeca', p_phone: '71 99999-1234' };
    return (await business.ask('request_booking', { ...form, p_time })).token;
  };

  const request = await book('10:00');
  expect(await points(request)).toBeNull();
  expect(await redeem(request, 'Brinde')).toEqual({ ok: false, error: 'indisponivel' });
  // Times ahead of the clock make each update newer than the booking and than the update before
  // it.
  const accepted = { status: 'Confirmado', pending_approval: false, updated_at: Date.now() + 1000 };
  const update = (fields: object) =>
    business.client.from('appointments').update(fields).eq('confirm_token', request).throwOnError();
  await update(accepted);
  expect(await points(request)).toBeNull();
  // The link opens the points only once the professional has marked the visit as done; being
  // accepted was not enough. The balance is Marina's 50, as this visit has not been paid.
  await update({ status: 'Realizado', updated_at: Date.now() + 2000 });
  expect(await points(request)).toMatchObject({ balance: 50 });

  const withdrawn = await book('12:00');
  await call(backend.client(), 'respond_booking', { p_token: withdrawn, p_action: 'cancelado' });
  expect(await points(withdrawn)).toBeNull();

  // From here on a booking is confirmed without the professional having looked at it, and that
  // must not open the points either.
  await business.set({ booking_auto_confirm: true });
  const unseen = await book('14:00');
  await call(backend.client(), 'respond_booking', { p_token: unseen, p_action: 'remarcar' });
  expect(await points(unseen)).toBeNull();
});
