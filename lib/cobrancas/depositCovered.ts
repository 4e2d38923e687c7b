import { isActive } from '@/lib/agenda/isActive';
import { isRequest } from '@/lib/agenda/onlineRequests';
import type { Known, Rule } from '@/lib/consequences/records';
import type { Appointment } from '@/lib/data/records';
import { toBeCovered } from '@/lib/negocio/dinheiro/expectedIn';

/** What a package or the club pays for waits for no deposit, unless its client has said that it is paid. */
export const depositCovered: Rule = (known) => {
  const asked = known.appointments.filter(
    (visit) => visit.depositStatus === 'pendente' && visit.deposit && isActive(visit),
  );
  const covered = coveredOf(asked, known);
  return {
    changes: {
      appointments: asked
        .filter(({ id }) => covered.has(id))
        .map((visit) => ({ ...visit, depositStatus: null })),
    },
  };
};

/** The sale was taken back before anybody had accepted the request. */
export const depositDueAgain: Rule = (known) => {
  const letGo = known.appointments.filter(
    (visit) => !visit.depositStatus && visit.deposit && isRequest(visit),
  );
  const covered = coveredOf(letGo, known);
  return {
    changes: {
      appointments: letGo
        .filter(({ id }) => !covered.has(id))
        .map((visit) => ({ ...visit, depositStatus: 'pendente' })),
    },
  };
};

function coveredOf(visits: readonly Appointment[], known: Known): ReadonlySet<string> {
  if (visits.length === 0) return new Set();
  const clients = new Set(visits.map(({ clientId }) => clientId));
  return toBeCovered({
    ...known,
    appointments: known.appointments.filter(({ clientId }) => clients.has(clientId)),
  });
}
