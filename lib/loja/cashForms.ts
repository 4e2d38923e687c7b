import type { FormRead } from '@/lib/form/read';
import { amountOrNone, parseMoney } from '@/lib/format/money';

import type { CashMove } from './records';

/** Money put into the drawer or taken out of it, as it is typed. */
export interface MoveForm {
  kind: CashMove['kind'];
  amount: string;
  note: string;
}

export function readMoveForm({
  kind,
  amount,
  note,
}: MoveForm): FormRead<MoveForm, Omit<CashMove, 'id' | 'at'>> {
  const value = parseMoney(amount);
  if (value === null || value <= 0)
    return { errors: { amount: 'Informe um valor.' }, message: 'Informe um valor.' };
  return { value: { kind, amount: value, note: note.trim() || undefined } };
}

/** The change in the drawer in the morning; a field left empty means none. */
export function readOpening({ amount }: { amount: string }): FormRead<{ amount: string }, number> {
  const value = amountOrNone(amount);
  return value === null || value < 0 ? { errors: { amount: 'Informe um valor.' } } : { value };
}

/** The drawer at the end of the day. */
export interface ClosingForm {
  counted: string;
  notes: string;
}

export function readClosingForm({
  counted,
  notes,
}: ClosingForm): FormRead<ClosingForm, { counted: number; notes: string | null }> {
  const value = parseMoney(counted);
  if (value === null) return { errors: { counted: 'Informe o valor contado.' } };
  return { value: { counted: value, notes: notes.trim() || null } };
}
