import { authError } from '../../lib/conta/authError';
import { addDays } from '../../lib/format/dates';
import { connectionOf } from '../src/auth/tries';
import { mailboxKey } from '../src/mail';

import { fetchFrom, startBackend, type TestBackend } from './backend';
import { call, openBusiness } from './business';
import { startMailServer, type MailServer } from './mailServer';

const TOWN = 'https://velmora.example';
/**
 * Both stay undefined until the setup has run, hence the exclamation marks where they are used.
 */
let [mailing, keeping]: TestBackend[] = [];
let post: MailServer;
beforeAll(async () => {
  // The mail server has to be up first, because the first backend is given its send function.
  post = await startMailServer();
  mailing = await startBackend({ publicUrl: TOWN, mailServer: post.sendMail });
  keeping = await startBackend({ publicUrl: TOWN });
});
afterAll(async () => {
  await Promise.all([mailing!.stop(), keeping!.stop()]);
  post.stop();
});

/**
 * Finds six digits alone on a line after a blank one in the latest mail. Call it before another
 * mail goes out; it throws when there is no such code.
 */
const newestCode = () => /\r\n\r\n(\d{6})\r\n/.exec(post.mails.at(-1)!)![1]!;

describe('a stranger who reaches the server through its proxy', () => {
  test.each(['127.0.0.1:4610', 'localhost', 'velmora.example'])(
    'reads no mailbox and is nobody else at Google, asking for %s',
    async (host) => {
      for (const { url } of [mailing!, keeping!]) {
        const ask = (path: string, request: RequestInit = {}) =>
          fetchFrom('127.0.0.9')(`${url}${path}`, { headers: { host }, ...request });
        // The request is spread last and replaces the headers as a whole, so the form has to name
        // the host again.
        const form = { 'content-type': 'application/x-www-form-urlencoded', host };
        const answers = [
          await ask('/_local/mail?format=json'),
          await ask('/_local/mail?key='),
          await ask('/auth/v1/authorize?provider=google'),
          await ask('/auth/v1/authorize', { method: 'POST', headers: form, body: 'email=ana@x.com' }),
        ];
        for (const { status } of answers) expect([403, 404]).toContain(status);
      }
    },
  );

  test('has nobody’s link lead to a program on their own machine', async () => {
    // The token is not valid, yet the answer still redirects. It must lead to the public address
    // and not to the local one asked for.
    const link = `${mailing!.url}/auth/v1/verify?token=x&redirect_to=http://localhost:8081/`;
    const { headers } = await fetch(link, { redirect: 'manual' });
    expect(headers.get('location')).toMatch(`${TOWN}/#`);
  });

  test('is offered neither Google nor an SMS', async () => {
    const headers = { apikey: mailing!.key };
    const settings = await (await fetch(`${mailing!.url}/auth/v1/settings`, { headers })).json();
    expect(settings.external).toEqual({ email: true, phone: false, google: false });
    const { error } = await mailing!.client().auth.signInWithOtp({ phone: '+5571999990000' });
    expect(error?.message).toBe('Unsupported phone provider');
  });

  test('tries thirty passwords in five minutes, whoever it says it is', async () => {
    const { email } = await keeping!.newUser();
    const guess = (from: string, forwarded: string) =>
      fetchFrom(from)(`${keeping!.url}/auth/v1/token?grant_type=password`, {
        method: 'POST',
        headers: { apikey: keeping!.key, 'x-forwarded-for': forwarded, 'cf-connecting-ip': forwarded },
        body: JSON.stringify({ email, password: 'girassol-1' }),
      });
    // All 31 guesses come over one connection, each claiming another address: 30 are answered as
    // wrong and one as too many. They run at the same time, so the statuses are sorted before
    // comparing.
    const many = Array.from({ length: 31 }, (_, place) => guess('127.0.0.2', `10.0.0.${place}`));
    const statuses = (await Promise.all(many)).map(({ status }) => status);
    expect(statuses.sort()).toEqual([...Array(30).fill(400), 429]);
    // Claiming the address that has used up its tries does not put this connection on that count.
    expect((await guess('127.0.0.3', '127.0.0.2')).status).toBe(400);
  });
});

