/*
 * Checks how a calendar is fetched from an address that somebody typed in: what is accepted, where
 * the download gives up and with which words, and that callers have to be signed in. The download
 * tests hand in their own opener, which answers from a table of sites and passes whatever is
 * missing there to the real openPublic. Redirects and endless bodies thus need no network, while
 * private addresses meet the real refusal.
 */
import { download } from '../../supabase/functions/ics-fetch/download';
import { isPublic, openPublic } from '../../supabase/functions/ics-fetch/openPublic';

import { startBackend } from './backend';

const CALENDAR = 'BEGIN:VCALENDAR\r\nSUMMARY:Férias\r\nEND:VCALENDAR\r\n';

/** What stands at the addresses of a small internet; everything else is asked for real. */
const sites: Record<string, () => Response> = {
  'https://a.example/agenda.ics': () => leadsTo('/nova.ics'),
  'https://a.example/nova.ics': () => new Response(inPieces(Buffer.from(CALENDAR))),
  'https://a.example/fora': () => new Response(null, { status: 404 }),
  'https://a.example/pagina': () => new Response('<html>'),
  'https://a.example/circulo': () => leadsTo('https://a.example/circulo'),
  'https://a.example/aberto': () => leadsTo('http://a.example/nova.ics'),
  'https://a.example/dentro': () => leadsTo('https://localhost/admin'),
  'https://a.example/sem-fim': () =>
    new Response(new ReadableStream({ pull: (stream) => stream.enqueue(new Uint8Array(1024 * 1024)) })),
};

/**
 * The location may be relative, as '/nova.ics' is, and then counts from the address that
 * redirected.
 */
const leadsTo = (location: string) => new Response(null, { status: 302, headers: { location } });

/** The first ends within the "é". */
const inPieces = (text: Buffer) =>
  new ReadableStream({
    start(stream) {
      stream.enqueue(text.subarray(0, 26));
      stream.enqueue(text.subarray(26));
      stream.close();
    },
  });

const open: typeof openPublic = async (url, signal) => sites[url.href]?.() ?? openPublic(url, signal);

test('a calendar is read where its link leads', async () => {
  // The leading blank has to go and webcal: has to become https:, or the address would match no
  // key of the table.
  expect(await download(' webcal://a.example/agenda.ics', open)).toBe(CALENDAR);
});

test.each([
  ['https://a.example/fora', 'erro 404'],
  ['https://a.example/pagina', 'não é um calendário'],
  ['https://a.example/circulo', 'não leva a lugar nenhum'],
  ['https://a.example/aberto', 'precisa começar com https://'],
  ['https://a.example/dentro', 'não é público'],
  ['https://a.example/sem-fim', 'grande demais'],
  ['https://localhost/', 'não é público'],
  ['https://2130706433/', 'não é público'],
  ['https://[::ffff:10.0.0.1]/', 'não é público'],
  ['file:///etc/passwd', 'precisa começar com https://'],
  ['agenda', 'não é válido'],
])('%s is refused: %s', async (address, words) => {
  await expect(download(address, open)).rejects.toThrow(words);
});

test('who does not answer is not waited for', async () => {
  // Settles on the abort signal alone, so the test can end only if download gives up by itself.
  const silent: typeof openPublic = (_, signal) =>
    new Promise((_resolve, reject) => signal.addEventListener('abort', () => reject(new Error('aborted'))));
  await expect(download('https://a.example/', silent, 20)).rejects.toThrow('demorou demais');
});

test.each([
  ['8.8.8.8', true],
  ['172.32.0.1', true],
  ['172.31.255.255', false],
  ['169.254.169.254', false],
  ['2800:3f0:4001::1', true],
  ['fd00::1', false],
  ['64:ff9b::a00:1', false],
  ['2002:a00:1::', false],
])('%s is public: %s', (address, answer) => {
  expect(isPublic(address)).toBe(answer);
});

test('only signed-in callers are served', async () => {
  const backend = await startBackend();
  const fetchFor = (client = backend.client()) =>
    client.functions.invoke('ics-fetch', { body: { url: 'https://127.0.0.1/' } });
  const { client } = await backend.newUser();
  expect((await fetchFor()).error.context.status).toBe(401);
  // A refused address comes back as data under a successful status, unlike the missing sign-in
  // above, which is an error with 401.
  expect((await fetchFor(client)).data).toEqual({ error: 'esse endereço não é público' });
  await backend.stop();
});
