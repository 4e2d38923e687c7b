import { isPaidAhead } from '@/lib/agenda/byItself';
import type { Package } from '@/lib/clientes/pacotes/records';
import { besideAdvance } from '@/lib/cobrancas/deposit';
import { isFeeCharge } from '@/lib/cobrancas/noShowFee';
import { withoutFee } from '@/lib/cobrancas/visitPrice';
import { newlySaying } from '@/lib/consequences/newsSince';
import type { Change, Rule } from '@/lib/consequences/records';
import type { Appointment } from '@/lib/data/records';
import { momentOf } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';

import { opened, paidBeyond, wholeIn, type Paid } from './parts';
import { besideSessions } from './soldMoney';

/** What came in beyond the price of a paid visit; below zero when less did. */
const beyond = (visit: Appointment): number =>
  visit.payment === 'Pago' && !isPaidAhead(visit) ? paidBeyond(visit.parts, besideAdvance(visit)) : 0;

/** The price that a phone received in full while another took a fee for missing the visit. */
const isDoneAfterAll = (visit: Appointment): boolean => isFeeCharge(visit) && beyond(visit) > 0;

const isShort = (visit: Appointment): boolean => beyond(visit) < 0;

/** Two phones took in parts that together are the whole. */
const wholeOf = (visit: Appointment): Paid | null =>
  visit.payment === 'Pendente' ? wholeIn(visit.parts, besideAdvance(visit)) : null;

/**
 * One phone received money for a visit while another, not knowing of it, corrected the price, charged a fee for missing it
 * or received a part too: what came in stays, and the rest is owed.
 */
export const paymentsMet: Rule = ({ appointments, nameOf }, news) => {
  const met = newlySaying(
    news.appointments,
    (visit) => isDoneAfterAll(visit) || isShort(visit) || wholeOf(visit),
  );
  if (met.size === 0) return {};
  const settled = appointments
    .filter(({ id }) => met.has(id))
    .map((visit) => {
      const when = `de ${nameOf(visit.clientId)} em ${momentOf(visit)}`;
      const whole = wholeOf(visit);
      if (whole) return { visit: { ...visit, payment: 'Pago' as const, parts: whole.parts } };
      const isDone = isDoneAfterAll(visit);
      const now = isDone ? { ...visit, ...withoutFee(visit), status: 'Realizado' as const } : visit;
      const due = Math.max(0, -beyond(now));
      return {
        visit: due > 0 ? { ...now, payment: 'Pendente' as const, parts: opened(now.parts) } : now,
        text:
          due > 0
            ? `O atendimento ${when} foi pago antes de o preço mudar: faltam ${brl(due)}.`
            : `O atendimento ${when} já estava pago: não é mais falta.`,
      };
    });
  return {
    changes: { appointments: settled.map(({ visit }) => visit) },
    told: settled.flatMap(({ text }) => (text ? { text } : [])),
  };
};

/** The same for a sale on credit and for a package. */
export const soldInParts: Rule = ({ sales, packages, appointments }, news) => ({
  changes: {
    sales: receivedWhole(sales, news.sales, ({ canceled, parts, total }) =>
      canceled ? null : wholeIn(parts, total),
    ),
    packages: receivedWhole(packages, news.packages, (sold) =>
      wholeIn(sold.parts, besideSessions(sold, appointments)),
    ),
  },
});

function receivedWhole<T extends Sale | Package>(
  records: readonly T[],
  news: readonly Change<T>[],
  wholeOf: (sold: T) => Paid | null,
): T[] {
  const whole = newlySaying(news, (sold) => !sold.paid && wholeOf(sold));
  if (whole.size === 0) return [];
  return records
    .filter(({ id }) => whole.has(id))
    .map((sold) => ({ ...sold, paid: true, parts: wholeOf(sold)!.parts }));
}
