import type { StatementLine } from '../records';

import { hash } from './text';

/** A line as it was read, before it can be recognised. */
export type Movement = Omit<StatementLine, 'key'>;

/**
 * Gives each line the key by which a later file's line is known as the same movement. Banks use an id again, for another
 * movement of the same day or of the next month, so that date and amount complete it. What is alike in all is counted:
 * two such lines are two movements, and stay the same two in the next file.
 */
export function rowKeys(
  lines: readonly Movement[],
  kind: 'ofx' | 'csv' | 'pdf',
  prefix = '',
): StatementLine[] {
  const counts = new Map<string, number>();
  return lines.map((line) => {
    const base = baseOf(line, prefix);
    const count = (counts.get(base) ?? 0) + 1;
    counts.set(base, count);
    const id = count > 1 ? `${base}#${count}` : base;
    const key = line.fitid ? `ofx:${id.length > 100 ? hash(id) : id}` : `${kind}:${hash(`${base}#${count}`)}`;
    // Field by field: copying 20,000 lines whole takes many times as long.
    const { date, amount, description, fitid, counterpart, installment } = line;
    return { date, amount, description, fitid, counterpart, installment, key };
  });
}

/** The parts of a purchase keep its day, its amount and in some files its id, month after month. */
function baseOf({ fitid, date, amount, description, installment }: Movement, prefix: string): string {
  const base = fitid ? `${prefix}${fitid}|${date}|${amount}` : `${date}|${amount}|${description}`;
  return installment ? `${base}|${installment}` : base;
}
