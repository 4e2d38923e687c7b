/*
 * Sends the public booking calls to a running backend and compares what the client is told with
 * what the professional's records then hold. One backend serves all tests here, so a test opens a
 * business of its own to keep its visits, clients and hourly counts apart from the rest. Clients
 * act through devices without a session and get back to a visit by its token, while the
 * professional edits rows through a signed-in client. Many tests are a chain in which a later step
 * relies on the visits, edits and settings left by the earlier ones. Case files and helpers of the
 * app supply the expected values for money, coupons, phone numbers and ids, which ties the SQL to
 * the app's own reckoning.
 */
import { setTimeout } from 'node:timers/promises';

import familyCases from '../../lib/clientes/clientWith.cases.json';
import depositCases from '../../lib/cobrancas/deposit.cases.json';
import idCases from '../../lib/data/stableUuid.cases.json';
import centCases from '../../lib/format/cents.cases.json';
import { addDays } from '../../lib/format/dates';
import { phoneKey } from '../../lib/format/e164';
import couponCases from '../../lib/perfil/coupon.cases.json';
import type { BookingResult } from '../../lib/publico/answers';

import { startBackend, type TestBackend } from './backend';
import { call, openBusiness, type Business } from './business';

/** A page sends one of its own with each booking. */
const KEY = { p_key: 'k7'.repeat(16) };
/**
 * Spread into a business's settings wherever a deposit is to be asked: without these fields a
 * business with a fixed deposit of 20 still asks for 0.
 */
const PIX = { pix_key: 'a@b.c', pix_name: 'ANA', pix_city: 'ITU' };

/**
 * Set in `beforeAll`, so it may be used inside tests, hooks and helpers they call, but not
 * directly in the body of a `describe`, which runs earlier.
 */
let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

/** Sends the form as the page does; tomorrow at 10:00 unless told otherwise. */
async function request(
  business: Business,
  fields: object = {},
  client = backend.client(),
): Promise<BookingResult> {
  // The day is taken from the business's agenda and not from this machine's clock, so that
  // "tomorrow" holds near midnight and in other time zones. The agenda is null where online
  // booking is off, so this helper can't be used for such a business.
  const { today } = (await business.ask('get_public_agenda'))!;
  // `fields` comes last and so replaces a default or adds a parameter, such as `p_key`, `p_price`,
  // `p_accept` or `p_ref`, that is otherwise not sent. The default phone is the same on each call:
  // repeated requests to one business count as one person's, also towards the limit of five an
  // hour.
  return call(client, 'request_booking', {
    p_slug: business.slug,
    p_service: 'corte',
    p_date: addDays(today, 1),
    p_time: '10:00',
    p_note: null,
    p_coupon: null,
    p_name: 'Zeca Lima',
    p_phone: '(71) 99999-1234',
    p_member: null,
    ...fields,
  });
}

/**
 * A device without a session asks, so the token alone opens the visit. The `!` merely quiets the
 * type checker; tests that expect null use `call` directly.
 */
const booking = async (token: string) => (await call(backend.client(), 'get_booking', { p_token: token }))!;
const respond = (token: string, p_action: string, p_message: string | null = null) =>
  call(backend.client(), 'respond_booking', { p_token: token, p_action, p_message });

/** What the professional's devices have. */
const visits = async ({ client }: Business) =>
  (await client.from('appointments').select('*').order('created_at').throwOnError()).data!;

/** The professional changes a record on a device. */
const edit = ({ client }: Business, table: string, which: Record<string, unknown>, fields: object) =>
  client
    .from(table)
    .update({ updated_at: Date.now() + 1000, ...fields })
    .match(which)
    .throwOnError();

