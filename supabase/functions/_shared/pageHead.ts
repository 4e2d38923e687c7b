import { CLIENT_PAGES, type About, type ClientPage, type ClientPageName } from './clientPages.ts';

/** Calls a public procedure; gives nothing when it refuses. */
export type Ask = (procedure: string, args: Record<string, string>) => PromiseLike<unknown>;

/** No client waits longer than this for the head of a page; it then says less. */
const PATIENCE = 1000;

/**
 * The page with its title, what it is about and whose it is: chats show a link by these, and run none of its scripts.
 * Other addresses get the page as it is. `backend` is where pictures are.
 */
export async function withHead(html: string, path: string, backend: string, ask: Ask): Promise<string> {
  const [, name = '', id = ''] = path.split('/');
  if (!Object.hasOwn(CLIENT_PAGES, name)) return html;
  const page: ClientPage = CLIENT_PAGES[name as ClientPageName];
  const of = page.asks && id ? await answerOf(ask, page.asks, id) : null;
  const title = page.title(of);
  const photo = of?.photo ?? '';
  const picture = photo.startsWith('/') ? backend + photo : /^https:/.test(photo) && photo;
  const entries: [string, string, string | null | false | undefined][] = [
    ['name', 'robots', !page.listed && 'noindex'],
    ['name', 'description', page.text],
    ['property', 'og:site_name', 'Velmora'],
    ['property', 'og:title', of?.professional ?? of?.shop ?? title],
    ['property', 'og:description', page.text],
    ['property', 'og:image', picture],
  ];
  const head = entries.map(([kind, key, text]) =>
    text ? `<meta ${kind}="${key}" content="${escaped(text)}" />` : '',
  );
  return html.replace(/<title>.*?<\/title>/s, () => `<title>${escaped(title)}</title>${head.join('')}`);
}

async function answerOf(
  ask: Ask,
  [procedure, argument]: readonly [string, string],
  id: string,
): Promise<About | null> {
  const late = new Promise<null>((done) => setTimeout(done, PATIENCE, null));
  try {
    const answer = await Promise.race([ask(procedure, { [argument]: decodeURIComponent(id) }), late]);
    return (answer ?? null) as About | null;
  } catch {
    return null;
  }
}

const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };
const escaped = (text: string): string => text.replace(/[&<>"]/g, (sign) => ENTITIES[sign]!);
