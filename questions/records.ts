// Records for the questions. Who or what they are called is their id, so that an answer names them.

type More = Record<string, unknown>;
type Item = { productId: string; name: string; qty: number; price: number; cost: number };
export type Day = string;

export const made = { createdAt: 1, updatedAt: 1 };

export const client = (name: string, more: More = {}) => ({
  ...{ ...made, id: name, name, phone: '', service: '', avgValue: 0, frequencyDays: 30, notes: '' },
  ...more,
});

/** Done, and still to be paid. */
export const visit = (who: string, value: number, date: Day, more: More = {}) => ({
  ...{ ...made, id: `${who} ${date}`, clientId: who, date, time: '10:00', service: 'Corte', value },
  ...{ status: 'Realizado', payment: 'Pendente' },
  ...more,
});

export const paidVisit = (who: string, value: number, date: Day, more: More = {}) =>
  visit(who, value, date, { payment: 'Pago', parts: [{ id: 'resto', on: date, amount: value }], ...more });

export const service = (name: string, price: number) => ({
  ...{ id: name, name, price, frequencyDays: 30, durationMin: 60 },
});

export const product = (name: string, price: number, minStock = 4) => ({
  ...{ ...made, id: name, name, unit: 'un', price, cost: price / 2, minStock, active: true },
});

export const stocked = (productId: string, qty: number, date: Day, more: More = {}) => ({
  ...{ ...made, id: `stock ${productId} ${date} ${qty}`, productId, qty, kind: 'entrada', date },
  ...more,
});

export const sale = (who: string | null, total: number, date: Day, method: string, more: More = {}) => ({
  ...{ ...made, id: `sale ${who} ${total} ${date}`, number: 1, clientId: who, date, time: '12:00' },
  ...{ items: [] as Item[], subtotal: total, discount: 0, total },
  ...{ method, paid: method !== 'fiado', canceled: false },
  ...more,
});

export const bill = (name: string, amount: number, nextDue: Day, more: More = {}) => ({
  ...{ ...made, id: name, name, amount, nextDue, category: null, recurrence: 'mensal', active: true },
  ...{ autoPay: false, remindDays: 3, scope: 'pessoal', split: [], accountId: null, barcode: null },
  ...more,
});

export const account = (name: string, opening = 1000, kind = 'corrente') => ({
  ...{ ...made, id: name, name, kind, opening, color: null, archived: false },
});

export const card = (name: string, closingDay: number, dueDay: number) => ({
  ...{ ...made, id: name, name, closingDay, dueDay, creditLimit: 3000, accountId: null, archived: false },
});

export const goal = (name: string, target: number, saved: number, deadline: Day | null = null) => ({
  ...{ ...made, id: name, name, target, deadline, done: false, scope: 'pessoal' },
  deposits: [{ id: 'first', date: '2026-11-02', amount: saved }],
});

/** What somebody typed: an expense of the household. */
export const entry = (date: Day, description: string, amount: number, more: More = {}) => ({
  ...{ ...made, id: `${description} ${date} ${amount}`, date, description, amount, type: 'despesa' },
  ...{ category: 'Outros', accountId: null, toAccountId: null, cardId: null, billId: null, paid: true },
  ...{ scope: 'pessoal', importId: null, matchRef: null, installment: null },
  ...more,
});

export const dayPlus = (day: Day, days: number): Day =>
  new Date(Date.parse(`${day}T12:00:00Z`) + days * 864e5).toISOString().slice(0, 10);

export const cents = (amount: number): number => Math.round(amount * 100) / 100;

export const money = (amount: number): string => cents(amount).toFixed(2).replace('.', ',');

/** As banks write names. */
export const plain = (name: string): string => name.normalize('NFD').replace(/\p{M}/gu, '').toUpperCase();

/** Takes what fits out of `rest`; gives those that nothing fits. */
export const without = <Wanted, Row>(
  wanted: readonly Wanted[],
  rest: Row[],
  fits: (one: Wanted, row: Row) => boolean,
): Wanted[] =>
  wanted.filter((one) => {
    const place = rest.findIndex((row) => fits(one, row));
    if (place >= 0) rest.splice(place, 1);
    return place < 0;
  });

export type Random = ReturnType<typeof dice>;

/** The same throws for the same seed. */
export function dice(seed: number) {
  let state = (seed * 2654435761) >>> 0 || 1;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  };
  for (let i = 0; i < 8; i += 1) next();
  return {
    next,
    int: (from: number, to: number) => from + Math.floor(next() * (to - from + 1)),
    is: (share: number) => next() < share,
    of: <T>(list: readonly T[]): T => list[Math.floor(next() * list.length)]!,
    /** By weight. */
    pick<T>(list: readonly (readonly [T, number])[]): T {
      let left = next() * list.reduce((all, [, weight]) => all + weight, 0);
      for (const [one, weight] of list) if ((left -= weight) < 0) return one;
      return list.at(-1)![0];
    },
  };
}
