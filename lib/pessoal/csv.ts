/*
 * Turns entries, bills and goals into CSV text with Portuguese headings. Each export hands toCSV a
 * list of headings and one array of cells per record. The two are matched by position alone, so a
 * new column has to go to the same place in both. Amounts are rounded to cents and days rewritten
 * here, while quoting and separators are left to toCSV.
 */
import { compare } from '@/lib/format/compare';
import { toCSV } from '@/lib/format/csv';
import { isoToBr } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';

import { goalSaved } from './goals';
import type { FinBill, FinGoal, FinTransaction, Scope } from './records';

/**
 * The callback is also asked about entries without an account, so it must cope with null; left
 * out, the column "Conta" stays empty.
 */
export function txsCSV(
  entries: readonly FinTransaction[],
  accountName: (id?: string | null) => string = () => '',
): string {
  // Sorting works in place, so it is done on a copy and the caller's list keeps its order.
  return toCSV(
    ['Data', 'Descrição', 'Tipo', 'Valor', 'Categoria', 'Área', 'Conta', 'Pago', 'Observação'],
    [...entries]
      .sort((a, b) => compare(a.date, b.date))
      .map((entry) => [
        isoToBr(entry.date),
        entry.description,
        entry.type,
        roundCents(entry.amount),
        entry.category,
        AREA[entry.scope],
        accountName(entry.accountId),
        yesNo(entry.paid),
        entry.note,
      ]),
  );
}

export function billsCSV(bills: readonly FinBill[]): string {
  return toCSV(
    ['Conta', 'Valor', 'Próximo vencimento', 'Repetição', 'Categoria', 'Área', 'Ativa'],
    bills.map((bill) => [
      bill.name,
      roundCents(bill.amount),
      isoToBr(bill.nextDue),
      bill.recurrence,
      bill.category,
      AREA[bill.scope],
      yesNo(bill.active),
    ]),
  );
}

/**
 * A goal without a deadline passes its empty value on, as isoToBr is called just for a real day.
 */
export function goalsCSV(goals: readonly FinGoal[]): string {
  return toCSV(
    ['Meta', 'Área', 'Valor alvo', 'Guardado', 'Prazo', 'Concluída'],
    goals.map((goal) => [
      goal.name,
      AREA[goal.scope],
      roundCents(goal.target),
      goalSaved(goal),
      goal.deadline && isoToBr(goal.deadline),
      yesNo(goal.done),
    ]),
  );
}

/**
 * Typed by Scope, so a new scope doesn't compile until it has a label here.
 */
const AREA: Record<Scope, string> = { pessoal: 'Casa', negocio: 'Negócio' };

const yesNo = (value: boolean): string => (value ? 'Sim' : 'Não');
