/*
 * Follows campaign mail from the choice of readers in the database to the message that a mail
 * server receives. Some tests invoke the function over HTTP as the owner and read what arrived in
 * the backend's local mailbox. Others call the handler directly with their own sender, database
 * client and settings, to make sending fail or to watch one call. The backend is shared, so tests
 * that count messages put the business's slug in the addresses and do not find each other's mail.
 */
import ws from 'ws';

import { adminClient } from '../../supabase/functions/_shared/context';
import { smtp, type Mail } from '../../supabase/functions/_shared/mail';
import { handler } from '../../supabase/functions/send-campaign/handler';
import { mailFor } from '../../supabase/functions/send-campaign/mailFor';

import { startBackend, type TestBackend } from './backend';
import { openBusiness, type Business } from './business';
import { startMailServer } from './mailServer';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

/**
 * The defaults come before the client's own fields, which may replace them; the time comes last
 * and is fixed.
 */
const addClients = (business: Business, clients: { id: string; email: string; email_opt_out?: boolean }[]) =>
  business.client
    .from('clients')
    .insert(clients.map((client) => ({ name: 'Ana Lima', service: 'Luzes', ...client, updated_at: 1 })))
    .throwOnError();

/**
 * Needs only a client, so a bare account works as well as a business. The error of a refused call
 * is thrown as it is, because tests read the HTTP status from its context.
 */
async function send(
  business: Pick<Business, 'client'>,
  id: string,
  clientIds: string[],
  message = 'Oi {nome}!',
) {
  const { data, error } = await business.client.functions.invoke('send-campaign', {
    body: { id, clientIds, subject: 'Volta', message },
  });
  if (error) throw error;
  return data;
}

const mailsTo = async (address: string) =>
  (await fetch(`${backend.url}/_local/mail?format=json&to=${address}`)).json();

test('each reader gets a campaign once, from the business, until they unsubscribe', async () => {
  const business = await openBusiness(backend);
  const other = await openBusiness(backend);
  const [ana, bia, cris] = [
    `ana@${business.slug}.com`,
    `bia@${business.slug}.com`,
    `cris@${business.slug}.com`,
  ];
  // The first two are one reader once spaces and capitals are ignored, so they must share one
  // message. "nada" is no address and gets nothing.
  await addClients(business, [
    { id: 'ana', email: ` ${ana.toUpperCase()} ` },
    { id: 'ana2', email: ana },
    { id: 'bia', email: bia },
    { id: 'none', email: 'nada' },
    { id: 'cris', email: cris },
  ]);
  // Came with a backup from another account.
  await addClients(business, [{ id: 'cris2', email: cris, email_opt_out: true }]);
  // The id is asked for below by a business that does not own this client, and must bring no mail.
  await addClients(other, [{ id: 'foreign', email: `x@${business.slug}.com` }]);
  // The space at the end must not keep the address from matching. An address that no client has is
  // no error either, or the next line would throw.
  await business.ask('email_optout', { p_email: `${bia} ` });
  await business.ask('email_optout', { p_email: 'nobody@x.com' });

  const everyone = ['ana', 'ana2', 'bia', 'none', 'cris', 'cris2', 'foreign'];
  // Both calls carry the same campaign id and run at once, so they compete for the same readers.
  const answers = await Promise.all([
    send(business, 'c1', everyone, 'Oi {nome}! {servico}? {profissional}'),
    send(business, 'c1', everyone),
  ]);
  // Which call does the sending is left open, so only the part that both must agree on is
  // compared.
  expect(answers.map(({ rest }) => rest)).toEqual([[], []]);
  // The answer may have been lost: who asks again is told the same.
  expect(await send(business, 'c1', everyone)).toEqual({ sent: 1, rest: [], next: [] });
  // Three calls named this reader, twice in each list, and still there is one message.
  const [mail, ...more] = await mailsTo(ana);
  expect(more).toEqual([]);
  expect(mail).toMatchObject({ from: 'Studio Ana pelo Velmora', replyTo: business.email, subject: 'Volta' });
  expect(mail.link).toBe(`${backend.url}/descadastrar/${business.slug}?e=${encodeURIComponent(ana)}`);
  expect(mail.text).toContain(mail.link);
  for (const address of [bia, cris, `x@${business.slug}.com`]) expect(await mailsTo(address)).toEqual([]);
  // Only cris2 is marked, not cris, yet their common address got no mail above: a refusal counts
  // for the address and not just for the row that holds it.
  const { data } = await business.client.from('clients').select('id').eq('email_opt_out', true).order('id');
  expect(data).toEqual([{ id: 'bia' }, { id: 'cris2' }]);
});