describe('a request', () => {
  // From one address they would queue for its count, whatever the database does.
  test('twelve at once for one time, each from an address of their own, make one visit', async () => {
    const business = await openBusiness(backend);
    // The numbers 10 to 21 serve twice, as the end of the phone and of the address: the first
    // request comes from (71) 99999-1010 at 127.0.0.10. With different phones, neither the hourly
    // limit nor the refusal of a second request by the same person can be what stops them.
    const twelve = Array.from({ length: 12 }, (_, index) => 10 + index);
    // Nobody is written down until all have looked whether the time is free.
    const answers = await backend.db.transaction(async (tx) => {
      // Share mode lets others read the table but makes their writes wait until this transaction
      // ends. The requests can therefore check the time, and then stop where they would write the
      // client.
      await tx.exec('lock table public.clients in share mode');
      const sent = twelve.map((one) =>
        request(business, { p_phone: `(71) 99999-10${one}` }, backend.client(`127.0.0.${one}`)),
      );
      // Gives the twelve requests time to reach the lock. If it were released too soon, they might
      // run one after another and the test would pass without a race.
      await setTimeout(500);
      // The promise is wrapped in an object on purpose. Returned bare, it would be awaited before
      // the transaction commits, while the requests wait for that commit to release the lock, and
      // neither would ever finish.
      return { all: Promise.allSettled(sent) };
    });
    const refused = (await answers.all).filter((answer) => answer.status === 'rejected');
    expect(refused.map(({ reason }) => reason.message)).toEqual(Array(11).fill('horário indisponível'));
    expect(await visits(business)).toHaveLength(1);
  });

  test('sent again after a lost reply gets the first answer, and nobody else does', async () => {
    const business = await openBusiness(backend);
    // `KEY` is 32 characters long. The same key brings back the whole first answer, token
    // included, even though the second call leaves out the price and writes the phone differently.
    const first = await request(business, { ...KEY, p_price: 100 });
    expect(await request(business, { ...KEY, p_phone: '+55 71 99999-1234' })).toEqual(first);
    // Without the key, or with another one of 31 characters, the same phone and name learn that
    // they already have this time, but are not given the token.
    for (const other of [{}, { p_key: 'x'.repeat(31) }]) {
      await expect(request(business, other)).rejects.toThrow('já tem esse horário');
    }
    // Under another name the refusal is the general one, so knowing a phone number doesn't reveal
    // that its owner has booked.
    await expect(request(business, { p_name: 'Outra' })).rejects.toThrow('horário indisponível');

    // Cancelling frees the time. The next request makes a new visit with a new token, and the
    // cancelled one stays as a row, hence two visits.
    await respond(first.token, 'cancelado');
    const second = await request(business);
    expect(second.token).not.toBe(first.token);
    expect(await visits(business)).toHaveLength(2);
  });

  test('under the number of a family is that of who has the name', async () => {
    const business = await openBusiness(backend);
    // The id equals the name, so `found` in the case file can be compared with `client_id`.
    // `created_at` is the place in the list, 0 to 2, and the rows are inserted in reverse so that
    // insertion order and age disagree.
    const family = ['Maria Souza', 'Ana Souza', 'Ána Lima'].map((name, created_at) => ({
      ...{ id: name, name, phone: '5571999991234' },
      ...{ created_at, updated_at: 1 },
    }));
    await business.client.from('clients').insert(family.reverse()).throwOnError();
    // Case 0 books 10:00, case 1 books 11:00 and so on. All use the default phone, so the case
    // file can hold at most five entries before the hourly limit refuses one. They are sent one by
    // one because `visits` sorts by creation and the comparison goes by position.
    for (const [place, { typed: p_name }] of familyCases.entries())
      await request(business, { p_name, p_time: `1${place}:00` });
    expect((await visits(business)).map(({ client_id }) => client_id)).toEqual(
      familyCases.map(({ found }) => found),
    );
  });

  describe('is refused', () => {
    // One business is enough for all the cases, because a refused request must leave no visit
    // behind, and each case checks that.
    let business: Business;
    beforeAll(async () => {
      business = await openBusiness(backend, { cancel_policy: 'Avise antes.' });
    });

    // Each row has a part of the expected message and the field that causes it. The service costs
    // 100, so a page that showed 99.99 is told that the price rose. The phone with thirty spaces
    // has the digits of a valid number and is refused all the same.
    test.each([
      ['horário indisponível', { p_time: '10:07' }],
      ['horário indisponível', { p_date: '2020-01-01' }],
      ['o preço subiu', { p_price: 99.99 }],
      ['telefone', { p_phone: '99999-1234' }],
      ['telefone', { p_phone: `(71)${' '.repeat(30)}99999-1234` }],
      ['cupom', { p_coupon: 'NADA' }],
      ['nome', { p_name: ' Z ' }],
      ['profissional indisp', { p_member: 'ninguem' }],
      ['política', { p_accept: false }],
      ['agenda indisponível', { p_service: 'barba' }],
    ])('%s: %j', async (words, fields) => {
      // The policy is accepted by default, so that its refusal can't hide the one under test; the
      // row with `p_accept: false` overrides this.
      await expect(request(business, { p_accept: true, ...fields })).rejects.toThrow(words);
      expect(await visits(business)).toEqual([]);
    });

    // Has to stay last in this group: it switches booking off for the shared business, after which
    // `request` would find no agenda to take a date from. That is also why the form is written out
    // here with a fixed date.
    test('where online booking is off', async () => {
      await business.set({ booking_enabled: false });
      expect(await business.ask('get_public_agenda')).toBeNull();
      const form = { p_service: 'corte', p_date: '2027-03-08', p_time: '10:00', p_name: 'Zeca', p_phone: '' };
      await expect(business.ask('request_booking', form)).rejects.toThrow('agenda indisponível');
    });
  });

  test('is the sixth from one phone within an hour', async () => {
    const business = await openBusiness(backend);
    // Five different hours, so that the sixth is refused for the count and not for a clash. The
    // last request takes the same 15:00 from another phone, which shows that the time was free and
    // that the limit goes by phone.
    for (const hour of [10, 11, 12, 13, 14]) await request(business, { p_time: `${hour}:00` });
    await expect(request(business, { p_time: '15:00' })).rejects.toThrow('muitos pedidos');
    await request(business, { p_time: '15:00', p_phone: '(71) 99999-5678' });
  });

  test('reaches the professional whole, and as a client of theirs', async () => {
    const business = await openBusiness(backend, { cancel_policy: 'Avise antes.' });
    const { client } = business;
    // The stored number lacks the extra 9 of the one typed, (71) 99999-1234, and the names differ
    // too. The visit must still go to this client instead of creating a second one.
    const marina = { id: 'marina', name: 'Marina Duarte', phone: '71 9999-1234', updated_at: 1 };
    await client.from('clients').insert(marina).throwOnError();
    const { token, ...rest } = await request(business, { p_accept: true, p_note: ' Franja ' });
    // An exact comparison: apart from the token, the answer tells the client nothing but the
    // status and the deposit.
    expect(rest).toEqual({ status: 'pendente', deposit: 0 });
    // A request waiting for approval is stored as "Agendado" with `pending_approval` set, so a
    // status alone doesn't show that it was accepted. The note loses its outer spaces.
    expect(await visits(business)).toMatchObject([
      {
        client_id: 'marina',
        service: 'Corte',
        time: '10:00',
        value: 100,
        duration_min: 60,
        status: 'Agendado',
        pending_approval: true,
        source: 'online',
        client_note: 'Franja',
        accepted_policy_at: expect.any(String),
      },
    ]);
    // Whoever types a number does not learn whose it is.
    expect(await booking(token)).toMatchObject({ client_first_name: 'Zeca', pending: true });
  });

  test('is confirmed at once where the professional wants that, but not before a deposit', async () => {
    const business = await openBusiness(backend, { booking_auto_confirm: true, ...PIX });
    expect(await request(business)).toMatchObject({ status: 'confirmado', deposit: 0 });
    // Automatic confirmation is still on; the deposit of 20 alone makes the second request wait.
    await business.set({ deposit_type: 'fixed', deposit_value: 20 });
    expect(await request(business, { p_time: '12:00' })).toMatchObject({ status: 'pendente', deposit: 20 });
  });
});

