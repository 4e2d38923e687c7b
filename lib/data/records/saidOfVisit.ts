import { answerSettled } from '@/lib/agenda/atendimento/clientResponse';
import type { Sides } from '@/lib/data/documents/documentRows';
import { fmtShort, momentOf } from '@/lib/format/dates';

import { STATUS_LABEL, type Appointment } from './';

/**
 * What holds of a visit that two devices changed without knowing of each other. Its fields were joined one by one, but
 * what was said of it was said of a time: nobody has confirmed or missed the one to which somebody else has moved it.
 */
export function saidOfVisit(joined: Appointment, sides: Sides<Appointment>): Partial<Appointment> {
  const { mine, theirs, before } = sides;
  // By the old link spoke whoever had it before; to whom it was given meanwhile has said nothing.
  const isGivenAway = joined.clientId !== theirs.clientId;
  if (before && isGivenAway && theirs.respondedAt !== before.respondedAt) return answerOf(mine);
  const isUnmoved = (visit: Appointment) => before !== undefined && isAtOneTime(visit, before);
  const [moved, other] = isAtOneTime(joined, mine) ? [mine, theirs] : [theirs, mine];
  const done = [moved, other].filter(
    (visit) => visit.status === 'Realizado' && before?.status !== 'Realizado',
  );
  const doer = done.find(isUnmoved) ?? done[0];
  // Nobody finishes a visit that is still to come: who moved it to a later day did not know that.
  const stands = doer && (!isUnmoved(doer) || doer.date < moved.date) ? doer : moved;

  const { date, time } = stands;
  const { checkedInAt, startedAt } = doer ?? stands;
  // Who moved it had not heard that it takes place after all.
  const isReopened = before?.status === 'Cancelado' && stands.status === 'Cancelado';
  const said: Partial<Appointment> = {
    date,
    time,
    ...(!isAtOneTime(mine, theirs) &&
      joined.status !== 'Cancelado' &&
      (isReopened ? UNSAID : answerOf(stands))),
    ...(mine.date !== theirs.date && { checkedInAt, startedAt }),
  };
  if (doer) return { ...said, status: 'Realizado', ...answerSettled({ ...joined, ...said }, 'Realizado') };
  // Who did not know that the client had called it off can't have confirmed it in spite of that.
  if (isCalledOff(theirs) && !isCalledOff(before)) return { ...said, ...answerOf(theirs) };
  // Nor has a client confirmed the time in place of which another one is asked for.
  const { status, clientResponse } = { ...joined, ...said };
  return clientResponse === 'remarcar' && status === 'Confirmado' ? { ...said, status: 'Agendado' } : said;
}

/** For the person on whose device a visit was joined. */
export function overruledText(visit: Appointment, name?: string): string {
  if (visit.status === 'Cancelado')
    return `${name ?? 'O cliente'} cancelou pelo link o atendimento de ${fmtShort(visit.date)}. Ele continua cancelado.`;
  const state =
    visit.clientResponse === 'remarcar' ? 'cliente pediu para remarcar' : STATUS_LABEL[visit.status];
  return `O atendimento de ${name ?? 'um cliente'} também mudou em outro lugar. Ficou assim: ${momentOf(visit)}, ${state}.`;
}

const isAtOneTime = (one: Appointment, other: Appointment): boolean =>
  one.date === other.date && one.time === other.time;

const UNSAID = { status: 'Agendado', clientResponse: null, clientMessage: null } as const;

const isCalledOff = (visit?: Appointment): boolean => visit?.clientResponse === 'cancelado';

const answerOf = ({ status, clientResponse, clientMessage }: Appointment) => ({
  status,
  clientResponse,
  clientMessage,
});