test('a call sends a portion, and the day ends at the limit', async () => {
  const business = await openBusiness(backend);
  // Padding makes the order as text the same as the order as numbers: c009 comes before c010.
  const ids = Array.from({ length: 130 }, (_, place) => `c${String(place).padStart(3, '0')}`);
  await addClients(
    business,
    ids.map((id) => ({ id, email: `${id}@${business.slug}.com` })),
  );
  const first = await send(business, 'c1', ids);
  // Of 130 readers, 50 are sent now, 50 are for the next call, and the last 30 are beyond the
  // day's limit of 100.
  expect(first).toEqual({ sent: 50, next: ids.slice(50, 100), rest: ids.slice(100) });
  expect(await send(business, 'c1', first.next)).toEqual({ sent: 50, next: [], rest: [] });
  const { data: quota } = await business.client.rpc('email_quota');
  expect(quota).toMatchObject({ user_left: 0 });
  expect(quota.global_left).toBeLessThan(400);
  // Another campaign id opens no new allowance: with nothing left, the whole list comes back as
  // the rest.
  expect(await send(business, 'c2', ids)).toEqual({ sent: 0, next: [], rest: ids });
});

test('a mail server that fails midway costs nobody their mail, and brings nobody a second one', async () => {
  const business = await openBusiness(backend);
  const clientIds = Array.from({ length: 25 }, (_, place) => `c${10 + place}`);
  await addClients(
    business,
    clientIds.map((id) => ({ id, email: `${id}@${business.slug}.com` })),
  );
  const readers: string[] = [];
  const settings: Record<string, string> = {
    SUPABASE_URL: backend.url,
    SUPABASE_SERVICE_ROLE_KEY: backend.backend.keys.service,
    PUBLIC_URL: backend.url,
  };
  const env = (name: string) => settings[name];
  // The room is how many messages the server takes before it fails. With 15, the sixteenth attempt
  // throws; with 0, the first one does.
  const call = async (room: number) => {
    const sendMail = async ({ to }: Mail) => {
      if (room-- <= 0) throw new Error('421 too busy');
      // The new length of the list is at least 1, so this records the reader and answers true, for
      // accepted.
      return readers.push(to) > 0;
    };
    const body = JSON.stringify({ id: 'c', clientIds, subject: 'Volta', message: 'Oi!' });
    const request = new Request(backend.url, { method: 'POST', body });
    // The Supabase client wants a WebSocket class, which Node does not have in older versions, so
    // one is handed over.
    const admin = () => adminClient(env, { transport: ws as never });
    const answer = await handler(request, { userId: business.id, admin, sendMail, env });
    return { status: answer.status, ...(await answer.json()) };
  };
  // Keeps the expected errors out of the test output and counts them.
  const log = jest.spyOn(console, 'error').mockImplementation();
  expect(await call(0)).toMatchObject({ status: 502 });
  // The fifteen that went out are settled, and the ten others are returned to be asked for again.
  expect(await call(15)).toEqual({ status: 200, sent: 15, next: clientIds.slice(15), rest: [] });
  expect(log).toHaveBeenCalledTimes(2);
  // The full list is sent again. Ten messages go out now, but the answer counts the 25 of the
  // campaign.
  expect(await call(50)).toMatchObject({ sent: 25, next: [] });
  // As many different addresses as messages means that nobody was written to twice.
  expect([readers.length, new Set(readers).size]).toEqual([25, 25]);
});

