import { BY_ITSELF } from '@/lib/agenda/byItself';
import { takenTwice } from '@/lib/agenda/takenTwice';
import type { Rule } from '@/lib/consequences/records';
import { momentOf } from '@/lib/format/dates';

import { leftBy, packageChanges, remainingSessions } from './sessions';

/** Takes a session from the client's package for each visit that is done. */
export const sessionsTaken: Rule = ({ packages, appointments, today, nameOf }) => {
  const changed = packages.length > 0 ? packageChanges(packages, appointments, today) : [];
  const visit = changed.filter(({ packageId }) => packageId).at(-1);
  const sold = packages.find(({ id }) => id === visit?.packageId);
  if (!visit || !sold) return { changes: { appointments: changed } };
  const news = new Map(changed.map((one) => [one.id, one]));
  const left = remainingSessions(
    sold,
    appointments.map((one) => news.get(one.id) ?? one),
  );
  const text =
    left > 0
      ? `Sessão descontada do pacote. ${left === 1 ? 'Resta' : 'Restam'} ${left} de ${sold.sessionsTotal}.`
      : `Pacote de ${nameOf(visit.clientId)} terminou. Hora de renovar.`;
  return { changes: { appointments: changed }, told: [{ text, about: visit.id }] };
};

/** One session was left, and two phones took it. */
export const sessionsTakenTwice: Rule = ({ packages, appointments, nameOf }, news) => {
  const taken = takenTwice(appointments, news.appointments, {
    link: 'packageId',
    bought: packages,
    changes: news.packages,
    most: ({ sessionsTotal }) => sessionsTotal,
    isPaid: ({ paid }) => paid,
  });
  return {
    changes: { appointments: taken.map(({ visit }) => visit) },
    told: taken.map(({ visit }) => ({
      text: `O pacote de ${nameOf(visit.clientId)} já não tinha sessão para ${momentOf(visit)}: o atendimento ficou a receber.`,
    })),
  };
};

/** The money for a package came in on one phone while the other took a session from it. */
export const sessionsPaid: Rule = ({ packages, appointments }, news) => {
  if (news.packages.length + news.appointments.length === 0) return {};
  const paid = new Set(packages.flatMap((sold) => (sold.paid ? sold.id : [])));
  const open = appointments.filter(
    ({ packageId, payment }) => payment === 'Pendente' && paid.has(packageId ?? ''),
  );
  return { changes: { appointments: open.map((visit) => ({ ...visit, payment: 'Pago', parts: [] })) } };
};

/**
 * A visit was done on one phone while the other deleted its package: unless that had been paid, it is paid for by itself.
 * A package that was never here may still be on its way.
 */
export const packageGone: Rule = ({ appointments, nameOf }, news) => {
  const gone = new Set(news.packages.flatMap(({ now, was }) => (was && !now ? was.id : [])));
  if (gone.size === 0) return {};
  const left = leftBy(gone, appointments);
  return {
    changes: { appointments: left.map((visit) => ({ ...visit, packageId: BY_ITSELF })) },
    told: left.map((visit) => ({
      text: `O pacote de ${nameOf(visit.clientId)} foi excluído: o atendimento de ${momentOf(visit)} vale por si.`,
    })),
  };
};
