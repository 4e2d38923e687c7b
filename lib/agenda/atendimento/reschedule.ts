import { awaitsDeposit } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import type { AppointmentFields } from '@/lib/data/records/operations';
import { addDays, fmtBR, type Day, type Time } from '@/lib/format/dates';

import { freeSlots } from '../slots';
import { agendaOf, type Shop } from '../team';

/** A day with free start times, in their order. */
export interface SlotDay {
  date: Day;
  slots: Time[];
}

const MOST_DAYS = 7;

/** Where a visit could move to: the times of the next days nearest to its own, with the person who attends it. */
export function rescheduleOptions(
  shop: Shop,
  visit: Appointment,
  today: Day,
  now: Time,
  daysTried = 14,
  timesPerDay = 6,
): SlotDay[] {
  const others = shop.appts.filter(({ id }) => id !== visit.id);
  const agenda = agendaOf(visit.memberId, { ...shop, appts: others });
  const options: SlotDay[] = [];
  for (let later = 0; later < daysTried && options.length < MOST_DAYS; later++) {
    const date = addDays(today, later);
    const slots = freeSlots({
      ...agenda,
      date,
      durationMin: visit.durationMin,
      prefer: visit.time,
      notBefore: later === 0 ? now : undefined,
      limit: timesPerDay,
    });
    if (slots.length > 0) options.push({ date, slots });
  }
  return options;
}

/** No client has answered for the new time of a visit that moves. */
export const UNANSWERED = {
  clientResponse: null,
  clientMessage: null,
  respondedAt: null,
} satisfies AppointmentFields;

/** Nor come for its new day. */
export const NOBODY_YET = {
  ...UNANSWERED,
  checkedInAt: null,
  startedAt: undefined,
} satisfies AppointmentFields;

/**
 * What changes in a visit that gets a time the professional offers. That has said yes to a request: it is the client's
 * turn, unless a deposit is missing.
 */
export const applyReschedule = (visit: Appointment, date: Day, time: Time): AppointmentFields => ({
  date,
  time,
  ...NOBODY_YET,
  status: 'Agendado',
  pendingApproval: visit.pendingApproval && awaitsDeposit(visit),
});

/** Tells the client the new time. `link` is where it can be confirmed, or empty. */
export function rescheduleText(
  firstName: string,
  { service, date, time }: Pick<Appointment, 'service' | 'date' | 'time'>,
  link: string,
): string {
  const news = `Olá ${firstName}, tudo bem? Seu horário de ${service} foi remarcado para ${fmtBR(date)} às ${time}.`;
  return link ? `${news}\nConfirme ou peça outro horário aqui: ${link}` : `${news} Pode ser?`;
}