describe('prices', () => {
  test('a coupon, the deposit of what is left, and the rest', async () => {
    const business = await openBusiness(backend, {
      ...PIX,
      deposit_type: 'percent',
      deposit_value: 30,
      coupons: [{ code: 'VOLTA', kind: 'value', amount: 20, until: null }],
    });
    // Typed in small letters, the code still matches "VOLTA": 100 less 20 leaves 80.
    const coupon = await business.ask('check_coupon', { p_service: 'corte', p_code: 'volta' });
    expect(coupon).toEqual({ ok: true, discount: 20, price: 80 });
    // A text of megabytes would keep the database busy for half a minute: only its beginning is read.
    for (const p_code of ['X', `${'-'.repeat(100)}VOLTA`]) {
      expect(await business.ask('check_coupon', { p_service: 'corte', p_code })).toEqual({ ok: false });
    }

    const { token, deposit } = await request(business, { p_coupon: 'VOLTA' });
    // 30% of the reduced price: 80 × 0.30 = 24, where the full price would give 30.
    expect(deposit).toBe(24);
    await call(backend.client(), 'report_deposit', { p_token: token });
    expect(await booking(token)).toMatchObject({
      deposit: { status: 'informado', amount: 24 },
      pending: true,
    });
    // A reported deposit is merely the client's word. Until the professional accepts it, the
    // client can't confirm the visit.
    await expect(respond(token, 'confirmado')).rejects.toThrow('aguardando');

    await edit(
      business,
      'appointments',
      { confirm_token: token },
      { deposit_status: 'pago', status: 'Confirmado', pending_approval: false },
    );
    // With the deposit paid, the Pix asks for the rest: 80 − 24 = 56.
    expect(await booking(token)).toMatchObject({
      deposit: { status: 'pago' },
      pix: { amount: 56 },
      value: 80,
    });
    // A further part of 20 comes off as well: 80 − 24 − 20 = 36.
    const parts = [{ id: 'pix', on: '2027-03-05', amount: 20 }];
    await edit(business, 'appointments', { confirm_token: token }, { parts });
    expect(await booking(token)).toMatchObject({ due: 36, pix: { amount: 36 } });
    // Who missed a visit owes a fee or nothing.
    await edit(business, 'appointments', { confirm_token: token }, { status: 'No-show' });
    expect(await booking(token)).toMatchObject({ pix: { amount: 0 } });
    // The fee takes the place of the visit's value, and since it is marked as paid, nothing is
    // due.
    const fee = { value: 40, noshow_fee: 40, payment: 'Pago' };
    await edit(business, 'appointments', { confirm_token: token }, fee);
    expect(await booking(token)).toMatchObject({ ...fee, due: 0 });
  });

  test('no deposit for regulars, for trusted clients, and where no Pix is received', async () => {
    const business = await openBusiness(backend, { deposit_type: 'fixed', deposit_value: 20 });
    // Five calls follow, exactly as many as one phone may make in an hour; a further step here
    // would need another phone.
    const depositAt = async (p_time: string) => (await request(business, { p_time })).deposit;
    expect(await depositAt('10:00')).toBe(0);
    await business.set({ ...PIX, deposit_waive_visits: 1 });
    // One visit is enough to waive the deposit, but the one at 10:00 has not taken place yet. Once
    // it is "Realizado" it counts, and once deleted it no longer does.
    expect(await depositAt('11:00')).toBe(20);
    await edit(business, 'appointments', { time: '10:00' }, { status: 'Realizado' });
    expect(await depositAt('12:00')).toBe(0);
    await edit(business, 'appointments', { time: '10:00' }, { deleted: true });
    expect(await depositAt('13:00')).toBe(20);
    // The mark on the client waives the deposit by itself, with no completed visit left to count.
    await edit(business, 'clients', { name: 'Zeca Lima' }, { deposit_waived: true });
    expect(await depositAt('14:00')).toBe(0);
  });

  test('no deposit where a package pays, and no Pix for a request but its deposit', async () => {
    const business = await openBusiness(backend, {
      ...PIX,
      deposit_type: 'fixed',
      deposit_value: 20,
      booking_auto_confirm: true,
    });
    const first = await request(business);
    // Nothing has been paid yet, so the Pix is for the full price of 100.
    expect(await booking(first.token)).toMatchObject({ pix: { amount: 100 }, paid_ahead: null });
    // The first request created the client, whose id the package needs.
    const [{ client_id }] = await visits(business);
    // It pays for the first visit, and for one more.
    await business.client
      .from('packages')
      .insert({ id: 'p', client_id, name: 'Corte', sessions_total: 2, created_at: 1, updated_at: 1 })
      .throwOnError();
    const covered = await request(business, { p_time: '12:00' });
    expect(covered).toMatchObject({ status: 'confirmado', deposit: 0 });
    expect(await booking(covered.token)).toMatchObject({
      ...{ deposit: null, due: 0 },
      paid_ahead: { by: 'package', includes: 'Corte' },
    });
    // Both sessions are taken by the visits at 10:00 and 12:00, so the third request is asked for
    // the deposit again and has to wait in spite of automatic confirmation.
    expect(await request(business, { p_time: '14:00' })).toMatchObject({ status: 'pendente', deposit: 20 });

    await business.set({ deposit_type: 'none', booking_auto_confirm: false });
    const { token } = await request(business, { p_time: '16:00' });
    // The price is due, but no Pix is offered while the professional has yet to accept and there
    // is no deposit to pay.
    expect(await booking(token)).toMatchObject({ pending: true, due: 100, pix: null });
  });

  test('a deposit that was let go for a package is looked for when its client has paid it all the same', async () => {
    const business = await openBusiness(backend, { ...PIX, deposit_type: 'fixed', deposit_value: 20 });
    const { token } = await request(business);
    // Clears the status and accepts the visit, but leaves the amount of the deposit in the row.
    // That is how the report below can bring it back as 20.
    await edit(
      business,
      'appointments',
      { source: 'online' },
      { deposit_status: null, pending_approval: false },
    );
    expect(await booking(token)).toMatchObject({ deposit: null });
    expect(await call(backend.client(), 'report_deposit', { p_token: token })).toMatchObject({
      deposit: { status: 'informado', amount: 20 },
    });
    // The report makes the visit wait for the professional again, although `pending_approval` had
    // been cleared.
    await expect(respond(token, 'confirmado')).rejects.toThrow('aguardando');
    // Five seconds ahead, and nine for the card below, where `edit` uses one by default: each
    // change is thus later than the edit before it.
    await edit(
      business,
      'appointments',
      { source: 'online' },
      { payment: 'Pago', updated_at: Date.now() + 5000 },
    );
    expect(await respond(token, 'confirmado')).toMatchObject({ status: 'Confirmado', received: 100 });
    // Cancelling doesn't erase the payment: the client still sees that 100 was received.
    expect(await respond(token, 'cancelado')).toMatchObject({ received: 100 });
    // The gift card covers the whole 100, so none of it counts as money received for this visit.
    const card = { gift_card_id: 'g', gift_amount: 100, updated_at: Date.now() + 9000 };
    await edit(business, 'appointments', { source: 'online' }, card);
    expect(await booking(token)).toMatchObject({ received: 0 });
  });

  test('a visit that was bought on credit at the till has brought nothing until that sale is paid', async () => {
    const business = await openBusiness(backend);
    const { token } = await request(business);
    // The id of the part, `venda:s`, points to the sale `s`. The visit is marked as paid and owes
    // nothing, yet `received` follows the sale: 0 while that is unpaid, 100 afterwards.
    const parts = [{ id: 'venda:s', on: '2027-03-08', amount: 100 }];
    await edit(business, 'appointments', { source: 'online' }, { payment: 'Pago', parts });
    await business.client.from('sales').insert({ id: 's', paid: false, updated_at: 1 }).throwOnError();
    expect(await booking(token)).toMatchObject({ received: 0, due: 0 });
    await edit(business, 'sales', { id: 's' }, { paid: true });
    expect(await booking(token)).toMatchObject({ received: 100 });
  });

  test('a coupon that was made for one client counts once, one of the business always', async () => {
    // Both coupons have the same kind and amount, so the form of the code is all that can tell the
    // personal one from the shared one.
    const [own, shared] = ['NIVERA1B2', 'NIVER2027'];
    const coupons = [own, shared].map((code) => ({ code, kind: 'value', amount: 10 }));
    const business = await openBusiness(backend, { coupons });
    const at = (p_time: string, p_coupon: string) => request(business, { p_time, p_coupon });
    // Small letters and a space in the middle must not matter: this is `NIVERA1B2` as somebody
    // might type it.
    const check = () => business.ask('check_coupon', { p_service: 'corte', p_code: 'niver a1b2' });
    await at('08:00', shared);
    await at('09:00', shared);
    const { token } = await at('10:00', own);
    expect(await check()).toEqual({ ok: false });
    await expect(at('11:00', own)).rejects.toThrow('cupom');
    // Cancelling the visit gives the code back, so it can be used once more at 11:00.
    await respond(token, 'cancelado');
    expect(await check()).toMatchObject({ ok: true });
    await at('11:00', own);
    expect(await check()).toEqual({ ok: false });
    // A package that pays for the visit leaves the code to the client.
    const [{ client_id }] = await visits(business);
    // Four sessions are more than the three visits still standing, at 08:00, 09:00 and 11:00. The
    // one with the personal code is therefore covered, and the code is free again.
    await business.client
      .from('packages')
      .insert({ id: 'p', client_id, name: 'Corte', sessions_total: 4, created_at: 1, updated_at: 1 })
      .throwOnError();
    expect(await check()).toMatchObject({ ok: true });
  });

  test('the first booking by a friend’s link is cheaper, and remembers the friend', async () => {
    const business = await openBusiness(backend, {
      referral: { enabled: true, friend_kind: 'percent', friend_amount: 10 },
    });
    const marina = { id: 'marina', name: 'Marina', phone: '(71) 98888-1234', referral_code: 'MARINA1' };
    await business.client
      .from('clients')
      .insert({ ...marina, updated_at: 1 })
      .throwOnError();
    expect(await business.ask('get_public_agenda')).toMatchObject({
      referral: { kind: 'percent', amount: 10 },
    });
    // The cancelled visit doesn't use up the friend's discount. The values are thus 90 for it, 90
    // for the next and 100 for the third, while the client keeps `marina` as the one who referred
    // them.
    const wrong = await request(business, { p_ref: 'MARINA1' });
    await respond(wrong.token, 'cancelado');
    await request(business, { p_ref: 'MARINA1', p_time: '11:00' });
    await request(business, { p_ref: 'MARINA1', p_time: '12:00' });
    expect((await visits(business)).map(({ value }) => value)).toEqual([90, 90, 100]);
    const { data } = await business.client
      .from('clients')
      .select('referred_by, source')
      .eq('name', 'Zeca Lima');
    expect(data).toEqual([{ referred_by: 'marina', source: 'booking' }]);
  });

  test('phone numbers and ids are reckoned as in the app', async () => {
    // The expression is placed in the query and its parameters are bound. The cast to text brings
    // numbers back as strings and leaves null as null, so one helper serves numbers, keys and ids.
    const value = async (sql: string, ...params: unknown[]) =>
      (await backend.db.query<{ value: string | null }>(`select (${sql})::text as value`, params))[0]!.value;
    for (const { amount, percent, cents } of centCases) {
      const part = await value('private.percent_of($1::numeric, $2::numeric)', amount, percent);
      // Rounding removes the error of binary fractions: 0.29 × 100 gives 28.999999999999996, not
      // 29.
      expect(Math.round(Number(part) * 100)).toBe(cents);
    }
    for (const { type, value: given, price, deposit } of depositCases) {
      const asked = await value('private.deposit_for($1, $2::numeric, $3::numeric)', type, given, price);
      expect(Number(asked)).toBe(deposit);
    }
    // `coupon` is what remains of the case once the typed code, the price and the expected
    // discount are taken out. The day in the query is fixed, so that a coupon's last day gives the
    // same result whenever the tests run.
    for (const { typed, price, discount, ...coupon } of couponCases) {
      const coupons = JSON.stringify([{ code: 'BEMVINDA10', ...coupon }]);
      const off = await value(
        `private.coupon_discount($1::jsonb, $2, $3::numeric, '2027-03-08')`,
        coupons,
        typed,
        price,
      );
      // Null has to stay null, for a code that doesn't apply. `Number(null)` would make it 0 and
      // hide the difference from a discount of nothing.
      expect(off && Number(off)).toBe(discount);
    }
    // The escapes are invisible marks of text direction around the number. Both lists go through
    // the same loop, which takes its expected key from `phoneKey`: a change to that function has
    // to be made in the SQL too.
    const numbers = [
      '+55 71 98888-1234',
      '(71) 8888-1234',
      '0 15 71 98888 1234',
      '071 99999-1234',
      '+55 (071) 99999-1234',
      '\u202a+55 71 99999-1234\u202c',
      '8888-1234',
    ];
    const others = [
      '001 305 555 1234',
      '+1 305 555 1234',
      '\u202a+1 305 555 1234\u202c',
      '0055 71 3333-1234',
      '(55) 3333-1234',
      '(71) 33333-1234',
    ];
    for (const written of [...numbers, ...others, '5571999991234', '', 'sem']) {
      expect(await value('private.phone_key($1)', written)).toBe(phoneKey(written));
    }
    for (const { text, id } of idCases) expect(await value('private.stable_uuid($1)', text)).toBe(id);
  });
});

