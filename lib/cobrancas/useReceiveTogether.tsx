/*
 * Works out in memory what a list of debts changes, then writes it in one go. `settle` goes
 * through the debts and collects the changes in `settled`, from which come the visits for
 * `updateAppointments` and the documents of the four stores; `keepTogether` gets both. The toast
 * and its undo come after that has succeeded, and the undo goes the same way with reopened
 * records.
 */
import { packages } from '@/lib/clientes/pacotes/stores';
import type { DocumentOperations } from '@/lib/data/documents/documentOperations';
import type { Stamped } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { changeOf, keepTogether } from '@/lib/extrato/conciliacao/keepTogether';
import { payableOf } from '@/lib/extrato/conciliacao/payableOf';
import { nothingSettled, settler, type Change } from '@/lib/extrato/conciliacao/settle';
import { changesOf, visitsOf } from '@/lib/extrato/conciliacao/writeSettled';
import { today } from '@/lib/format/dates';
import { sales } from '@/lib/loja/stores';
import type { MoneyRow } from '@/lib/negocio/dinheiro/records';
import { celebrate } from '@/lib/toast/celebrate';
import { useToast } from '@/lib/toast/useToast';

import { withoutPayment } from './clube/history';
import { club } from './clube/stores';
import { giftCards } from './vales/stores';

/** Marks several debts as paid by one payment: all of them or none, and one "Desfazer" opens all of them again. */
export function useReceiveTogether() {
  const { appointments, updateAppointments } = useData();
  const stores = { sales: sales.use(), packages: packages.use(), gifts: giftCards.use(), club: club.use() };
  const { show } = useToast();

  return async (debts: readonly MoneyRow[]): Promise<void> => {
    const settled = nothingSettled();
    // The stores are read when the payment is made; the appointments are those of the render that
    // this function came from.
    const records = {
      appts: appointments,
      sales: stores.sales.current(),
      packages: stores.packages.current(),
      gifts: stores.gifts.current(),
      club: stores.club.current(),
    };
    const settle = settler(records, settled);
    // One `settle` serves the whole list, so two debts on one record, such as two months of a club
    // member, end in the same `settled`.
    for (const debt of debts) settle(payableOf(debt, ''), today(), debt.amount);
    const [visits, fieldsFor] = visitsOf(settled);
    try {
      await keepTogether(changesOf(stores, settled), () => updateAppointments(visits, fieldsFor));
    } catch {
      return; // it was told already
    }

    // A visit goes back to 'Pendente' only while it is still 'Pago', so one changed since is left
    // as it is. A gift card gets its earlier payment fields back, and a club member loses the
    // months among `debts`: after March and April, both are taken out of the payments as they
    // stand then.
    const undo = () =>
      keepTogether(
        [
          changeOf(
            stores.sales,
            reopened(stores.sales, settled.sales, () => ({ paid: false })),
          ),
          changeOf(
            stores.packages,
            reopened(stores.packages, settled.packages, () => ({ paid: false })),
          ),
          changeOf(
            stores.gifts,
            reopened(stores.gifts, settled.gifts, ({ paid, method, soldAt }) => ({ paid, method, soldAt })),
          ),
          changeOf(
            stores.club,
            reopened(stores.club, settled.club, (_, { id, payments }) => ({
              payments: debts.reduce(
                (left, debt) =>
                  debt.kind === 'club' && debt.record.id === id ? withoutPayment(left, debt.month) : left,
                payments,
              ),
            })),
          ),
        ],
        () =>
          updateAppointments(visits, ({ payment }) => (payment === 'Pago' ? { payment: 'Pendente' } : null)),
      );
    celebrate();
    show(`${debts.length} pagamentos recebidos.`, { undo });
  };
}

/** The documents as they are by then, with fields laid over them; one that is gone stays so. */
function reopened<T extends Stamped>(
  { current }: DocumentOperations<T>,
  changes: readonly Change<T>[],
  fieldsFor: (before: T, now: T) => Partial<T>,
): T[] {
  // Keyed by id for one pass over the current documents; those without an entry drop out, so the
  // result has just the settled ones.
  const befores = new Map(changes.map(({ before }) => [before.id, before]));
  return current().flatMap((now) => {
    const before = befores.get(now.id);
    return before ? { ...now, ...fieldsFor(before, now) } : [];
  });
}
