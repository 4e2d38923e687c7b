import { newlySaying } from '@/lib/consequences/newsSince';
import type { Rule } from '@/lib/consequences/records';
import { momentOf } from '@/lib/format/dates';

import { feeTakenBack } from './visitPrice';

/** One phone charged a fee for a missed visit while the other moved the visit: it has its price again. */
export const feeWithoutMiss: Rule = ({ appointments, nameOf }, news) => {
  const changed = newlySaying(
    news.appointments,
    ({ status, noShowFee }) => status !== 'No-show' && noShowFee,
  );
  const charged = changed.size > 0 ? appointments.filter(({ id }) => changed.has(id)) : [];
  return {
    changes: { appointments: charged.map((visit) => ({ ...visit, ...feeTakenBack(visit) })) },
    told: charged.map((visit) => ({
      text: `O atendimento de ${nameOf(visit.clientId)} em ${momentOf(visit)} não é mais falta: a taxa saiu e o preço voltou.`,
    })),
  };
};
