import type { Quote } from '@/lib/cobrancas/orcamentos/records';
import type { Appointment } from '@/lib/data/records';
import { addDays, iso, relDay } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import type { GlyphName } from '@/lib/theme/glyphs';

import { isActive } from '../isActive';
import { fromDay } from '../onDay';
import { isRequest } from '../onlineRequests';

/** Something that a client has done by a link. */
export interface ClientNews {
  id: string;
  /** When, by the clock of the backend. */
  at: number;
  icon: GlyphName;
  clientId: string | null;
  /** The name that came with it, where there is no client yet. */
  name?: string | null;
  did: string;
  about: string;
  href: `/agendamento/${string}` | `/orcamentos?id=${string}` | '/turmas' | '/recepcao';
  /** It waits for an answer of the professional. */
  waits?: 'request' | 'another time';
}

const WEEK = 7 * 86_400_000;
/** Nobody does anything about a visit that is longer ago. */
const LONG_AGO = 60;

/**
 * What clients have done in the last week, the latest first; whoever asked for another time stays until it is settled.
 * The visits come in order of time, as `useData()` gives them.
 */
export function clientNews(
  appointments: readonly Appointment[],
  quotes: readonly Quote[],
  now: number,
  others: readonly ClientNews[] = [],
): ClientNews[] {
  const visits = fromDay(appointments, addDays(iso(new Date(now)), -LONG_AGO)).filter(
    ({ sample }) => !sample,
  );
  return [...visits.flatMap(ofVisit), ...quotes.flatMap(ofQuote), ...others]
    .filter(({ at, waits }) => at > now - WEEK || (at > 0 && waits === 'another time'))
    .sort((a, b) => b.at - a.at);
}

const moment = (written?: string | null): number => Date.parse(written ?? '') || 0;

type Deed = Pick<ClientNews, 'at' | 'icon' | 'did' | 'waits'> & { message?: string | null };

function ofVisit(visit: Appointment): ClientNews[] {
  const { id, clientId, date, time } = visit;
  const when = `${relDay(date)} ${time}`;
  return deedsOf(visit).map(({ message, ...deed }) => ({
    ...deed,
    id: `${id} ${deed.did} ${deed.at}`,
    clientId,
    about: message ? `${when} · “${message}”` : when,
    href: `/agendamento/${id}`,
  }));
}

function deedsOf(visit: Appointment): Deed[] {
  const { clientResponse, depositReportedAt, checkedInAt, updatedAt } = visit;
  const deeds: Deed[] = [];
  if (clientResponse) {
    const waits = clientResponse === 'remarcar' && isActive(visit) ? 'another time' : undefined;
    deeds.push({
      ...ANSWERS[clientResponse],
      at: moment(visit.respondedAt),
      message: visit.clientMessage,
      waits,
    });
  }
  if (depositReportedAt) {
    deeds.push({ at: moment(depositReportedAt), icon: 'pago', did: 'avisou que pagou o sinal' });
  }
  // Who has come is noted here or by the client. Only the client's own way leaves the time of the last edit behind.
  if (moment(checkedInAt) > updatedAt)
    deeds.push({ at: moment(checkedInAt), icon: 'confirmado', did: 'chegou' });
  if (visit.ratedAt && visit.rating) {
    const did = `deu ${counted(visit.rating, 'estrela')}`;
    deeds.push({ at: moment(visit.ratedAt), icon: 'confirmado', did, message: visit.ratingComment });
  }
  // What the professional has declined, or called off, is no news of the client.
  if (visit.source === 'online' && (visit.status !== 'Cancelado' || clientResponse === 'cancelado')) {
    const [did, waits] = isRequest(visit) ? (['pediu um horário', 'request'] as const) : ['agendou'];
    deeds.push({ at: visit.createdAt, icon: 'agenda', did, message: visit.clientNote, waits });
  }
  return deeds;
}

const ANSWERS = {
  confirmado: { did: 'confirmou', icon: 'confirmado' },
  cancelado: { did: 'cancelou', icon: 'cancelado' },
  remarcar: { did: 'pediu para remarcar', icon: 'agenda' },
} as const;

function ofQuote({ id, clientId, clientName, title, status, respondedAt }: Quote): ClientNews[] {
  if (!respondedAt) return [];
  const accepted = status === 'aceito';
  return [
    {
      id: `${id} ${status}`,
      at: moment(respondedAt),
      icon: accepted ? 'confirmado' : 'cancelado',
      clientId,
      name: clientName,
      did: accepted ? 'aceitou o orçamento' : 'recusou o orçamento',
      about: title ?? 'Orçamento',
      href: `/orcamentos?id=${id}`,
    },
  ];
}
