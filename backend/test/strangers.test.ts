/*
 * Talks to a running backend over HTTP and checks which calls it counts as one caller's, and that
 * it keeps answering after extreme input. One backend serves all the tests here, so counts and
 * rows outlive the test that made them; tests that need a clean count open a business of their
 * own. Raw requests go through a helper that sets the address headers, while bookings and coupon
 * checks go through the business helper.
 */
import { addDays } from '../../lib/format/dates';

import { startBackend, type TestBackend } from './backend';
import { openBusiness } from './business';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

/** Calls a procedure as a stranger who claims to come from somewhere else. */
async function ask(name: string, args: object, from: string) {
  const headers = {
    apikey: backend.key,
    'content-type': 'application/json',
    'cf-connecting-ip': from,
    'x-forwarded-for': from,
  };
  const request = { method: 'POST', headers, body: JSON.stringify(args) };
  const answer = await fetch(`${backend.url}/rest/v1/rpc/${name}`, request);
  return { status: answer.status, body: await answer.json() };
}

test('callers are counted by address, business and action, also when they are refused', async () => {
  const [one, other] = [await openBusiness(backend), await openBusiness(backend)];
  // Both outcomes end in status 400 and differ only in the message. The refusal is returned rather
  // than raised, because an exception would roll back the row that records the try.
  await backend.db.exec(`
    create function public.guess(owner uuid, purpose text) returns jsonb
    language plpgsql security definer as $$
    begin
      if private.too_many_tries(owner, purpose, 2) then return private.refusal('muitas tentativas'); end if;
      return private.refusal('errado');
    end $$;
    grant execute on function public.guess to anon`);
  const guess = async (owner: string | null, purpose: string, from = '1.2.3.4') => {
    const { status, body } = await ask('guess', { owner, purpose }, from);
    expect(status).toBe(400);
    return body.message;
  };

  // Three claimed addresses share one count: with a limit of 2 the third call is over it, so a new
  // header value buys no new tries. Another purpose or another owner starts afresh, and a null
  // owner has a count of its own.
  expect(await guess(one.id, 'a')).toBe('errado');
  expect(await guess(one.id, 'a', '1.2.3.5')).toBe('errado');
  expect(await guess(one.id, 'a', '1.2.3.6')).toBe('muitas tentativas');
  expect(await guess(one.id, 'b')).toBe('errado');
  expect(await guess(other.id, 'a')).toBe('errado');
  for (const words of ['errado', 'errado', 'muitas tentativas']) expect(await guess(null, 'a')).toBe(words);

  // Pushes each entry past the hour. The next try passes and leaves one row in the whole table, so
  // a call also clears expired entries of other owners and purposes.
  await backend.db.query(`update private.tries set since = since - interval '61 minutes'`);
  expect(await guess(one.id, 'a')).toBe('errado');
  expect(await backend.db.query('select * from private.tries')).toHaveLength(1);
});

// An IPv6 caller counts by its first 56 bits, so 8aff becomes 8a00 and the rest is dropped. IPv4
// counts in full.
test.each([
  ['2804:14c:65d1:8aff:1:2:3:4', '2804:14c:65d1:8a00::/56'],
  ['177.10.20.30', '177.10.20.30/32'],
])('%s counts as %s', async (from, address) => {
  // The setting is local to its transaction, so the query that reads it must run in the same one.
  const found = await backend.db.transaction(async (tx) => {
    await tx.query(`select set_config('request.headers', $1, true)`, [
      JSON.stringify({ 'cf-connecting-ip': from }),
    ]);
    return tx.query('select private.caller_address()::text as address');
  });
  expect(found).toEqual([{ address }]);
});

test('what is nested without end breaks nothing for others', async () => {
  const answers = { p_token: 'x', p_answers: JSON.parse('['.repeat(2000) + ']'.repeat(2000)) };
  expect((await ask('submit_intake', answers, '1.2.3.4')).status).toBeGreaterThanOrEqual(400);
  // The brackets balance, so the depth is what gets refused and not a typing error.
  const filter = `not.and=(${'not.and('.repeat(1000)}id.eq.1${')'.repeat(1000)})`;
  const headers = { apikey: backend.key };
  expect((await fetch(`${backend.url}/rest/v1/clients?${filter}`, { headers })).ok).toBe(false);
  const { client } = await backend.newUser();
  const notes = '['.repeat(3000) + ']'.repeat(3000);
  await client.from('clients').insert({ id: 'a', notes, updated_at: 1 }).throwOnError();
  for (const type of ['json', 'jsonb', 'jsonpath'])
    expect((await client.from('clients').select(`notes::${type}`)).error).not.toBeNull();
  expect(await ask('get_brand', { p_slug: 'x' }, '1.2.3.4')).toEqual({ status: 200, body: null });
});

describe('the agenda of a business', () => {
  const form = { p_service: 'corte', p_time: '10:00', p_phone: '(71) 99999-1234', p_coupon: null };

  test('gives the link of a fresh booking to nobody who tries one name after the other', async () => {
    const business = await openBusiness(backend);
    const { today } = (await business.ask('get_public_agenda'))!;
    const book = (p_name: string) =>
      business.ask('request_booking', { ...form, p_date: addDays(today, 1), p_name });
    await book('Zeca Lima');
    // The booking and 29 wrong names make 30 calls. The 31st is refused even with the right name.
    for (let tries = 1; tries < 30; tries++) {
      await expect(book(`Nome ${tries}`)).rejects.toThrow('horário indisponível');
    }
    await expect(book('Zeca Lima')).rejects.toThrow('muitos pedidos');
  });

  test('tells nobody its coupons who tries one code after the other', async () => {
    const business = await openBusiness(backend, { coupons: [{ code: 'VOLTA', kind: 'value', amount: 20 }] });
    const check = async (p_code: string) =>
      (await business.ask('check_coupon', { p_service: 'corte', p_code })).ok;
    expect(await check('VOLTA')).toBe(true);
    for (let tries = 1; tries < 30; tries++) expect(await check(`VOLTA${tries}`)).toBe(false);
    // Past the limit a valid code gets the same answer as a wrong one.
    expect(await check('VOLTA')).toBe(false);
  });

  test('answers at once for a service of a negative duration', async () => {
    const business = await openBusiness(backend);
    const service = { duration_min: -2_000_000_000, updated_at: Date.now() };
    await business.client.from('services').update(service).eq('id', 'corte').select().single().throwOnError();
    const { services, today } = (await business.ask('get_public_agenda'))!;
    // The negative duration is stored as sent, but the agenda reports 60 minutes and the slots end
    // at 22:30.
    expect(services).toMatchObject([{ duration: 60 }]);
    const times = await business.ask('get_public_slots', { p_service: 'corte', p_date: addDays(today, 1) });
    expect(times.at(-1)).toBe('22:30');
  });
});
