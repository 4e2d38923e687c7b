import type { Handler } from '../_shared/context.ts';
import { buildICS } from '../_shared/ics.ts';

interface Agenda {
  name: string;
  timezone: string;
  visits: Parameters<typeof buildICS>[0];
  clients: { id: string; name: string }[];
}

/**
 * The agenda for other calendars, which ask for it again every few hours. The app gives out its address as
 * `/agenda.ics?t=<token>` of the public pages: the web server sends those requests here.
 */
export const handler: Handler = async (request, { admin }) => {
  const token = new URL(request.url).searchParams.get('t') ?? '';
  if (token.includes('\0')) return missing();
  const { data } = await admin().rpc('get_calendar', { p_token: token }).throwOnError();
  const agenda = data as Agenda | null;
  if (!agenda) return missing();

  const { name, timezone, visits } = agenda;
  const clients = new Map(agenda.clients.map((client) => [client.id, client]));
  const text = buildICS(visits, (id) => clients.get(id), timezone, `Velmora · ${name}`);
  return new Response(text, {
    // Names of clients: they stay in no cache on the way.
    headers: { 'content-type': 'text/calendar; charset=utf-8', 'cache-control': 'no-store' },
  });
};

const missing = () => new Response('Not found', { status: 404 });
