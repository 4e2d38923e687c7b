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

  expect(await guess(one.id, 'a')).toBe('errado');
  expect(await guess(one.id, 'a', '1.2.3.5')).toBe('errado');
  expect(await guess(one.id, 'a', '1.2.3.6')).toBe('muitas tentativas');
  expect(await guess(one.id, 'b')).toBe('errado');
  expect(await guess(other.id, 'a')).toBe('errado');
  for (const words of ['errado', 'errado', 'muitas tentativas']) expect(await guess(null, 'a')).toBe(words);

  await backend.db.query(`update private.tries set since = since - interval '61 minutes'`);
  expect(await guess(one.id, 'a')).toBe('errado');
  expect(await backend.db.query('select * from private.tries')).toHaveLength(1);
});

test.each([
  ['2804:14c:65d1:8a00:1:2:3:4', '2804:14c:65d1:8a00::/64'],
  ['177.10.20.30', '177.10.20.30/32'],
])('%s counts as %s', async (from, address) => {
  const found = await backend.db.transaction(async (tx) => {
    await tx.query(`select set_config('request.headers', $1, true)`, [
      JSON.stringify({ 'cf-connecting-ip': from }),
    ]);
    return tx.query('select private.caller_address()::text as address');
  });
  expect(found).toEqual([{ address }]);
});
