import type { Rule } from '@/lib/consequences/records';
import type { Day } from '@/lib/format/dates';
import { paidAtTill, tillPart } from '@/lib/negocio/dinheiro/parts';
import { nothingSettled, settler } from '@/lib/negocio/receber/settle';

import { visitsSold } from './visitsSold';

/** A visit that a sale had paid is open again once that is cancelled, also by another phone. */
export const saleCancelled: Rule = ({ sales, appointments }) => {
  // Of thousands of visits hardly any was paid at the till.
  const sold = appointments.flatMap(({ id, parts }) =>
    parts?.length ? paidAtTill(parts).map(([sale]) => ({ id, sale })) : [],
  );
  if (sold.length === 0) return {};
  const cancelled = new Set(sales.flatMap(({ id, canceled }) => (canceled ? id : [])));
  const settled = nothingSettled();
  const { giveBack } = settler({ appointments }, settled);
  for (const { id, sale } of sold)
    if (cancelled.has(sale)) giveBack({ kind: 'appt', id }, { id: tillPart(sale) });
  return { changes: { appointments: settled.appointments.map(({ after }) => after) } };
};

/** A visit that is entered after its sale is paid by it, as one that was there. A sale that has paid a visit pays no other. */
export const soldBefore: Rule = (known) => {
  const { sales, appointments } = known;
  const dayOf = ({ clientId, date }: { clientId?: string | null; date: Day }) => `${clientId} ${date}`;
  const open = new Set(appointments.flatMap((visit) => (visit.payment === 'Pendente' ? dayOf(visit) : [])));
  const near = sales.filter((sale) => !sale.canceled && open.has(dayOf(sale)));
  if (near.length === 0) return {};
  const used = new Set(appointments.flatMap(({ parts }) => paidAtTill(parts).map(([sale]) => sale)));
  for (const sale of near) {
    if (used.has(sale.id)) continue;
    const later = visitsSold(sale, known).appointments.filter(
      ({ before }) => before.createdAt > sale.createdAt,
    );
    // The others follow from this change.
    if (later.length > 0)
      return {
        changes: { appointments: later.map(({ after }) => after) },
        told: [{ text: `Já cobrado na venda nº ${sale.number}.`, joins: true }],
      };
  }
  return {};
};