test('clients of one day come from addresses of their own', async () => {
  const business = await openBusiness(keeping!);
  const { today } = (await business.ask('get_public_agenda'))!;
  const book = (place: number, from = `127.0.1.${place}`) =>
    call(keeping!.client(from), 'request_booking', {
      p_slug: business.slug,
      p_service: 'corte',
      p_date: addDays(today, 1),
      p_time: `${10 + place}:00`,
      p_name: `Cliente ${place}`,
      p_phone: `(71) 98000-000${place}`,
    });
  // Eight bookings from eight addresses take the hours from 10:00 to 17:00, and none meets a
  // limit.
  for (let place = 0; place < 8; place += 1) expect(await book(place)).toHaveProperty('token');
});

test('whoever runs the server opens its mailbox by the key', async () => {
  const { email } = await keeping!.newUser();
  const key = mailboxKey(keeping!.backend.keys);
  const mails = await fetch(`${keeping!.url}/_local/mail?format=json&to=${email}&key=${key}`);
  expect(await mails.json()).toMatchObject([{ to: email }]);
});

describe('a code by mail', () => {
  test('signs in, and stays nowhere but in the mail', async () => {
    const email = 'ana@x.com';
    const { auth } = mailing!.client();
    expect((await auth.signUp({ email, password: 'girassol-42' })).error).toBeNull();
    expect(post.mails.at(-1)).toContain(
      `${TOWN}/confirmar?link=https%3A%2F%2Fvelmora.example%2Fauth%2Fv1%2Fverify`,
    );
    const token = newestCode();
    // The code went out in the mail, but no column of the stored row may hold it in plain form.
    expect(JSON.stringify(await mailing!.db.query('select * from auth.mails'))).not.toContain(token);
    const { data } = await auth.verifyOtp({ email, token, type: 'signup' });
    expect(data.user?.email).toBe(email);
  });

  test('that does not get out is told', async () => {
    const errorFor = async (email: string) =>
      authError((await mailing!.client().auth.signInWithOtp({ email })).error?.message);
    expect(await errorFor('gone@x.com')).toContain('erro de digitação');
    // Set up after the first failure, so the single logged error belongs to the second address.
    const log = jest.spyOn(console, 'error').mockImplementation();
    expect(await errorFor('late@x.com')).toContain('Não conseguimos enviar o e-mail agora');
    expect(log).toHaveBeenCalledTimes(1);
  });

  test('goes out two hundred times an hour', async () => {
    // With 190 mails already recorded, at most 10 of the 12 can go out. Earlier tests may have
    // used some of these, so the check is an upper bound. Each recipient is new, which shows that
    // the limit is on the whole server.
    await mailing!.db.query(
      `insert into auth.mails (recipient, subject, body, code) select n || '@x.com', '', '', '' from generate_series(1, 190) n`,
    );
    const sent = post.mails.length;
    const errors = [];
    for (let place = 0; place < 12; place += 1) {
      const { error } = await mailing!.client().auth.signInWithOtp({ email: `bia${place}@x.com` });
      if (error) errors.push(error.message);
    }
    expect(post.mails.length - sent).toBeLessThan(11);
    expect(new Set(errors)).toEqual(new Set(['Email rate limit exceeded']));
  });
});

// IPv6 is written out with its zeros and cut to 14 hex digits, which is 56 bits: 2804:14c::1
// becomes 2804, 014c, 0000 and 00.
test.each([
  ['177.10.20.30', '177.10.20.30'],
  ['2804:14c:65d1:8aff:1:2:3:4', '2804014c65d18a'],
  ['2804:14c::1', '2804014c000000'],
])('tries of %s count with those of its connection', (address, connection) =>
  expect(connectionOf(address)).toBe(connection),
);