describe('the link to a visit', () => {
  /** A visit that the professional made, beginning so many minutes from now. */
  async function visitIn(minutes: number, business: Business, fields: object = {}): Promise<string> {
    // The database's clock sets the start, in the local time of Bahia. Seconds are cut off, so the
    // visit begins up to a minute earlier than asked: 60 means between 59 and 60 minutes from now.
    const [at] = await backend.db.query(
      `select to_char(start, 'YYYY-MM-DD') as date, to_char(start, 'HH24:MI') as time
         from (select private.local_time('America/Bahia') + make_interval(mins => $1::int)) clock (start)`,
      [minutes],
    );
    // The database supplies the token, which is why it is read back from the insert. The id is
    // fixed, so a business can have one such visit.
    const { data } = await business.client
      .from('appointments')
      .insert({ id: 'visit', service: 'Corte', value: 100, updated_at: 1, ...at, ...fields })
      .select('confirm_token')
      .single()
      .throwOnError();
    return data.confirm_token;
  }

  test('an answer reaches the professional and leaves their own edits alone', async () => {
    const business = await openBusiness(backend);
    const token = await visitIn(60, business);
    expect(await respond(token, 'confirmado')).toMatchObject({ status: 'Confirmado' });
    expect(await respond(token, 'remarcar', ' Sexta? ')).toMatchObject({ client_response: 'remarcar' });
    // The row began with `updated_at` 1, and the two answers raised it by one each, to 3. An
    // answer doesn't take the current time, so an edit stamped by a device's clock stays the newer
    // one. Asking for another time also takes the status back from "Confirmado" to "Agendado".
    expect(await visits(business)).toMatchObject([
      { status: 'Agendado', client_response: 'remarcar', client_message: 'Sexta?', updated_at: 3 },
    ]);
    expect(await respond(token, 'cancelado')).toMatchObject({ status: 'Cancelado', pix: null });
    // The reply was lost: the same answer again is no failure, another one is.
    expect(await respond(token, 'cancelado')).toMatchObject({ status: 'Cancelado' });
    await expect(respond(token, 'confirmado')).rejects.toThrow('cancelado');
  });

  test('a client does not accept their own request', async () => {
    const business = await openBusiness(backend);
    const { token } = await request(business);
    await expect(respond(token, 'confirmado')).rejects.toThrow('aguardando');
    // The professional accepts by clearing `pending_approval`; after that the same answer from the
    // client goes through.
    await edit(
      business,
      'appointments',
      { confirm_token: token },
      { pending_approval: false, status: 'Confirmado' },
    );
    expect(await respond(token, 'confirmado')).toMatchObject({
      pending: false,
      client_response: 'confirmado',
    });
  });

  test('cancels only until the limit', async () => {
    const business = await openBusiness(backend, { cancel_hours: 24, contact_phone: '(71) 3333-1234' });
    // Twenty hours ahead: too late for a limit of 24 hours, early enough for one of 12. The new
    // limit applies at once to a visit that already exists.
    const token = await visitIn(20 * 60, business);
    const limit = { can_cancel: false, cancel_hours: 24, contact: '(71) 3333-1234' };
    expect(await booking(token)).toMatchObject(limit);
    await expect(respond(token, 'cancelado')).rejects.toThrow('fora do prazo');
    await business.set({ cancel_hours: 12 });
    expect(await respond(token, 'cancelado')).toMatchObject({ status: 'Cancelado' });
  });

  // A visit lasts 60 minutes unless it says otherwise. Begun 5 minutes ago it is still running;
  // begun 61 minutes ago it is over, but with a duration of 90 it has about 29 minutes left. One
  // that is "Realizado" has run out even before its start.
  test.each<[number, { duration_min?: number; status?: string }, boolean]>([
    [-5, {}, false],
    [-61, {}, true],
    [-61, { duration_min: 90 }, false],
    [60, { status: 'Realizado' }, true],
  ])('%s minutes from its start, %j, it has run out: %s', async (minutes, fields, expired) => {
    const business = await openBusiness(backend);
    const video_url = 'https://meet.jit.si/Velmora-abc';
    const token = await visitIn(minutes, business, {
      ...fields,
      video_url,
      deposit: 10,
      deposit_status: 'pendente',
    });
    expect(await booking(token)).toMatchObject({ expired, video_url, duration: fields.duration_min ?? 60 });
    const report = call(backend.client(), 'report_deposit', { p_token: token });
    // The report succeeds or fails along with the link: awaiting it directly fails the test if it
    // is refused while the visit still runs.
    await (expired ? expect(report).rejects.toThrow('expirado') : report);
  });

  test('leads nowhere for deleted visits and blocked accounts, and opens an example to try it', async () => {
    const business = await openBusiness(backend, { brand_color: '#10B981' });
    const token = await visitIn(60, business);
    // Reading, reporting a deposit and answering all give null for a closed link, not an error.
    // The answer is "remarcar", which leaves the visit open, so the three calls can be repeated at
    // each stage.
    const answers = async () => [
      await call(backend.client(), 'get_booking', { p_token: token }),
      await call(backend.client(), 'report_deposit', { p_token: token }),
      await respond(token, 'remarcar'),
    ];
    const show = (fields: object) => edit(business, 'appointments', { id: 'visit' }, fields);

    await show({ deleted: true });
    expect(await answers()).toEqual([null, null, null]);
    // Restores the visit before the block below, so that the nulls that follow can come from the
    // blocked account and not from the deletion. The colour is read here for the same reason.
    await show({ deleted: false, sample: true });
    expect(await answers()).not.toContain(null);
    expect(await business.ask('get_brand')).toBe('#10B981');

    await backend.db.query('insert into private.blocked_users values ($1::uuid)', [business.id]);
    expect(await answers()).toEqual([null, null, null]);
    expect([await business.ask('get_brand'), await business.ask('get_public_agenda')]).toEqual([null, null]);
  });
});

test('businesses of one name have addresses of their own, for good', async () => {
  // The first address is expected without a number, so no other test on this shared backend may
  // use this name before.
  const first = await openBusiness(backend, { name: 'Estúdio & Cia.' });
  const second = await openBusiness(backend, { name: 'Estúdio & Cia.' });
  expect(first.slug).toBe('estudio-cia');
  expect(second.slug).toMatch(/^estudio-cia-\d{4}$/);
  // A new name leaves the address as it was, so links already handed out keep working.
  await first.set({ name: 'Outro' });
  expect((await first.client.rpc('ensure_booking_slug')).data).toBe(first.slug);
  // A user who has not gone through `openBusiness` still gets an address, beginning with "agenda".
  const fresh = await backend.newUser();
  expect((await fresh.client.rpc('ensure_booking_slug')).data).toMatch(/^agenda/);
});
