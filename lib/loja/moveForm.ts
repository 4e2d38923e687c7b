import type { FormRead } from '@/lib/form/read';
import { parsePrice } from '@/lib/format/money';
import { moneyStr, numStr } from '@/lib/format/numbers';
import { readQty } from '@/lib/format/quantity';

import type { MoveKind, Product } from './records';

/** What a person does to the stock by hand. An "ajuste" says how much there is, the others what came or went. */
export type ManualKind = Extract<MoveKind, 'entrada' | 'ajuste' | 'perda'>;

export interface MoveForm {
  qty: string;
  /** Only asked for an "entrada". */
  unitCost: string;
  note: string;
}

export interface TypedMove {
  qty: number;
  unitCost: number | null;
  note: string | null;
}

export const moveFormOf = (kind: ManualKind, { cost }: Product, stock: number): MoveForm => ({
  qty: kind === 'ajuste' ? numStr(stock) : '',
  unitCost: kind === 'entrada' ? moneyStr(cost) : '',
  note: '',
});

export const readMoveForm =
  (kind: ManualKind, { unit }: Product) =>
  (form: MoveForm): FormRead<MoveForm, TypedMove> => {
    const qty = readQty(form.qty, unit);
    // A shelf may be empty, or hold less than nothing: more was sold than had been entered.
    if (!(kind === 'ajuste' ? Number.isFinite(qty) : qty > 0))
      return { errors: { qty: 'Informe uma quantidade válida.' } };
    const unitCost = parsePrice(form.unitCost);
    if (unitCost === null) return { errors: { unitCost: 'Confira o custo. Exemplo: 120,50' } };
    return { value: { qty, unitCost: unitCost > 0 ? unitCost : null, note: form.note.trim() || null } };
  };
