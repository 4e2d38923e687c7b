import { takenTwice } from '@/lib/agenda/takenTwice';
import type { Rule } from '@/lib/consequences/records';
import { momentOf } from '@/lib/format/dates';
import { monthOf } from '@/lib/format/months';

import { clubChanges } from './visits';

/** What the client's month includes is paid as soon as the visit is done, and never charged. */
export const visitsIncluded: Rule = ({ club, appointments }) =>
  club.length > 0 ? { changes: { appointments: clubChanges(club, appointments) } } : {};

/** One visit was left in the month, and two phones took it. */
export const visitsTakenTwice: Rule = ({ club, appointments, nameOf }, news) => {
  const taken = takenTwice(appointments, news.appointments, {
    link: 'clubMemberId',
    bought: club,
    changes: news.club,
    most: ({ sessions }) => sessions || Infinity,
    periodOf: ({ date }) => monthOf(date),
    isPaid: () => true,
  });
  return {
    changes: { appointments: taken.map(({ visit }) => visit) },
    told: taken.map(({ visit }) => ({
      text: `O plano de ${nameOf(visit.clientId)} já não incluía o atendimento de ${momentOf(visit)}: ficou a receber.`,
    })),
  };
};
