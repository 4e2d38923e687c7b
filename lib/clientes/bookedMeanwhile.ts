import type { Rule } from '@/lib/consequences/records';
import { momentOf } from '@/lib/format/dates';

/** A client was deleted on one phone while another one booked a visit: the client is still one. */
export const bookedMeanwhile: Rule = ({ appointments }, news) => {
  const gone = new Map(
    news.clients.flatMap(({ now, was }) => (was && !now && !was.sample ? [[was.id, was]] : [])),
  );
  if (gone.size === 0) return {};
  const visits = appointments.filter(({ clientId, status }) => gone.has(clientId) && status !== 'Cancelado');
  const back = new Set(visits.map(({ clientId }) => clientId));
  return {
    changes: { clients: [...gone.values()].filter(({ id }) => back.has(id)) },
    told: visits.map((visit) => ({
      text: `${gone.get(visit.clientId)!.name} volta para os clientes: outro aparelho marcou ${momentOf(visit)}.`,
    })),
  };
};
