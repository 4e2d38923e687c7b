import { uid } from '@/lib/data/ids';
import type { AllStores } from '@/lib/data/stores';
import { timeOf, today } from '@/lib/format/dates';
import { roundQty } from '@/lib/format/quantity';

import { openSession } from './cash';
import { weightedCost } from './prices';
import type { CashMove, CashSession, MoveKind, Sale } from './records';
import { newSale, nextSaleNumber, saleMoves, type SaleRequest } from './sales';
import { stockMap } from './stock';

type LojaStores = Pick<AllStores, 'products' | 'moves' | 'sales' | 'cash'>;

/** What is done at the counter, at the shelf and at the drawer. Amounts are in reais. */
export interface LojaOperations {
  /** A "perda" always leaves the stock. An "entrada" with a cost changes the average cost of the product. */
  addStock(
    productId: string,
    qty: number,
    kind: MoveKind,
    unitCost?: number | null,
    note?: string | null,
  ): void;
  sell(request: SaleRequest): Sale;
  /** What was found on the shelf: it holds from now on, whatever the app had thought. */
  countStock(found: readonly { productId: string; counted: number }[], note: string): void;
  /** Brings the goods back into the stock. */
  cancelSale(sale: Sale): void;
  openCash(opening: number): CashSession;
  /** Goes into the open session, like the closing. Without one, nothing happens. */
  cashMove(kind: CashMove['kind'], amount: number, note?: string): void;
  /** Gives the session that is open now: two phones may each have opened one. */
  closeCash(counted: number, expected: number, notes?: string | null): CashSession | undefined;
}

export function lojaOperations({ products, moves, sales, cash }: LojaStores): LojaOperations {
  return {
    addStock(productId, qty, kind, unitCost = null, note = null) {
      const product = products.current().find(({ id }) => id === productId);
      if (product && kind === 'entrada' && unitCost && unitCost > 0) {
        const stock = stockMap(moves.current()).get(productId) ?? 0;
        products.update(productId, { cost: weightedCost(stock, product.cost, qty, unitCost) });
      }
      const change = kind === 'perda' ? -Math.abs(qty) : qty;
      moves.save({ productId, qty: change, kind, unitCost, note, saleId: null, date: today() });
    },

    countStock(found, note) {
      const stock = stockMap(moves.current());
      const date = today();
      moves.saveMany(
        found.map(({ productId, counted }) => {
          const qty = roundQty(counted - (stock.get(productId) ?? 0));
          return { productId, qty, kind: 'ajuste', counted, note, date };
        }),
      );
    },

    sell(request) {
      const sale = sales.save(
        newSale(request, {
          number: nextSaleNumber(sales.current()),
          date: request.date ?? today(),
          time: timeOf(new Date()),
          sessionId: openSession(cash.current())?.id ?? null,
        }),
      );
      const note = `Venda nº ${sale.number}`;
      moves.saveMany(saleMoves(sale).map((move) => ({ ...move, note })));
      return sale;
    },

    cancelSale({ id: saleId }) {
      // As it is now: the screen may have shown it before another device canceled it.
      const sale = sales.current().find(({ id }) => id === saleId);
      if (!sale || sale.canceled) return;
      sales.update(saleId, { canceled: true });
      const note = `Cancelamento venda nº ${sale.number}`;
      // Two devices that cancel the same sale make the same moves, and the goods come back once.
      const returns = saleMoves(sale, 'devolucao').map((move, line) => ({
        ...move,
        id: `${saleId}-devolucao-${line}`,
        note,
      }));
      moves.saveMany(returns);
    },

    openCash: (opening) =>
      cash.save({
        date: today(),
        openedAt: Date.now(),
        opening,
        moves: [],
        closedAt: null,
        counted: null,
        expected: null,
        notes: null,
      }),

    cashMove(kind, amount, note) {
      const session = openSession(cash.current());
      if (!session) return;
      const move = { id: uid(), kind, amount, note, at: Date.now() };
      cash.update(session.id, { moves: [...session.moves, move] });
    },

    closeCash(counted, expected, notes = null) {
      const session = openSession(cash.current());
      if (session) cash.update(session.id, { closedAt: Date.now(), counted, expected, notes });
      return openSession(cash.current());
    },
  };
}