test('a client named a thousand times is looked up once: other campaigns wait for that', async () => {
  // An answer without data is enough here, since only the arguments of the call matter.
  const rpc = jest.fn(async () => ({ data: null, error: null }));
  const body = JSON.stringify({ clientIds: Array(1000).fill('ana'), subject: 'Volta', message: 'Oi!' });
  await handler(new Request(backend.url, { method: 'POST', body }), {
    userId: 'studio',
    admin: () => ({ rpc }) as unknown as ReturnType<typeof adminClient>,
    sendMail: async () => true,
    env: () => backend.url,
  });
  expect(rpc).toHaveBeenCalledWith('claim_campaign_mails', expect.objectContaining({ p_clients: ['ana'] }));
});

test('strangers, blocked accounts and businesses without a public address send nothing', async () => {
  const business = await openBusiness(backend);
  await addClients(business, [{ id: 'ana', email: 'ana@blocked.com' }]);
  await backend.db.query('insert into private.blocked_users (user_id) values ($1::uuid)', [business.id]);
  // The error of the functions client carries the HTTP response as its context, which is where the
  // status comes from.
  await expect(send(business, 'c1', ['ana'])).rejects.toMatchObject({ context: { status: 401 } });
  const unlisted = await backend.newUser();
  // This account never had a profile saved or a slug made.
  await expect(send(unlisted, 'c1', ['ana'])).rejects.toMatchObject({ context: { status: 409 } });
  const claim = { p_user: business.id, p_campaign: 'c', p_clients: ['ana'], p_most: 1 };
  // Even the owner's own client may not claim readers directly: 42501 is PostgreSQL's code for a
  // missing privilege.
  for (const { client } of [business, { client: backend.client() }]) {
    expect((await client.rpc('claim_campaign_mails', claim)).error?.code).toBe('42501');
  }
  const nobody = await backend.client().functions.invoke('send-campaign', { body: {} });
  expect(nobody.error.context.status).toBe(401);
});

test('names are text in the HTML, and break no header', () => {
  // A line break inside a header would start a new one, so the name must come out on one line,
  // with a space in place of the break.
  const sender = { professional: 'Ana\r\nBcc: x@x.com', reply_to: 'a@x.com', slug: 'ana' };
  const reader = { client: 'c', to: 'b@x.com', name: '<img src=x>', service: null };
  // Without a service the text says "atendimento", and a placeholder that is not known, such as
  // {x}, stays as written.
  const mail = mailFor(
    { subject: '{nome}\n!', message: 'Oi {nome}! {servico} {x}' },
    sender,
    reader,
    'http://v',
  );
  expect(mail).toMatchObject({ from: 'Ana Bcc: x@x.com pelo Velmora', subject: '<img src=x> !' });
  // The plain text keeps the name as it is; only the HTML version has to escape it.
  expect(mail.text).toContain('Oi <img src=x>! atendimento {x}');
  expect(mail.html).toContain('Oi &lt;img src=x&gt;! atendimento {x}');
});

test('mail leaves through a mail server, which may refuse an address', async () => {
  const server = await startMailServer();
  const mail: Mail = {
    to: 'ana@x.com',
    from: 'Studio',
    replyTo: 'studio@x.com',
    subject: 'Volta',
    text: 'Oi',
    html: 'Oi',
    unsubscribe: 'http://v/descadastrar/studio',
  };
  expect(await server.sendMail(mail)).toBe(true);
  expect(server.mails).toEqual([expect.stringContaining('From: Studio <correio@velmora.test>')]);
  expect(server.mails[0]).toContain('List-Unsubscribe: <http://v/descadastrar/studio>');
  // A refused address gives false and does not throw, which keeps it apart from a server that
  // fails, as in the test above.
  expect(await server.sendMail({ ...mail, to: 'gone@x.com' })).toBe(false);
  server.stop();
  // With no settings at all, the error names the one that is needed.
  await expect(smtp(() => undefined)(mail)).rejects.toThrow('SMTP_HOST');
});
