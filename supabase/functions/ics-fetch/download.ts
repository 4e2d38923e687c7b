/*
 * Fetches a calendar file and gives its text. Redirects are followed here one by one, so that each
 * new address passes the https check and goes through the given open function again. What the user
 * may read is thrown as a Refusal; other errors pass through as they are.
 */
import { openPublic, Refusal } from './openPublic.ts';

export { Refusal };

const MOST_BYTES = 10 * 1024 * 1024;
const MOST_REDIRECTS = 5;

/** The calendar at a public address, within limits of size and time. Nobody reads other pages through this server. */
export async function download(address: string, open = openPublic, ms = 15_000): Promise<string> {
  // One clock for all: redirects and the reading of the body share these milliseconds.
  const signal = AbortSignal.timeout(ms);
  try {
    const text = await read(await follow(address, (url) => open(url, signal)));
    if (!text.includes('BEGIN:VCALENDAR')) throw new Refusal('o arquivo não é um calendário .ics');
    return text;
  } catch (error) {
    // Once time is up, whatever error the abort caused is told as slowness.
    throw signal.aborted ? new Refusal('o calendário demorou demais para responder') : error;
  }
}

async function follow(address: string, open: (url: URL) => Promise<Response>): Promise<Response> {
  let url = secure(address);
  // Counts from 0 to 5 inclusive: six requests at most, the first and five redirects.
  for (let redirects = 0; redirects <= MOST_REDIRECTS; redirects++) {
    const answer = await open(url);
    const { status, headers } = answer;
    if (status === 200) return answer;
    await answer.body?.cancel();
    const next = headers.get('location');
    if (status < 300 || status > 399 || !next) {
      throw new Refusal(`o endereço do calendário respondeu com o erro ${status}`);
    }
    url = secure(next, url);
  }
  throw new Refusal('o endereço do calendário não leva a lugar nenhum');
}

/** Calendar programs write `webcal://` for the same address. */
function secure(address: string, base?: URL): URL {
  const link = address.trim().replace(/^webcal:/i, 'https:');
  if (!URL.canParse(link, base)) throw new Refusal('o endereço do calendário não é válido');
  const url = new URL(link, base);
  if (url.protocol !== 'https:') throw new Refusal('o endereço do calendário precisa começar com https://');
  return url;
}

async function read({ body }: Response): Promise<string> {
  const chunks: Uint8Array<ArrayBuffer>[] = [];
  let bytes = 0;
  for await (const chunk of body ?? []) {
    bytes += chunk.length;
    // Counted as the chunks arrive, so a body that is too long is given up before it is all in
    // memory.
    if (bytes > MOST_BYTES) throw new Refusal('o calendário é grande demais');
    chunks.push(chunk);
  }
  return new Blob(chunks).text();
}
