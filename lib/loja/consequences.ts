import type { Rule } from '@/lib/consequences/records';
import { paidAtTill, tillPart } from '@/lib/negocio/dinheiro/parts';
import { nothingSettled, settler } from '@/lib/negocio/receber/settle';

/** A visit that a sale had paid is open again once that is cancelled, also by another phone. */
export const saleCancelled: Rule = ({ sales, appointments }) => {
  // Of thousands of visits hardly any was paid at the till.
  const sold = appointments.flatMap(({ id, parts }) =>
    parts?.length ? paidAtTill(parts).map(([sale]) => ({ id, sale })) : [],
  );
  if (sold.length === 0) return {};
  const cancelled = new Set(sales.flatMap(({ id, canceled }) => (canceled ? id : [])));
  const settled = nothingSettled();
  const { giveBack } = settler({ appts: appointments }, settled);
  for (const { id, sale } of sold)
    if (cancelled.has(sale)) giveBack({ kind: 'appt', id }, { id: tillPart(sale) });
  return { changes: { appointments: settled.appts.map(({ after }) => after) } };
};
